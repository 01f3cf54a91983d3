/*
 * Draws a centred message with a retry button below it and keeps no state: the owner decides when
 * it appears and goes.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";
import { AlertText } from "./AlertText";
import { NeutralButton } from "./styledButtons";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /**
   * Handed to the button as it is, so a promise it returns reaches the button too, as in
   * `ListErrorView`.
   */
  readonly onRetry: () => unknown;
}

/** Stands at the end of a list whose next page could not be loaded. */
export function LoadMoreErrorRow({ onRetry }: Props) {
  return (
    <View style={styles.row}>
      <AlertText style={styles.text}>{Translation.get("search.loadmore_error_message")}</AlertText>
      <NeutralButton
        text={Translation.get("shared.error_listview_retry")}
        onPress={onRetry}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: "center", gap: spacing.x1, padding: spacing.x2 },
  text: { ...font.body, color: color.grey, textAlign: "center" },
  button: { alignSelf: "center", backgroundColor: color.brand },
});
