/*
 * Joins the two consents of a sign-up form and ties each to its tick and its toggle in the form's
 * presenter.
 */
import { View } from "react-native";
import { ConsentCheck } from "./ConsentCheck";
import { SafeMessageFilterCheck } from "./SafeMessageFilterCheck";
import type { SignupFormPresenter } from "./SignupFormPresenter";
import { signupStyles } from "./signupStyles";

interface Props {
  readonly form: SignupFormPresenter<object>;
  /**
   * Handed over separately, because the state that all forms share has no gender.
   */
  readonly gender: string | null;
}

/** What somebody who joins agrees to. */
export function SignupConsents({ form, gender }: Props) {
  const { hasSafeMessageFilters, isSafeMessageFilterMissing } = form.state;
  // `marketing` stays null if loading it fails; the box then remains an invisible placeholder.
  const { marketing, isMarketingTicked } = form.state;
  return (
    <View style={signupStyles.consents}>
      <SafeMessageFilterCheck
        isTicked={hasSafeMessageFilters}
        isMissing={isSafeMessageFilterMissing}
        onToggle={form.toggleSafeMessageFilters}
      />
      <ConsentCheck
        gender={gender}
        settings={marketing}
        isTicked={isMarketingTicked}
        onToggle={form.toggleMarketing}
      />
    </View>
  );
}
