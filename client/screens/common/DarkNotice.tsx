import { StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { AlertText, InvertedBrandButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** Keys of texts. */
  readonly text: string;
  readonly button: string;
  readonly onPress: () => unknown;
}

/** On a dark ground: why there is no picture, and the way on. */
export const DarkNotice = ({ text, button, onPress }: Props) => (
  <View style={styles.notice}>
    <AlertText style={styles.text}>{Translation.get(text)}</AlertText>
    <InvertedBrandButton text={ViewHelper.strtoupper(Translation.get(button))} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  notice: { marginHorizontal: spacing.x2 },
  text: { ...font.subheading, marginBottom: spacing.x3, color: color.white, textAlign: "center" },
});
