/*
 * Lays out a picture and a text, both supplied by the owner, as one row that is pressed as a
 * whole. A press hands the owner its own `promoId` back.
 */
import type { ReactElement } from "react";
import { StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin, spacing } = DefaultStyle;

interface Props<Id> {
  readonly displayComponent?: ReactElement;
  readonly descriptionComponent?: ReactElement;
  readonly promoId?: Id;
  readonly onPressed?: (promoId?: Id) => void;
}

/** A promotion that stays above a list: a picture, a text, and the whole row to press. */
export function StickyNotificationPromo<Id>({
  displayComponent,
  descriptionComponent,
  promoId,
  onPressed,
}: Props<Id>) {
  // The wrapper passes on the id in place of the press event. Without `onPressed`, the touchable
  // gets no handler at all.
  return (
    <TouchableWithoutFeedback onPress={onPressed && (() => onPressed(promoId))}>
      <View style={styles.row}>
        <View style={styles.picture}>{displayComponent}</View>
        <View style={styles.text}>{descriptionComponent}</View>
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * Only the text has `flex`, so it takes all the width that the picture leaves.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    minHeight: 92,
    paddingRight: spacing.x2,
    paddingVertical: spacing.x1,
    borderBottomWidth: 0.5,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  picture: { justifyContent: "center", marginLeft: spacing.x1_5 },
  text: { flex: 3, justifyContent: "center", marginLeft: spacing.x2 },
});
