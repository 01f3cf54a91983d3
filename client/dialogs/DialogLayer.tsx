/*
 * Draws one dialog over a dimmed screen and passes its answer, the back key and presses beside it
 * to the owner. The dimming and the dialog follow separate values, so that the screen can stay
 * dark while one dialog gives way to the next. The layer itself can stay mounted through such a
 * change; what belongs to one dialog hangs on its id.
 */
import { useRef } from "react";
import { StatusBar, StyleSheet, View, type ViewStyle } from "react-native";
import { useTakesPresses } from "../core/useTakesPresses";
import type { DialogContentProps } from "../model/DialogContentProps";
import { AboveSystemBar } from "../platform/AboveSystemBar";
import { ModalLayer } from "../platform/ModalLayer";
import { MovingView } from "../platform/MovingView";
import type { MovingValue } from "../platform/movement";
import DefaultStyle from "../ui/theme";
import { FADING, GROWING } from "./appearance";
import { WritingContext } from "./DialogInput";
import { viewOfDialog } from "./dialogViews";
import { Surroundings } from "./Surroundings";
import { textOfDialog } from "./textOfDialog";

const { color, mixin } = DefaultStyle;

interface Props extends DialogContentProps {
  /**
   * Must differ for each request and never be 0, the value with which `writtenIn` starts.
   */
  readonly id: number;
  /** How far the screen is dimmed, from 0 to 1. */
  readonly overlay: MovingValue;
  /** How far the dialog is shown, from 0 to 1. */
  readonly content: MovingValue;
  /** The room that the keyboard takes. */
  readonly roomBelow: ViewStyle;
  readonly onBackPress: () => void;
  /**
   * Not called once the member has written in this dialog.
   */
  readonly onBackgroundPress: () => void;
}

/** Dims the screen and shows a dialog in the middle of what the keyboard leaves. */
export function DialogLayer({
  id,
  dialog,
  overlay,
  content,
  roomBelow,
  onDialogResolve,
  onBackPress,
  onBackgroundPress,
}: Props) {
  // Must be the same component at each drawing: another one would mount the dialog anew and lose
  // what was typed.
  const DialogView = viewOfDialog(dialog);
  /** The id of the dialog in which the member has written. */
  const writtenIn = useRef(0);
  // Keeps the id and not just a yes: after writing in dialog 3, a press beside dialog 4 still
  // counts.
  const onWrite = () => {
    writtenIn.current = id;
  };
  // Matters only for a dialog with `isUnasked`: its answers are dropped while this is false. The
  // back key and presses beside the dialog don't pass through this check.
  const takesPresses = useTakesPresses(id, null);
  const answer: typeof onDialogResolve = async (...response) => {
    if (takesPresses || !dialog.isUnasked) {
      await onDialogResolve(...response);
    }
  };
  // The room for the keyboard is the last child of the column: of a height of 800, a keyboard of
  // 300 leaves 500, and the dialog is centred in those.
  return (
    <ModalLayer
      name={textOfDialog(dialog)}
      contentsId={id}
      onEscape={onBackPress}
      style={StyleSheet.absoluteFill}
    >
      <StatusBar backgroundColor={color.boulder} barStyle="light-content" />
      <MovingView follows={overlay} look={FADING} style={styles.dim} />
      <AboveSystemBar>
        <MovingView follows={content} look={GROWING} style={styles.fill}>
          <View style={[styles.fill, styles.middle]}>
            <Surroundings
              key={`around-${id}`}
              onPress={() => writtenIn.current !== id && onBackgroundPress()}
            />
            <WritingContext value={onWrite}>
              {DialogView && <DialogView key={id} dialog={dialog} onDialogResolve={answer} />}
            </WritingContext>
          </View>
          <View style={roomBelow} />
        </MovingView>
      </AboveSystemBar>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { alignItems: "center", justifyContent: "center" },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.6) },
});
