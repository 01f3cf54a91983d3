/*
 * Fills the place of a list that failed to load with a picture, two texts and a button, whose
 * press calls the given `onPress`. It keeps no state: whoever renders it decides when it appears
 * and goes. The button differs between iOS and other platforms, its wording chosen at each render,
 * its colour once, when the module loads.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";
import { AlertText } from "./AlertText";
import { NeutralButton } from "./styledButtons";

const { color, spacing } = DefaultStyle;
const errorImage = require("../../../resources/images/shared/error.png");

interface Props {
  /** Loads again. While the returned promise runs, further presses are ignored. */
  readonly onPress: () => unknown;
}

/** Stands in for a list that could not be loaded. */
export function ListErrorView({ onPress }: Props) {
  const { get } = Translation;
  return (
    <View style={styles.error}>
      <Image source={errorImage} tintColor={color.lightGrey} style={styles.image} />
      <AlertText style={styles.title}>{get("shared.error_listview_image_text")}</AlertText>
      <Text style={styles.text}>{get("shared.error_listview_subtext")}</Text>
      <NeutralButton
        text={get(
          Utils.isIos() ? "shared.error_listview_retry" : "shared.error_listview_retry_upper",
        )}
        style={styles.button}
        onPress={onPress}
      />
    </View>
  );
}

/**
 * `flex: 1` centres the content in all the room that is left, so the parent needs a height of its
 * own.
 */
const styles = StyleSheet.create({
  error: { flex: 1, alignItems: "center", justifyContent: "center", padding: spacing.x3 },
  image: { width: 92, height: 71, marginBottom: spacing.x2 },
  title: { fontSize: 17, textAlign: "center", color: color.body, marginBottom: spacing.x1 },
  text: { fontSize: 14, textAlign: "center", color: color.grey, marginBottom: spacing.x3 },
  button: { backgroundColor: Utils.isIos() ? color.blue : color.brand },
});
