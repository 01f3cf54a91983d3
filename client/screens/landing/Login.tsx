/*
 * Draws the log-in page and passes what the member does on to a LoginPresenter. Texts, errors and
 * loading flags come back through `login.state`, so the page keeps no form state itself. One
 * effect fills in an address that came with the route; the other moves the tab bar with the
 * keyboard and closes the keyboard when the page loses the focus. Where a log-in leads is decided
 * in the presenter, while the page itself navigates for a forgotten password.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, Text, type TextInput, View } from "react-native";
import { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { DeviceConstants } from "../../platform/constants";
import { dismissKeyboard, onKeyboard } from "../../platform/keyboard";
import { lastField } from "../../ui/kit/lastField";
import { FacebookButton, LoginButton, SignInWithAppleButton } from "../../ui/kit/signInButtons";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";
import { FormScrollView } from "../common/FormScrollView";
import { Divider } from "./Divider";
import { EmailField } from "./EmailField";
import { LandingInputField } from "./LandingInputField";
import { LandingTabBar } from "./LandingTabBar";
import { LandingTermsText } from "./LandingTermsText";
import { LoginPresenter } from "./LoginPresenter";

const { color, font, spacing } = DefaultStyle;

/** The role "form" tells password managers that the two fields belong together. */
function LoginFields({ login }: { readonly login: LoginPresenter }) {
  // Lets the return key of the e-mail field move on to the password. `submitBehavior="submit"`
  // keeps the first field from losing the focus by itself, so the keyboard needn't close in
  // between.
  const passwordField = useRef<TextInput>(null);
  const { email, password, emailErrors, passwordErrors } = login.state;
  return (
    <View role="form" style={styles.fields}>
      <EmailField
        errors={emailErrors}
        onChangeText={login.typeEmail}
        onSubmitEditing={() => passwordField.current?.focus()}
        returnKeyType="next"
        submitBehavior="submit"
        value={email}
      />
      <LandingInputField
        ref={passwordField}
        {...lastField}
        autoCapitalize="none"
        autoComplete="current-password"
        autoCorrect={false}
        clearButtonMode="while-editing"
        errors={passwordErrors}
        onChangeText={login.typePassword}
        onSubmitEditing={login.logIn}
        placeholder={Translation.get("landing.password")}
        returnKeyType="go"
        secureTextEntry
        spellCheck={false}
        value={password}
      />
    </View>
  );
}

/** Where a member logs in. */
export function Login({ navigation, email }: PageProps<typeof Path.PATH_LOGIN>) {
  const login = usePresenter(() => new LoginPresenter(navigation));
  const { get } = Translation;
  const { isLoggingIn, isLoggingInWithFacebook, isLoggingInWithApple } = login.state;
  // A boolean instead of the text, so the effect below doesn't run at every letter, but when the
  // field becomes empty or stops being so.
  const isEmpty = login.state.email === "";

  // Also fills the field again after the member has emptied it. With "e" typed, `isEmpty` is false
  // and the text stays.
  useEffect(() => {
    if (email && isEmpty) {
      login.typeEmail(email);
    }
  }, [email, isEmpty, login]);

  useEffect(() => {
    // Another page may cover this one without unmounting it, so closing the keyboard hangs on
    // "blur" and not on the clean-up.
    const ends = [
      onKeyboard("show", LandingTabBar.slideUp),
      onKeyboard("hide", LandingTabBar.slideDown),
      navigation.addListener("blur", dismissKeyboard),
    ];
    // Each registration has returned the function that ends it. Without these calls, the keyboard
    // would go on moving the tab bar after the page is gone.
    return () => {
      for (const end of ends) {
        end();
      }
    };
  }, [navigation]);

  // Each way in has its own flag, so one button can look busy while the others stay as they are.
  // The forgotten-password page receives the typed address as it stands, even if it is empty or
  // incomplete.
  return (
    <FormScrollView style={styles.content}>
      <View style={styles.services}>
        <FacebookButton
          text={get("landing.continue_with_facebook")}
          isLoading={isLoggingInWithFacebook}
          onPress={login.logInWithFacebook}
        />
        {Utils.hasSignInWithApple() && (
          <SignInWithAppleButton
            text={get("landing.sign_in_with_apple")}
            isLoading={isLoggingInWithApple}
            onPress={login.logInWithApple}
          />
        )}
      </View>
      <Divider text={get("landing.or_log_in_with_email")} />
      <LoginFields login={login} />
      <LoginButton
        text={get(isLoggingIn ? "landing.login_loading" : "landing.login")}
        isLoading={isLoggingIn}
        onPress={login.logIn}
      />
      <TouchableOpacity
        onPress={() => navigation.navigate(Path.PATH_FORGOT_PASSWORD, { email: login.state.email })}
        style={styles.forgotPassword}
      >
        <Text style={styles.forgotPasswordText}>{get("landing.forgot_password")}</Text>
      </TouchableOpacity>
      <LandingTermsText text={get("landing.login_terms_and_conditions")} navigation={navigation} />
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    paddingHorizontal: DeviceConstants.isCompact ? spacing.x2 : spacing.x3,
    paddingVertical: spacing.x3,
  },
  services: { gap: 12 },
  fields: { gap: spacing.x1, marginBottom: 12 },
  forgotPassword: { alignSelf: "center", marginVertical: spacing.x2_5 },
  forgotPasswordText: { ...font.bodyMedium, color: color.body, textAlign: "center" },
});
