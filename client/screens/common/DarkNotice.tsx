import { StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { AlertText, InvertedBrandButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** The keys of the texts. */
  readonly text: string;
  readonly button: string;
  readonly onPress: () => unknown;
}

/** Says on a dark background why there is no picture, with a button for what to do. */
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
