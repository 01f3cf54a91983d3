/*
 * Shows the name of the route in the middle of the page, with a back button where there is a
 * `navigation`, and a button that signs out through `SettingsController`.
 */
import { StyleSheet, Text, View } from "react-native";
import { SettingsController } from "../../controllers/SettingsController";
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/Translation";
import { tellFailure } from "../../screens/common/tellFailure";
import { Button } from "../../ui/kit/Button";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/**
 * Both are optional: without `route` the heading stays empty, and without `navigation` the back
 * button is left out.
 */
interface Props {
  readonly navigation?: Navigation;
  readonly route?: { readonly name: string };
}

/**
 * Catches the failure itself, so that a log-out that fails doesn't reject the promise handed back
 * to `onPress`. The member stays on this page and can press again.
 */
async function signOut(): Promise<void> {
  try {
    await SettingsController.logout();
  } catch (error) {
    console.error("Could not sign out", error);
    tellFailure(error);
  }
}

/** Keeps the place of a screen that isn't built yet, and leaves the member a way on. */
export function PlaceholderScreen({ navigation, route }: Props) {
  return (
    <View style={styles.page}>
      <Text accessibilityRole="header" style={styles.name}>
        {route?.name}
      </Text>
      {navigation && (
        <Button
          text={Translation.get("settings.back")}
          onPress={navigation.goBack}
          style={styles.button}
        />
      )}
      <Button text={Translation.get("settings.sign_out")} onPress={signOut} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    padding: spacing.x3,
    backgroundColor: color.white,
  },
  name: { ...font.titleMedium, color: color.black },
  button: { alignSelf: "center", minWidth: 160, backgroundColor: color.brand },
});
