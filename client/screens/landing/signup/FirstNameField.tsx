/*
 * Draws the first name of a sign-up form as a captioned input whose text and errors are kept in
 * the form's presenter.
 */
import { Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { LandingInputField } from "../LandingInputField";
import type { SignupFormPresenter } from "./SignupFormPresenter";
import { signupStyles } from "./signupStyles";

interface Props {
  readonly label: string;
  /**
   * `object` leaves open which fields of its own a form adds; only the shared ones are used here.
   */
  readonly form: SignupFormPresenter<object>;
}

/**
 * `typeName` also empties `nameErrors`, so an error goes away with the next change of the text.
 */
export function FirstNameField({ label, form }: Props) {
  return (
    <View style={signupStyles.field}>
      <Text aria-hidden style={signupStyles.caption}>
        {label}
      </Text>
      <LandingInputField
        aria-label={label}
        autoComplete="given-name"
        clearButtonMode="while-editing"
        errors={form.state.nameErrors}
        onChangeText={form.typeName}
        placeholder={Translation.get("registration.your_profile_step_one_email_placeholder")}
        value={form.state.name}
      />
    </View>
  );
}
