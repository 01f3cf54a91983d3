/*
 * Lays out the form that follows a Facebook log-in without an account: photo, first name, gender,
 * birth date, consents and terms. The values and their errors live in the presenter, which starts
 * from `fbUser`; the fields call its methods, and each change of its state comes back here as new
 * props. The button calls `finish`, which checks the form first and sends it only when nothing is
 * missing.
 */
import { Text, View } from "react-native";
import { textOfBirthDay } from "../../../core/birthDay";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { AlertText } from "../../../ui/kit/AlertText";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { TabSelector } from "../../../ui/kit/TabSelector";
import { ScreenFrame } from "../../common/ScreenFrame";
import { LandingTermsText } from "../LandingTermsText";
import { FacebookRegistrationCompletePresenter } from "./FacebookRegistrationCompletePresenter";
import { FirstNameField } from "./FirstNameField";
import { SelectInput } from "./SelectInput";
import { SignupAvatarButton } from "./SignupAvatarButton";
import { SignupConsents } from "./SignupConsents";
import { signupStyles } from "./signupStyles";

/**
 * The value is kept in the state and sent to the server as it stands, in small letters.
 * `ConsentCheck` turns it into capitals for its text: "female" becomes "FEMALE".
 */
const GENDERS = [
  { label: "MALE", value: "male" },
  { label: "FEMALE", value: "female" },
];

type Props = PageProps<typeof Path.PATH_FACEBOOK_REGISTRATION_COMPLETE>;

/** Shows what Facebook has told of somebody new, and asks for the rest. */
export function FacebookRegistrationComplete({ navigation, fbUser = null }: Props) {
  // When a link opens the page, `fbUser` is null; the presenter then goes back at its start and
  // loads nothing.
  const form = usePresenter(() => new FacebookRegistrationCompletePresenter(navigation, fbUser));
  const { avatar, birthDay, birthDayErrors, gender, genderErrors, isSending } = form.state;
  // Called without its object from here on, so `get` must not depend on `this`.
  const { get } = Translation;
  // Serves as the visible caption, which is hidden from screen readers, and as the label of the
  // tabs, so it is read out once.
  const genderTitle = get("registration.facebook_complete_gender_title");
  // Back leads to the first page of the stack and not one page back, since the Facebook log-in
  // page would only send the member on to the log-in. The birth date stays null until one is
  // known, and `SelectInput` then shows its prompt.
  return (
    <ScreenFrame
      title={get("registration.facebook_complete_title")}
      onBackPress={navigation.popToTop}
      style={signupStyles.form}
    >
      <SignupAvatarButton avatar={avatar} onPress={form.chooseAvatar} />
      <FirstNameField label={get("registration.facebook_complete_name_title")} form={form} />
      <View style={signupStyles.field}>
        <Text aria-hidden style={signupStyles.caption}>
          {genderTitle}
        </Text>
        <TabSelector
          accessibilityLabel={genderTitle}
          options={GENDERS}
          value={gender}
          onChange={form.chooseGender}
        />
        {genderErrors.map((error) => (
          <AlertText key={error} style={signupStyles.error}>
            {error}
          </AlertText>
        ))}
      </View>
      <SelectInput
        label={get("registration.facebook_complete_birthday_title")}
        text={birthDay && textOfBirthDay(birthDay)}
        errors={birthDayErrors}
        onPress={form.chooseBirthDay}
      />
      <SignupConsents form={form} gender={gender} />
      <View style={signupStyles.terms}>
        <LandingTermsText
          text={get("landing.signup_fb_terms_and_conditions")}
          navigation={navigation}
        />
      </View>
      <GradientButton
        text={get("registration.finish")}
        isLoading={isSending}
        onPress={form.finish}
        style={signupStyles.button}
      />
    </ScreenFrame>
  );
}
