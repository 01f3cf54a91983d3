import { Component } from "react";
import { StyleSheet, Text, View } from "react-native";
import { LoginController } from "../../controllers/LoginController";
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/Translation";
import { accountDialogs } from "../../dialogs/accountDialogs";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";
import { isConnectionFailure } from "../../model/isConnectionFailure";
import { NativeError } from "../../model/NativeError";
import { dismissKeyboard } from "../../platform/keyboard";
import { GradientButton } from "../../ui/kit/GradientButton";
import { MainNavigationHeader } from "../../ui/kit/MainNavigationHeader";
import { PressGuard } from "../../ui/kit/PressGuard";
import DefaultStyle from "../../ui/theme";
import { FormScrollView } from "./FormScrollView";
import { findEmailErrors } from "./findEmailErrors";
import { LandingInputField } from "./LandingInputField";
import { LoginFailure } from "./loginFailures";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly navigation: Navigation;
  readonly email?: string;
}

interface State {
  readonly email: string;
  readonly isSendingEmail: boolean;
  readonly emailErrors: readonly string[];
}

/** The dialog that tells what went wrong; null when the e-mail is on its way. */
async function askForPassword(email: string): Promise<DialogBuilder | null> {
  try {
    const isSent = await LoginController.forgotPassword(email);
    return isSent ? null : accountDialogs.createForgotPasswordFailedDialog();
  } catch (error) {
    console.error("Could not ask for a new password", error);
    return error instanceof NativeError && !isConnectionFailure(error)
      ? accountDialogs.createForgotPasswordFailedDialog()
      : accountDialogs.createLoginFailedDialog(LoginFailure.NO_ANSWER);
  }
}

/** Has the service send an e-mail with which the member sets a new password. */
export class ForgotPassword extends Component<Props, State> {
  override state: State = { email: this.props.email ?? "", isSendingEmail: false, emailErrors: [] };

  private readonly guard = new PressGuard();

  private readonly onSendPress = () => this.guard.run(() => this.send());

  private async send(): Promise<void> {
    const { email } = this.state;
    const { navigation } = this.props;
    const emailErrors = findEmailErrors(email);
    this.setState({ emailErrors });
    dismissKeyboard();
    if (emailErrors.length > 0) {
      return;
    }

    this.setState({ isSendingEmail: true });
    const problem = await askForPassword(email);
    if (!problem) {
      await accountDialogs.createForgotPasswordSuccessDialog().show();
      // The member may have left meanwhile, and another page would close.
      if (navigation.isFocused()) {
        navigation.goBack();
      }
    }
    this.setState({ isSendingEmail: false });
    await problem?.show();
  }

  override render() {
    const { get } = Translation;
    const { email, isSendingEmail, emailErrors } = this.state;
    return (
      <View style={styles.page}>
        <MainNavigationHeader
          title={get("landing.forgot_password")}
          onBackPress={this.props.navigation.goBack}
        />
        <FormScrollView style={styles.content}>
          <Text style={styles.description}>{get("landing.forgot_password_description")}</Text>
          <LandingInputField
            autoCapitalize="none"
            autoComplete="username"
            autoCorrect={false}
            clearButtonMode="while-editing"
            errors={emailErrors}
            keyboardType="email-address"
            onChangeText={(text) => this.setState({ email: text })}
            onSubmitEditing={this.onSendPress}
            placeholder={get("landing.email")}
            returnKeyType="send"
            spellCheck={false}
            value={email}
          />
          <GradientButton
            text={get(
              isSendingEmail
                ? "landing.forgot_password_send_loading"
                : "landing.forgot_password_send",
            )}
            isLoading={isSendingEmail}
            onPress={this.onSendPress}
            style={styles.button}
          />
        </FormScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { paddingHorizontal: spacing.x2, paddingBottom: spacing.x3 },
  description: { ...font.subheading, marginBottom: spacing.x2, color: color.grey },
  button: { marginTop: spacing.x2 },
});
