import { useRef } from "react";
import { Animated, StatusBar, StyleSheet } from "react-native";
import { useTakesPresses } from "../core/useTakesPresses";
import type { DialogContentProps } from "../model/DialogContentProps";
import { ModalLayer } from "../platform/ModalLayer";
import DefaultStyle from "../ui/theme";
import { growing } from "./appearance";
import { WritingContext } from "./DialogInput";
import { viewOfDialog } from "./dialogViews";
import { Surroundings } from "./Surroundings";
import { textOfDialog } from "./textOfDialog";

const { color, mixin } = DefaultStyle;

interface Props extends DialogContentProps {
  readonly id: number;
  /** How far the screen is dimmed and the dialog shown, from 0 to 1. */
  readonly overlay: Animated.Value;
  readonly content: Animated.Value;
  readonly keyboardHeight: Animated.Value;
  readonly onBackPress: () => void;
  readonly onBackgroundPress: () => void;
}

/** Dims the screen and shows a dialog in the middle of what the keyboard leaves. */
export function DialogLayer({
  id,
  dialog,
  overlay,
  content,
  keyboardHeight,
  onDialogResolve,
  onBackPress,
  onBackgroundPress,
}: Props) {
  const DialogView = viewOfDialog(dialog);
  /** The dialog in which the member has written. */
  const writtenIn = useRef(0);
  const onWrite = () => {
    writtenIn.current = id;
  };
  const takesPresses = useTakesPresses(id, null);
  const answer: typeof onDialogResolve = async (...response) => {
    if (takesPresses || !dialog.isUnasked) {
      await onDialogResolve(...response);
    }
  };
  return (
    <ModalLayer
      name={textOfDialog(dialog)}
      contentsId={id}
      onEscape={onBackPress}
      style={StyleSheet.absoluteFill}
    >
      <StatusBar backgroundColor={color.boulder} barStyle="light-content" />
      <Animated.View style={[styles.dim, { opacity: overlay }]} />
      {/* The keyboard moves this on the script's thread, which one view can't mix with the other. */}
      <Animated.View style={[styles.fill, growing(content)]}>
        <Animated.View style={[styles.fill, styles.middle, { paddingBottom: keyboardHeight }]}>
          <Surroundings
            key={`around-${id}`}
            onPress={() => writtenIn.current !== id && onBackgroundPress()}
          />
          <WritingContext value={onWrite}>
            {DialogView && <DialogView key={id} dialog={dialog} onDialogResolve={answer} />}
          </WritingContext>
        </Animated.View>
      </Animated.View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { alignItems: "center", justifyContent: "center" },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.6) },
});
