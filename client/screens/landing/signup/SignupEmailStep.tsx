/*
 * Shows a single e-mail field and a button, both tied to the presenter, which checks the address,
 * sends it and opens the next page. Errors of the check and a refusal by the server appear at the
 * same field.
 */
import { Text } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { lastField } from "../../../ui/kit/lastField";
import { ScreenFrame } from "../../common/ScreenFrame";
import { EmailField } from "../EmailField";
import { SignupEmailStepPresenter } from "./SignupEmailStepPresenter";
import { signupStyles } from "./signupStyles";

type Props = PageProps<typeof Path.PATH_SIGNUP_EMAIL_STEP>;

/** Where a member without an e-mail address gives one. */
export function SignupEmailStep({ navigation, email }: Props) {
  // The page may be opened with an address to begin with; without one the presenter starts from an
  // empty text.
  const form = usePresenter(() => new SignupEmailStepPresenter(navigation, email));
  const { get } = Translation;
  // The keyboard's submit key and the button run the same `finish`. Back goes through the
  // presenter's `leave` and doesn't just pop the page. `lastField` is spread first, so the props
  // written after it win.
  return (
    <ScreenFrame
      title={get("registration.email_required")}
      onBackPress={form.leave}
      style={signupStyles.form}
    >
      <Text style={signupStyles.explanation}>
        {get("registration.to_complete_your_signup_please_fill_in_these_missing_fields")}
      </Text>
      <EmailField
        {...lastField}
        autoComplete="email"
        errors={form.state.errors}
        onChangeText={form.typeEmail}
        onSubmitEditing={form.finish}
        placeholder={get("registration.enter_your_email_address")}
        value={form.state.email}
      />
      <GradientButton
        text={get("registration.finish")}
        isLoading={form.state.isSending}
        onPress={form.finish}
        style={signupStyles.button}
      />
    </ScreenFrame>
  );
}
