/*
 * Shows the header of the landing pages while its presenter signs the member in and leads on to
 * the next page. The presenter's `isFacebookLoggedIn` is all that the page draws from: a shade
 * before it turns true, a spinner afterwards.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { linearGradient } from "../../../platform/gradient";
import DefaultStyle from "../../../ui/theme";
import { LogoWithText } from "../LogoWithText";
import { FacebookLoginRegistrationPresenter } from "./FacebookLoginRegistrationPresenter";
import { SIGNUP_COLORS } from "./signupColors";

const { color, mixin } = DefaultStyle;

/** Waits while somebody signs in with Facebook. */
export function FacebookLoginRegistration({ navigation }: { readonly navigation: Navigation }) {
  // Only the state is taken: the presenter starts the log-in by itself, so there is no method to
  // call from here.
  const { state } = usePresenter(() => new FacebookLoginRegistrationPresenter(navigation));
  return (
    <View style={[styles.page, linearGradient(SIGNUP_COLORS, 180)]}>
      <LogoWithText text={Translation.get("landing.header_title")} />
      {state.isFacebookLoggedIn ? (
        <ActivityIndicator size="large" color={color.white} style={styles.spinner} />
      ) : (
        <View style={styles.shade} />
      )}
    </View>
  );
}

/**
 * The shade is out of the layout and drawn after the logo, so it darkens that too.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", paddingTop: 44 },
  spinner: { flex: 1 },
  shade: {
    ...StyleSheet.absoluteFill,
    backgroundColor: mixin.color(color.black, 0.4),
  },
});
