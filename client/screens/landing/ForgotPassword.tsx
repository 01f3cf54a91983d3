/*
 * Lays out the form in which a member enters an e-mail address and asks for a new password. The
 * presenter holds the address, the errors and the sending flag; the page only draws that state and
 * passes typing and presses back. The keyboard's send key and the button run the same `send`, so
 * both go through the same check of the address.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { GradientButton } from "../../ui/kit/GradientButton";
import { lastField } from "../../ui/kit/lastField";
import { MainNavigationHeader } from "../../ui/kit/MainNavigationHeader";
import DefaultStyle from "../../ui/theme";
import { FormScrollView } from "../common/FormScrollView";
import { EmailField } from "./EmailField";
import { ForgotPasswordPresenter } from "./ForgotPasswordPresenter";

const { color, font, spacing } = DefaultStyle;

type Props = PageProps<typeof Path.PATH_FORGOT_PASSWORD>;

/** Where members ask for a new password. */
export function ForgotPassword({ navigation, email }: Props) {
  // The address from the page's parameters is only the starting text. From then on the field shows
  // `form.state.email`, which changes through `typeEmail`.
  const form = usePresenter(() => new ForgotPasswordPresenter(navigation, email));
  const { isSending, emailErrors } = form.state;
  // Called below without its object, so `get` has to work without `this`.
  const { get } = Translation;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={get("landing.forgot_password")}
        onBackPress={navigation.goBack}
      />
      <FormScrollView style={styles.content}>
        <Text style={styles.description}>{get("landing.forgot_password_description")}</Text>
        <EmailField
          {...lastField}
          errors={emailErrors}
          onChangeText={form.typeEmail}
          onSubmitEditing={form.send}
          returnKeyType="send"
          value={form.state.email}
        />
        <GradientButton
          text={get(
            isSending ? "landing.forgot_password_send_loading" : "landing.forgot_password_send",
          )}
          isLoading={isSending}
          onPress={form.send}
          style={styles.button}
        />
      </FormScrollView>
    </View>
  );
}

/**
 * The page fills the screen in white, while the side padding belongs to the scrolled content, so
 * the header keeps the full width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { paddingHorizontal: spacing.x2, paddingBottom: spacing.x3 },
  description: { ...font.subheading, marginBottom: spacing.x2, color: color.grey },
  button: { marginTop: spacing.x2 },
});
