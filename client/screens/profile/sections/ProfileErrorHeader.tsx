/*
 * Draws a coloured header with an optional back button, a title, an explanation and a button to
 * try again. It keeps no state: the caller does the loading and says by `isLoading` when the
 * button should show another label and its spinner.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { AlertText, Button, ButtonBack } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Used above and below the content. The bottom padding is set after the spread of the mixin, so it
 * wins over one that the mixin may bring.
 */
const SPACE = 14;

interface Props {
  readonly onRetryPress: () => void;
  readonly onBackPress?: () => void;
  readonly showBackButton?: boolean;
  readonly isLoading?: boolean;
}

/**
 * Completes the key, so `text("body")` looks up `socialprofile.error_body`. The full keys can't be
 * found by searching the code.
 */
const text = (key: string) => Translation.get(`socialprofile.error_${key}`);

/** Takes the place of a profile's header when the member could not be loaded. */
export function ProfileErrorHeader(props: Props) {
  // The back button is there unless the caller passes false.
  const { onRetryPress, onBackPress, showBackButton = true, isLoading = false } = props;
  return (
    <View style={styles.header}>
      {showBackButton && (
        <View style={styles.back}>
          <ButtonBack colorAndroid={color.white} onPressBack={onBackPress} />
        </View>
      )}
      <View style={[styles.texts, !showBackButton && styles.textsAlone]}>
        <Text accessibilityRole="header" style={styles.title}>
          {text("title")}
        </Text>
        <AlertText style={styles.body}>{text("body")}</AlertText>
        <Button
          text={text(isLoading ? "button_active" : "button")}
          onPress={onRetryPress}
          isLoading={isLoading}
          activityIndicatorColor={color.coralRed}
          style={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
    </View>
  );
}

/**
 * Without the back button the texts get a left margin equal to the right one. The retry button
 * turns the header's colours around, which is why its label and spinner are coral on white.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: "row",
    ...mixin.iosHeaderSpacing(null, SPACE),
    paddingBottom: SPACE,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
    backgroundColor: color.coralRed,
  },
  back: { height: 28 },
  texts: { flex: 1, justifyContent: "center", marginRight: spacing.x3 },
  textsAlone: { marginLeft: spacing.x3 },
  title: { ...font.titleMedium, color: color.white },
  body: { ...font.caption, marginBottom: spacing.x2, color: color.white },
  button: { alignSelf: "flex-start", backgroundColor: color.white },
  buttonText: { color: color.coralRed },
});
