/*
 * Shows the code as a row of boxes with one almost invisible text field lying over them. What is
 * typed goes to the presenter's `type`, which drops blanks and hyphens, cuts the text to length
 * and stores it. The new state then fills both the boxes and the field, so neither keeps a text of
 * its own. The button and the submit key of the keyboard lead to the same `verify`. A wrong code
 * or a resent one comes back as a flag in the state, which changes the colours and texts and
 * returns the focus to the field.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, Text, TextInput, View } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { AlertText } from "../../../ui/kit/AlertText";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { lastField } from "../../../ui/kit/lastField";
import DefaultStyle from "../../../ui/theme";
import { ScreenFrame } from "../../common/ScreenFrame";
import {
  CODE_LENGTH,
  SignupVerificationPhoneCodePresenter,
} from "./SignupVerificationPhoneCodePresenter";
import { signupStyles } from "./signupStyles";

const { color, font } = DefaultStyle;

/**
 * The places 0 to 5 for a code of six characters. The boxes never change their order, so the place
 * can also be their React key.
 */
const PLACES = Array.from({ length: CODE_LENGTH }, (_, place) => place);

type Props = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE>;

/** Where somebody who registers types the code that was sent to their phone. */
export function SignupVerificationPhoneCode(props: Props) {
  // The handlers of the presenter are fields that hold functions, not methods. So `form.type` or
  // `form.verify` can be passed on as it is without losing `this`.
  const form = usePresenter(() => new SignupVerificationPhoneCodePresenter(props));
  const { code, isWrong, isSending, hasResent } = form.state;
  const { navigation, phoneNumber } = props;
  const input = useRef<TextInput>(null);
  const { get } = Translation;

  // On the first showing both flags are false and nothing happens here: `autoFocus` covers that
  // case. Typing sets `isWrong` back to false, so the next wrong code changes it again and the
  // effect runs once more.
  useEffect(() => {
    if (isWrong || hasResent) {
      // Another code has to be typed now.
      input.current?.focus();
    }
  }, [isWrong, hasResent]);

  const link = (onPress: () => unknown) => ({ onPress, style: signupStyles.link });
  // With the code "123" the places 0, 1 and 2 are below the length 3 and count as filled, while
  // `code[3]` is undefined and leaves its box empty. The submit key works even while the button is
  // disabled, so `verify` itself has to turn down a code that is too short.
  return (
    <ScreenFrame
      title={get("registration.verification_phone_code")}
      onBackPress={navigation.goBack}
      style={signupStyles.form}
    >
      <View style={styles.code}>
        {PLACES.map((place) => (
          <View
            key={place}
            aria-hidden
            style={[styles.box, place < code.length && styles.filled, isWrong && styles.wrong]}
          >
            <Text style={styles.digit}>{code[place]}</Text>
          </View>
        ))}
        {/* Lies over the boxes: one field takes a pasted code, and one that the phone offers. */}
        <TextInput
          ref={input}
          {...lastField}
          autoFocus
          aria-label={get("registration.verification_phone_code")}
          autoComplete="one-time-code"
          caretHidden
          inputMode="numeric"
          onChangeText={form.type}
          onSubmitEditing={form.verify}
          style={styles.input}
          value={code}
        />
      </View>
      {isWrong && (
        <AlertText style={[signupStyles.error, styles.error]}>
          {get("registration.verification_phone_code_invalid")}
        </AlertText>
      )}
      <View style={signupStyles.rest}>
        <Translation
          get={`registration.verification_phone_code_explaination_${hasResent ? "contact" : "resend"}`}
          assigns={{ phoneNumber }}
          style={{ default: signupStyles.hint }}
          link={{
            resent: link(form.resend),
            changeNumber: link(navigation.goBack),
            contact: link(form.contactHelpdesk),
          }}
        />
      </View>
      <GradientButton
        text={get("registration.verify")}
        disabled={!form.isValid}
        isLoading={isSending}
        onPress={form.verify}
      />
    </ScreenFrame>
  );
}

/**
 * `wrong` comes after `filled` in the list of styles of a box, so red wins over azure. The row is
 * centred and therefore only as wide as its content, 6 × 40 plus 5 × 8 = 280, and the field that
 * fills it covers just the boxes.
 */
const styles = StyleSheet.create({
  code: { flexDirection: "row", alignSelf: "center", gap: 8, marginTop: 40 },
  box: {
    width: 40,
    height: 48,
    alignItems: "center",
    justifyContent: "center",
    borderBottomWidth: 2,
    borderBottomColor: color.lightGrey,
  },
  filled: { borderBottomColor: color.azure },
  wrong: { borderBottomColor: color.red },
  digit: { ...font.title, color: color.body },
  // Too faint to be seen. With an opacity of 0, an iPhone would ignore taps on it.
  input: { ...StyleSheet.absoluteFill, opacity: 0.02 },
  error: { textAlign: "center" },
});
