/*
 * Lays out the lower part of the streamer's screen: what happens in the room, and below it a row
 * with the camera button and the text field. The component keeps no state. Each edit goes out
 * through onMessageChange and has to come back as message, or the field would not keep the new
 * text. The keyboard's send key and the send button end in the same callback.
 */
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { AboveKeyboard } from "../../../platform/AboveKeyboard";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";
import { LiveRoomView } from "./LiveRoomView";
import type { RoomLog } from "./RoomLog";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = ExploreResources;

/**
 * One measure for several things that must fit together: the size of both buttons, the first
 * height of the field, the room kept free at its end for the send button, and, halved, its round
 * corners.
 */
const CONTROL = 40;
const MOST_LETTERS = 300;

interface Props {
  /**
   * Only passed on to LiveRoomView. Since this component doesn't listen to it, a new chat line
   * doesn't by itself render the text field again.
   */
  readonly log: RoomLog;
  /**
   * The send button is there as long as this isn't the empty string.
   */
  readonly message: string;
  readonly onMessageChange: (text: string) => void;
  /**
   * Gets no text: the parent sends the message that it holds, and has to empty it afterwards if
   * the field is to be cleared.
   */
  readonly onPressSendMessage: () => void;
  readonly onPressSwitchCamera: () => void;
  /** A press beside all controls. */
  readonly onPressOverlay: () => void;
}

/**
 * What others say and like in the member's own stream, and the field in which the member answers.
 */
export function StreamBroadcastingBody(props: Props) {
  const { log, message, onPressSendMessage } = props;
  const placeholder = Translation.get("explore.game_messagePlaceholder");
  // The order of the children matters: the layer that catches presses comes first and so lies
  // beneath the controls, which get their own presses before it does. It is hidden from screen
  // readers and can't take the focus, as it has nothing to say.
  return (
    <AboveKeyboard>
      <View style={styles.body}>
        <TouchableWithoutFeedback aria-hidden focusable={false} onPress={props.onPressOverlay}>
          <View style={StyleSheet.absoluteFill} />
        </TouchableWithoutFeedback>
        <LiveRoomView log={log} />
        <View style={styles.controls}>
          <TouchableOpacity
            accessibilityLabel={Translation.get("permissions.camera_access_title")}
            onPress={props.onPressSwitchCamera}
            style={styles.control}
          >
            <Image source={images.switchCamera()} resizeMode="contain" style={styles.camera} />
          </TouchableOpacity>
          <View style={styles.field}>
            <TextareaAutoGrow
              initialHeight={CONTROL}
              aria-label={placeholder}
              placeholder={placeholder}
              placeholderTextColor={mixin.color(color.white, 0.8)}
              value={message}
              maxLength={MOST_LETTERS}
              blurOnSubmit
              returnKeyType="send"
              submitBehavior="blurAndSubmit"
              onChangeText={props.onMessageChange}
              onSubmitEditing={onPressSendMessage}
              style={styles.input}
            />
            {message !== "" && (
              <TouchableOpacity
                {...KEEP_FOCUS}
                accessibilityLabel={Translation.get("messages.send")}
                onPress={onPressSendMessage}
                style={[styles.control, styles.send]}
              >
                <Image source={images.send()} style={[styles.arrow, Utils.isRtl() && styles.rtl]} />
              </TouchableOpacity>
            )}
          </View>
        </View>
      </View>
    </AboveKeyboard>
  );
}

/**
 * The footer padding is read once, when the module loads, but the direction of writing at each
 * render. The send button sits at the end of the field, which is the left side in a right-to-left
 * language; its picture doesn't turn by itself, hence the half turn in rtl.
 */
const styles = StyleSheet.create({
  body: {
    flex: 1,
    justifyContent: "flex-end",
    paddingHorizontal: spacing.x2,
    paddingBottom: Utils.getFooterPadding() + spacing.x1,
  },
  controls: { flexDirection: "row", alignItems: "flex-end", marginTop: spacing.x1 },
  control: {
    ...whiteFocusRingInside,
    width: CONTROL,
    height: CONTROL,
    alignItems: "center",
    justifyContent: "center",
  },
  camera: { width: 22, height: 18, tintColor: color.white },
  field: { flex: 1, marginStart: spacing.x1 },
  input: {
    ...font.subheading,
    paddingVertical: spacing.x1,
    paddingStart: spacing.x2,
    paddingEnd: CONTROL,
    borderWidth: 1,
    borderRadius: CONTROL / 2,
    borderColor: color.white,
    color: color.white,
  },
  send: { position: "absolute", end: 0, bottom: 0 },
  arrow: { width: 16, height: 16, tintColor: color.white },
  rtl: { transform: [{ rotate: "180deg" }] },
});
