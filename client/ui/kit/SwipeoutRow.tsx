/*
 * Slides a row aside to uncover a delete button at its right edge. The row and the button follow
 * one shared offset, so they move together. A released or cancelled drag, the focus and a press
 * all end in `rest`, which sets the open state and the offset's goal.
 */
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { DragView } from "../../platform/DragView";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import DefaultStyle from "../theme";
import { focusRingInside } from "./focusRing";
import { SwipeoutDeleteButton } from "./SwipeoutDeleteButton";
import { TouchableOpacity } from "./TouchableOpacity";

const BUTTON_WIDTH = 80;
const DRAG_STARTS_AT = 10;
const REST_MS = 250;

/** The row moves to the left, and the button comes in from the right edge. */
const ROW: Look = { at: [-BUTTON_WIDTH, 0], translateX: [-BUTTON_WIDTH, 0] };
/**
 * At offset 0 the button is shifted by its full 80 points, beyond the right edge, where the row's
 * `overflow` hides it. At -80 it is in its place.
 */
const BUTTON: Look = { at: [-BUTTON_WIDTH, 0], translateX: [0, BUTTON_WIDTH] };

interface Props {
  readonly onDelete: () => void;
  readonly children: ReactNode;
}

/** A row that a swipe, or the keyboard's focus, moves aside to uncover a button that deletes it. */
export function SwipeoutRow({ onDelete, children }: Props) {
  const offset = useMovingValue(0);
  // Lets a finger drag to the right only when there is something to close.
  const [isOpen, setIsOpen] = useState(false);
  const rest = (shouldOpen: boolean) => {
    setIsOpen(shouldOpen);
    run(offset, { to: shouldOpen ? -BUTTON_WIDTH : 0, ms: REST_MS });
  };
  // Closes first, so the row is on its way back even if the owner keeps it.
  const press = () => {
    rest(false);
    onDelete();
  };
  // Letting go opens the row beyond half the button's width: 41 points open it, 40 close it. A
  // cancelled drag returns to the last resting place.
  return (
    <View style={styles.row}>
      <DragView
        axis="x"
        offset={offset}
        start={DRAG_STARTS_AT}
        mayGoBack
        mayGoForth={isOpen}
        look={ROW}
        onRelease={(at) => rest(Math.abs(at) > BUTTON_WIDTH / 2)}
        onCancel={() => rest(isOpen)}
        style={styles.content}
      >
        {children}
      </DragView>
      <MovingView follows={offset} look={BUTTON} style={styles.button}>
        <TouchableOpacity
          onPress={press}
          onFocus={() => rest(true)}
          onBlur={() => rest(false)}
          style={styles.target}
        >
          <SwipeoutDeleteButton />
        </TouchableOpacity>
      </MovingView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, overflow: "hidden" },
  content: { flex: 1 },
  button: { position: "absolute", top: 0, right: 0, bottom: 0, width: BUTTON_WIDTH },
  target: { ...focusRingInside, flex: 1, backgroundColor: DefaultStyle.color.error },
});
