/*
 * Shows a faint picture above a centred text that the caller has already translated.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { QuestionResources } from "../../../ui/images/QuestionResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
}

/** Stands in place of a deck or a list that is empty. */
export const NoQuestions = ({ text }: Props) => (
  <View style={[styles.view, { width: Utils.deviceWidth() - spacing.x4 }]}>
    <Image source={QuestionResources.images.noQuestions()} style={styles.picture} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/**
 * The padding counts within the width set above, so the text gets the device width less three
 * times spacing.x4: one taken off the width, two by the padding. The tint and the opacity together
 * make the picture grey.
 */
const styles = StyleSheet.create({
  view: { alignSelf: "center", alignItems: "center", gap: spacing.x1, padding: spacing.x4 },
  picture: { width: 56, height: 54, opacity: 0.2, tintColor: color.black },
  text: { ...font.body, textAlign: "center", color: mixin.color(color.black, 0.54) },
});
