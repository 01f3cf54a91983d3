import { type ReactNode, useMemo } from "react";
import { StatusBar, StyleSheet } from "react-native";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import DefaultStyle from "../../../ui/theme";
import { cardFrame } from "../cardFrame";
import { findFillingLook } from "./keyboardLooks";

const { color } = DefaultStyle;

interface Props {
  readonly isTyping: boolean;
  /** How far the keyboard has pushed the card up; less than 0 while it is open. */
  readonly animatedKeyboard: MovingValue;
  readonly children: ReactNode;
}

/**
 * The photos or the live video of a card. While somebody writes on the card they fill the screen.
 */
export function StoryGround({ isTyping, animatedKeyboard, children }: Props) {
  const fillingScreen = useMemo(findFillingLook, []);
  return (
    <>
      {isTyping && <StatusBar backgroundColor={color.black} barStyle="light-content" />}
      <MovingView follows={animatedKeyboard} look={fillingScreen} style={styles.ground}>
        {children}
      </MovingView>
    </>
  );
}

const styles = StyleSheet.create({ ground: { ...cardFrame, backgroundColor: color.black } });
