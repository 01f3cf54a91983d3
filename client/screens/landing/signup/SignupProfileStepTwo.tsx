/*
 * Draws the second page of the registration from the presenter's state and hands the presses back
 * to it. The name field and the consents receive the whole form, while the picture, the birthday
 * and the town get single values and a callback. The last button starts form.finish, and isSending
 * changes both its text and its busy look.
 */
import { textOfBirthDay } from "../../../core/birthDay";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { placeText } from "../../common/placeText";
import { ScreenFrame } from "../../common/ScreenFrame";
import { FirstNameField } from "./FirstNameField";
import { SelectInput } from "./SelectInput";
import { SignupAvatarButton } from "./SignupAvatarButton";
import { SignupConsents } from "./SignupConsents";
import { SignupProfileStepTwoPresenter } from "./SignupProfileStepTwoPresenter";
import { signupStyles } from "./signupStyles";

/** Asks for the rest of the profile, and lets somebody join. */
export function SignupProfileStepTwo(props: PageProps<typeof Path.PATH_SIGNUP_PROFILE_STEP_TWO>) {
  const { navigation } = props;
  // The page's parameters become the presenter's answers: those from the first step are not drawn
  // as fields here, but are sent along with what this page asks.
  const form = usePresenter(() => new SignupProfileStepTwoPresenter(navigation, props));
  // As long as birthDay or city is null, the && below passes that null on as the text, so
  // textOfBirthDay and placeText are called with a real value.
  const { avatar, birthDay, birthDayErrors, city, cityErrors, isSending } = form.state;
  const { get } = Translation;
  return (
    <ScreenFrame
      title={get("registration.your_profile_step_two_title")}
      onBackPress={navigation.goBack}
      style={signupStyles.form}
    >
      <SignupAvatarButton avatar={avatar} onPress={form.chooseAvatar} />
      <FirstNameField
        label={get("registration.your_profile_step_one_email_placeholder")}
        form={form}
      />
      <SelectInput
        label={get("registration.your_profile_step_two_date_of_birth_label")}
        text={birthDay && textOfBirthDay(birthDay)}
        errors={birthDayErrors}
        onPress={form.chooseBirthDay}
      />
      <SelectInput
        label={get("registration.your_profile_step_two_city_label")}
        text={city && placeText(city)}
        placeholder={get("registration.your_profile_step_two_city_placeholder")}
        errors={cityErrors}
        onPress={form.chooseCity}
      />
      <SignupConsents form={form} gender={props.gender ?? null} />
      <GradientButton
        text={get(isSending ? "registration.finishing" : "registration.finish")}
        isLoading={isSending}
        onPress={form.finish}
        style={signupStyles.button}
      />
    </ScreenFrame>
  );
}
