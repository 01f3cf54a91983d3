/*
 * Draws a toast in one of two forms, chosen by the popup's type: a plain bubble in the middle or a
 * bar with markup near the lower edge. Both announce their text to the screen reader, close
 * through `useAutoClose` and answer "press" when tapped. The bar can also have a cross, which
 * answers "close". Its distance from the edge follows the keyboard and the bar of a conversation.
 */
import { useEffect } from "react";
import { Image, StyleSheet, Text } from "react-native";
import { Translation } from "../core/texts/Translation";
import { Utils } from "../core/Utils";
import type { ToastPopup } from "../model/popups";
import { MovingView } from "../platform/MovingView";
import { announce } from "../platform/screenReader";
import { ApplicationResources } from "../ui/images/ApplicationResources";
import { TouchableOpacity } from "../ui/kit/TouchableOpacity";
import DefaultStyle from "../ui/theme";
import { GROWING } from "./appearance";
import { TOAST_MS } from "./PopupFactory";
import { type PopupViewProps, useAutoClose } from "./popupView";
import { plainText } from "./textOfDialog";

const { color, font, mixin, spacing } = DefaultStyle;

const CLOSE_SIZE = 14;

/** Leaves the tabs visible. */
const ABOVE_EDGE = 64;
/** Leaves the field visible in which the member writes. */
const ABOVE_KEYBOARD = 104;

interface Props extends PopupViewProps<ToastPopup> {
  readonly keyboardHeight: number;
  /** The height of the bar below a conversation. It grows with the text that is written there. */
  readonly barHeight: number;
}

/** A dark bar near the lower edge of what the keyboard leaves, or a light bubble in the middle. */
export function ToastPopupView(props: Props) {
  // `props` stays whole as well, because `useAutoClose` takes all of it.
  const { popup, shown, keyboardHeight, barHeight, onPopupResolve } = props;
  const text = popup.text ?? "";
  // `??` replaces only a missing time. A 0 is kept, and gives the bar a cross below.
  const timeout = popup.timeout ?? TOAST_MS;
  const onPress = () => onPopupResolve("press");
  // This hook and the effect below must stay above the early return for the bubble, since React
  // needs the same hooks in each render.
  useAutoClose(props, timeout);
  // The bubble uses a plain `Text`, which would show tags as letters, so its text is taken
  // literally.
  const isMarkedUp = popup.type !== "CENTER";
  // The tags are removed for the bar, so that they aren't read aloud. The dependencies keep a mere
  // change of the keyboard height from announcing the toast again.
  useEffect(() => announce(isMarkedUp ? plainText(text) : text), [isMarkedUp, text]);

  // The outer view spans the whole width. With `box-none` only the bubble takes touches, and the
  // screen beside it stays usable.
  if (!isMarkedUp) {
    return (
      <MovingView
        follows={shown}
        look={GROWING}
        accessibilityRole="alert"
        pointerEvents="box-none"
        style={styles.middle}
      >
        <TouchableOpacity onPress={onPress} style={styles.bubble}>
          <Text style={styles.bubbleText}>{text}</Text>
        </TouchableOpacity>
      </MovingView>
    );
  }
  const usualRoom = keyboardHeight > 0 ? ABOVE_KEYBOARD : ABOVE_EDGE + Utils.getFooterPadding();
  // The larger distance wins. With a keyboard of 300 and a low bar the toast stands at 404; when
  // the bar has grown to 120, it stands at 420 plus `spacing.x1` and so stays clear of the bar.
  const bottom = keyboardHeight + Math.max(usualRoom, barHeight + spacing.x1);
  // A toast that closes by itself soon needs no cross.
  const canClose = timeout <= 0 || timeout > TOAST_MS;
  return (
    <MovingView
      follows={shown}
      look={GROWING}
      accessibilityRole="alert"
      style={[styles.bar, { bottom }]}
    >
      <TouchableOpacity onPress={onPress} style={styles.barText}>
        <Translation process={text} style={BAR_TEXT} />
      </TouchableOpacity>
      {canClose && (
        <TouchableOpacity
          accessibilityLabel={Translation.get("permissions.close")}
          onPress={() => onPopupResolve("close")}
          style={styles.close}
        >
          <Image source={ApplicationResources.images.toastClose()} style={styles.closeMark} />
        </TouchableOpacity>
      )}
    </MovingView>
  );
}

/**
 * Made once for all toasts. `as const` keeps "underline" a literal type, as a text style demands.
 */
const BAR_TEXT = {
  default: { ...font.body, color: color.white },
  u: { textDecorationLine: "underline" },
  b: font.bodyMedium,
} as const;

/**
 * `middle` has its lower edge at half the height, so the bubble lies just above the centre and
 * grows upwards with longer text.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    left: spacing.x1,
    right: spacing.x1,
    flexDirection: "row",
    borderRadius: spacing.x1,
    backgroundColor: color.mineShaft,
    boxShadow: `0 2px 8px ${mixin.color(color.black, 0.25)}`,
  },
  barText: { flex: 1, paddingHorizontal: spacing.x2, paddingVertical: 14 },
  close: { justifyContent: "center", paddingHorizontal: spacing.x2 },
  closeMark: {
    width: CLOSE_SIZE,
    height: CLOSE_SIZE,
    tintColor: color.white,
    opacity: 0.5,
  },

  middle: { position: "absolute", bottom: "50%", left: 0, right: 0, alignItems: "center" },
  bubble: {
    maxWidth: "80%",
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
    borderRadius: 18,
    backgroundColor: mixin.color(color.white, 0.9),
    boxShadow: `0 1px 4px ${mixin.color(color.black, 0.25)}`,
  },
  bubbleText: { ...font.subheadingMedium, color: color.bunker, textAlign: "center" },
});
