/*
 * Shows the member's own live stream in all its stages: offer, countdown, broadcast, and the
 * summary or the notice that it was ended. The presenter holds the stage and all that belongs to
 * the stream; the parts here read its state and hand its methods to buttons. Camera access comes
 * before the stage, so without it a notice with a way to ask again is shown instead. Dialogs lie
 * beside the content, not in it, because the content is put out of reach while one is open.
 */
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { useEachShowing, useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import type { User } from "../../../model/members";
import { OUT_OF_REACH } from "../../../platform/outOfReach";
import { AlertText, Button } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { CameraAccess } from "../../common/camera/CameraAccess";
import { DarkNotice } from "../../common/DarkNotice";
import { PickerGround } from "../picker/PickerGround";
import { Countdown } from "./Countdown";
import { type LivePublisher, NO_PUBLISHER } from "./LivePublisher";
import { LiveStreamBroadcasterPresenter } from "./LiveStreamBroadcasterPresenter";
import { liveStyles } from "./liveStyles";
import { StreamBroadcastingBody } from "./StreamBroadcastingBody";
import { StreamBroadcastingHeader } from "./StreamBroadcastingHeader";
import { StreamDialog } from "./StreamDialog";
import { StreamEndedBody } from "./StreamEndedBody";
import { StreamKickedBody } from "./StreamKickedBody";

const { color } = DefaultStyle;

/**
 * Shown as 3, 2, 1 and a word. The stream has already been started on the server by then, so
 * leaving during these seconds has to stop it.
 */
const COUNTDOWN_SECONDS = 4;

interface Props {
  /** The signed-in member. */
  readonly user: User;
  readonly access: CameraAccess;
  /**
   * Without one, `NO_PUBLISHER` rejects the start, and the offer comes back with its error text.
   */
  readonly publisher?: LivePublisher;
  /** Others can see the member from now on. */
  readonly onStartStreaming: () => void;
  /** The member is back at the offer to go live. */
  readonly onEndStreaming: () => void;
}

/**
 * The presenter stays the same object while its state changes, so a part wrapped in `memo` would
 * go on showing the old state.
 */
interface PartProps {
  readonly broadcaster: LiveStreamBroadcasterPresenter;
}

function Offer({ broadcaster }: PartProps) {
  const { get } = Translation;
  return (
    <View style={[liveStyles.page, liveStyles.middle]}>
      <Text accessibilityRole="header" style={liveStyles.title}>
        {get("explore.photopicker_live_title")}
      </Text>
      <Text style={liveStyles.description}>{get("explore.photopicker_live_description")}</Text>
      <Button
        text={get("explore.photopicker_live_button")}
        onPress={broadcaster.goLive}
        style={styles.start}
        textStyle={styles.startText}
      />
      {broadcaster.state.hasFailed && (
        <AlertText style={liveStyles.caption}>{get("explore.live_error_start_camera")}</AlertText>
      )}
    </View>
  );
}

/**
 * The header lies over the body with `box-none`: touches beside its buttons still reach the body,
 * where `onPressOverlay` closes the sharing. Switching the camera goes straight to the publisher,
 * since no state depends on it.
 */
function Live({ broadcaster, publisher }: PartProps & { readonly publisher: LivePublisher }) {
  const { log, stream, isSharing, message } = broadcaster.state;
  // The presenter sets the log before this stage begins; the check is for its type, which allows
  // null.
  if (!log) {
    return null;
  }
  return (
    <>
      <StreamBroadcastingBody
        log={log}
        message={message}
        onMessageChange={broadcaster.type}
        onPressSendMessage={broadcaster.send}
        onPressSwitchCamera={publisher.switchCamera}
        onPressOverlay={broadcaster.onPressOverlay}
      />
      <View pointerEvents="box-none" style={styles.header}>
        <StreamBroadcastingHeader
          log={log}
          stream={stream}
          isSharing={isSharing}
          onPressShowShare={broadcaster.openShare}
          onShared={broadcaster.onShared}
          onPressEnd={broadcaster.askToEnd}
        />
      </View>
    </>
  );
}

function Dialog({ broadcaster }: PartProps) {
  const { get } = Translation;
  const { closeDialog, confirmEnd } = broadcaster;
  switch (broadcaster.state.dialog) {
    // Ending needs no `closeDialog`: `confirmEnd` resets the state, and the dialog with it.
    case "confirmEnd":
      return (
        <StreamDialog
          text={get("explore.live_dialog_confirmStreamEnd")}
          buttons={[
            { text: get("explore.live_dialog_button_end"), onPress: confirmEnd },
            { text: get("explore.live_dialog_button_cancel"), onPress: closeDialog },
          ]}
          onClose={closeDialog}
        />
      );
    case "linkCopied":
      return (
        <StreamDialog
          text={get("explore.live_dialog_infoLinkCopied")}
          buttons={[{ text: get("explore.live_dialog_button_ok"), onPress: closeDialog }]}
          onClose={closeDialog}
        />
      );
    default:
      return null;
  }
}

/**
 * The order of the checks matters: first the camera, then the waiting, then the stage. The offer
 * therefore can't be pressed before access is settled.
 */
function Content(props: Omit<Props, "publisher"> & PartProps & { publisher: LivePublisher }) {
  const { user, access, broadcaster } = props;
  const { status } = useStateOf(access);
  const { mode, summary } = broadcaster.state;
  if (status === "refused" || status === "missing") {
    return (
      <DarkNotice
        text={
          status === "missing"
            ? "explore.live_error_start_camera"
            : "explore.photopicker_photo_nopermission"
        }
        button="explore.photopicker_photo_askagain"
        onPress={access.askAgain}
      />
    );
  }
  if (status === "asking" || mode === "loading") {
    return <ActivityIndicator size="large" color={color.white} />;
  }
  switch (mode) {
    case "countdown":
      return (
        <View style={liveStyles.middle}>
          <Countdown seconds={COUNTDOWN_SECONDS} onElapsed={broadcaster.onElapsed} />
        </View>
      );
    case "broadcasting":
      return <Live {...props} />;
    case "kicked":
      return <StreamKickedBody onClose={broadcaster.close} />;
    // Covers "idle" and "ended". After a stream the summary is set and shown; closing it resets
    // the state to null, and the offer returns. A stream ended by a moderator has a summary too,
    // but its notice comes first, and closing that clears both.
    default:
      return summary ? (
        <StreamEndedBody user={user} summary={summary} onClose={broadcaster.close} />
      ) : (
        <Offer broadcaster={broadcaster} />
      );
  }
}

/** The member's own live stream, from the offer to go live to the summary. */
export function LiveStreamBroadcaster({ publisher = NO_PUBLISHER, ...props }: Props) {
  const { user, access, onStartStreaming, onEndStreaming } = props;
  const navigation = useNavigation();
  // The navigation lets the presenter notice that the page is no longer in front, and end the
  // stream. `onStartStreaming` is called when the countdown begins, `onEndStreaming` only on the
  // way back to the offer, not when the summary appears.
  const broadcaster = usePresenter(
    () =>
      new LiveStreamBroadcasterPresenter({
        navigation,
        userId: user.userid,
        publisher,
        onStartStreaming,
        onEndStreaming,
      }),
  );
  // Access may change while the member is elsewhere, so it is looked at on each showing, not just
  // the first.
  useEachShowing(access.look);
  // While a dialog is open, nothing behind it may be reached.
  const isAsked = broadcaster.state.dialog !== null;
  return (
    <PickerGround>
      <View {...(isAsked && OUT_OF_REACH)} style={styles.content}>
        <Content {...props} publisher={publisher} broadcaster={broadcaster} />
      </View>
      <Dialog broadcaster={broadcaster} />
    </PickerGround>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: "center" },
  start: { backgroundColor: color.white },
  startText: { color: color.azure },
  header: { position: "absolute", top: Utils.getHeaderPadding(), left: 0, right: 0 },
});
