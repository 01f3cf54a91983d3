/*
 * Shows a button with the country's flag and calling code, and beside it the field for the rest of
 * the phone number. Both are drawn from the presenter's state, since typing can change the two
 * together: a number with a calling code of its own may switch the country and lose that code in
 * the field. The button below and the submit key call `goOn`, which has a code sent and opens the
 * page that asks for it. That page can report back that the number is taken, and the message then
 * appears here.
 */
import { useRef } from "react";
import { Image, StyleSheet, Text, TextInput, View } from "react-native";
import { useEachShowing } from "../../../core/PageContext";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { IconsResources } from "../../../ui/images/IconsResources";
import { AlertText } from "../../../ui/kit/AlertText";
import { CountryFlag } from "../../../ui/kit/CountryFlag";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { lastField } from "../../../ui/kit/lastField";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { ScreenFrame } from "../../common/ScreenFrame";
import { SignupVerificationPhoneNumberPresenter } from "./SignupVerificationPhoneNumberPresenter";
import { signupStyles } from "./signupStyles";

const { color, font, mixin } = DefaultStyle;

type Props = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER>;

/** Asks somebody who registers for their phone number, to have a code sent there. */
export function SignupVerificationPhoneNumber(props: Props) {
  // Starts from `props.draft` if there is one, and otherwise with the United States and an empty
  // text. The default country of the configuration replaces that later, unless the member has
  // already chosen a country or typed a plus sign.
  const form = usePresenter(() => new SignupVerificationPhoneNumberPresenter(props));
  const { country, typed, isSending, isTaken } = form.state;
  const input = useRef<TextInput>(null);
  // The field has no `autoFocus`, so the cursor gets there through this callback alone.
  useEachShowing(() => input.current?.focus());
  const { get } = Translation;
  // The field normally holds the number without its calling code: after "612345678" with +31 on
  // the button it shows "6 12345678". A number from a country that isn't offered is the exception
  // and keeps its code in the field. The submit key isn't held back by `disabled`, so `goOn`
  // checks the number again.
  return (
    <ScreenFrame
      title={get("registration.verification_phone_number")}
      onBackPress={props.navigation.goBack}
      style={signupStyles.form}
    >
      <View style={styles.row}>
        <TouchableOpacity
          accessibilityLabel={`${country.name} +${country.callingCode}`}
          onPress={form.openCountries}
          style={styles.country}
        >
          <CountryFlag code={country.code} />
          <Image source={IconsResources.images.arrowDown()} style={styles.arrow} />
          <Text style={styles.text}>+{country.callingCode}</Text>
        </TouchableOpacity>
        <TextInput
          ref={input}
          {...lastField}
          aria-label={get("registration.verification_phone_number")}
          autoComplete="tel"
          clearButtonMode="while-editing"
          keyboardType="phone-pad"
          onChangeText={form.type}
          onSubmitEditing={form.goOn}
          style={[styles.text, styles.input]}
          value={typed}
        />
      </View>
      {isTaken && (
        <AlertText style={signupStyles.error}>
          {get("registration.verification_phone_number_exists")}
        </AlertText>
      )}
      <View style={signupStyles.rest}>
        <Translation
          get="registration.verification_phone_number_explaination"
          style={{ default: signupStyles.hint }}
          link={{ contact: { onPress: form.contactHelpdesk, style: signupStyles.link } }}
        />
      </View>
      <GradientButton
        text={get("registration.continue")}
        disabled={!form.isValid}
        isLoading={isSending}
        onPress={form.goOn}
      />
    </ScreenFrame>
  );
}

/**
 * Shared by the country button and the field, so that both have the same line below them.
 */
const line = { borderBottomWidth: 1, borderBottomColor: mixin.color(color.black, 0.12) };

/**
 * The row stretches its children to one height, which keeps the two lines level. `minWidth: 0`
 * lets the field shrink in a browser, where an input otherwise keeps its own least width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 12, marginTop: 40 },
  country: { ...line, flexDirection: "row", alignItems: "center", minHeight: 44 },
  arrow: { width: 24, height: 24, tintColor: color.grey },
  text: { ...font.subheading, color: color.body },
  input: { ...line, flex: 1, minWidth: 0, minHeight: 44, paddingVertical: 0 },
});
