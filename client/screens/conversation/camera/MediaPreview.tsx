/*
 * Shows a captured or chosen photo or video over the full page, with a text field, a send button
 * and a switch for content that expires. The text and the switch live in the page's presenter,
 * while sending and its progress belong to the presenter's camera. While something is being sent,
 * the close button is gone, the field and the switch are locked and the video stands still. The
 * parts are layered by their order: picture, shade, then controls.
 */
import { useEffect, useState } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { useIsInFront } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useStateOf } from "../../../core/usePresenter";
import { AboveKeyboard } from "../../../platform/AboveKeyboard";
import { onEnter } from "../../../platform/enterKey";
import { keepPageOpen } from "../../../platform/keepPageOpen";
import { dismissKeyboard } from "../../../platform/keyboard";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { TextareaAutoGrow, TouchableOpacity, VideoButton } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { SystemSwitch } from "../../../ui/kit/SystemSwitch";
import DefaultStyle from "../../../ui/theme";
import type { Capture } from "../../common/camera/CameraCapturePresenter";
import { CloseControl } from "../../common/camera/CloseControl";
import type { MediaSharingPresenter } from "./MediaSharingPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The field starts at 36 for one line and grows by 20 for each further one, so the limit below
 * leaves room for five lines: 36 + 4 × 20 = 116.
 */
const FIELD = { initialHeight: 36, lineHeight: 20 };
/** A longer text scrolls, or it would hide the picture. */
const MOST_FIELD_HEIGHT = 116;
/**
 * The shade lies over the top of the picture, behind the close button, the label and the switch,
 * whose white would be hard to see on a bright picture.
 */
const SHADE_HEIGHT = 159;

interface Props {
  readonly page: MediaSharingPresenter;
  /**
   * Never null here: MediaSharing draws the preview only once there is a capture.
   */
  readonly capture: Capture;
}

/**
 * Listens to two presenters, since the text changes in one and the sending state in the other.
 */
function SendFooter({ page }: Pick<Props, "page">) {
  const { message } = useStateOf(page);
  const { isSending } = useStateOf(page.camera);
  // One handler for the button, the Enter key and the send key of the keyboard, so that all of
  // them send in the same way.
  const send = page.camera.onPressSend;
  // Serves as placeholder and as the name for screen readers, because a placeholder is gone once
  // there is text.
  const hint = Translation.get("conversation.add_description");
  return (
    <View style={styles.footer}>
      <TextareaAutoGrow
        {...FIELD}
        {...onEnter(send)}
        value={message}
        onChangeText={page.onChangeMessage}
        aria-label={hint}
        placeholder={hint}
        placeholderTextColor={color.grey}
        editable={!isSending}
        returnKeyType="send"
        submitBehavior="blurAndSubmit"
        onSubmitEditing={send}
        style={styles.field}
      />
      <TouchableOpacity
        accessibilityLabel={Translation.get("messages.send")}
        aria-busy={isSending}
        onPress={send}
        style={[styles.send, isSending && styles.sending]}
      >
        {isSending ? (
          <ActivityIndicator size="small" color={color.white} />
        ) : (
          <Image
            source={ExploreResources.images.send()}
            style={[styles.sendIcon, Utils.isRtl() && styles.turned]}
          />
        )}
      </TouchableOpacity>
    </View>
  );
}

/**
 * The photo or video that is about to be sent, with its text and whether it can be seen only once.
 */
export function MediaPreview({ page, capture: { kind, path } }: Props) {
  const { isExpiringContent } = useStateOf(page);
  const { isSending } = useStateOf(page.camera);
  // Only the member's own pause. Being covered by another page or sending also stops the video,
  // but is kept out of this state, so that a video which wasn't paused plays on afterwards.
  const [isPaused, setIsPaused] = useState(false);
  const isInFront = useIsInFront();
  // Given as the effect itself: it runs once when the preview appears, and a function that it
  // returns would be called when the preview goes.
  useEffect(keepPageOpen, []);
  // The kind completes the key, so a video uses "conversation.expiring_video". The visible text is
  // hidden from screen readers because the switch already carries the same label.
  const label = Translation.get(`conversation.expiring_${kind}`);
  // The button lies where a photo has an empty view that puts the keyboard away when touched, so a
  // press on a video has to do that as well.
  const pressVideo = () => {
    dismissKeyboard();
    setIsPaused(!isPaused);
  };
  return (
    <View style={styles.page}>
      {kind === "video" ? (
        <LoopedVideo
          address={path}
          isPlaying={isInFront && !isPaused && !isSending}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        <Image source={{ uri: path }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      )}
      <Image
        source={ExploreResources.images.overlayGradient()}
        resizeMode="stretch"
        style={styles.shade}
      />
      <AboveKeyboard>
        <View style={styles.top}>
          {!isSending && <CloseControl onPress={page.onPressBackToRecord} />}
          <Text aria-hidden style={styles.label}>
            {label}
          </Text>
          <SystemSwitch
            label={label}
            value={isExpiringContent}
            onValueChange={page.onChangeExpiring}
            disabled={isSending}
          />
        </View>
        {kind === "video" ? (
          <VideoButton
            accessibilityLabel={Translation.get("notificationcenter.FILTER_PHOTOS_AND_VIDEOS")}
            action={isPaused ? "play" : "pause"}
            onPress={pressVideo}
            style={whiteFocusRingInside}
          />
        ) : (
          <View onTouchEnd={dismissKeyboard} style={styles.middle} />
        )}
        <SendFooter page={page} />
      </AboveKeyboard>
    </View>
  );
}

/**
 * The header and footer paddings are read once, when the module loads, and don't follow a later
 * change. The send button is a circle, 36 wide with a radius of 18, and loses its colour while
 * sending so that only the spinner is left. The send icon is turned by 180 degrees for languages
 * written from right to left.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.black },
  shade: { position: "absolute", top: 0, left: 0, width: "100%", height: SHADE_HEIGHT },
  top: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 56,
    marginTop: Utils.getHeaderPadding(),
    paddingRight: spacing.x2,
  },
  label: { ...font.body, flex: 1, marginRight: spacing.x1, color: color.white, textAlign: "right" },
  middle: { flex: 1 },
  footer: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: spacing.x2,
    padding: spacing.x2,
    paddingBottom: Utils.getFooterPadding() + spacing.x2,
    backgroundColor: mixin.color(color.black, 0.38),
  },
  field: {
    ...font.body,
    flex: 1,
    maxHeight: MOST_FIELD_HEIGHT,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
    borderRadius: 18,
    color: color.body,
    backgroundColor: color.white,
  },
  send: {
    width: 36,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 18,
    backgroundColor: color.brand,
  },
  sending: { backgroundColor: "transparent" },
  sendIcon: { width: 16, height: 16, tintColor: color.white },
  turned: { transform: [{ rotate: "180deg" }] },
});
