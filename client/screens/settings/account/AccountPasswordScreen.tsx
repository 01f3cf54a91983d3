/*
 * Draws the form for a new password and leaves its state and rules to a presenter. Each field
 * reads its value and errors from the presenter by name and sends what is typed back through
 * `type`, so the screen keeps no copy of its own. The submit key of the last field and the save
 * button both call the same `save`. When the presenter has a code, the field for the current
 * password and the link for a forgotten one are left out.
 */
import { useRef } from "react";
import { StyleSheet, Text, type TextInput, View } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { lastField } from "../../../ui/kit/lastField";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { SettingsScreenFrame } from "../kit";
import { SaveButton } from "../SaveButton";
import { AccountPasswordPresenter, type PasswordFieldName } from "./AccountPasswordPresenter";
import { PasswordField } from "./PasswordField";

const { color, font, spacing } = DefaultStyle;

/** Where members change their password. The link of an e-mail can take the place of the old one. */
export function AccountPasswordScreen(props: PageProps<typeof Path.PATH_PASSWORD_CHANGE>) {
  const form = usePresenter(() => new AccountPasswordPresenter(props));
  // Only these two fields need a ref, because focus is moved to them from the field before. With a
  // code the chain is one step shorter and starts at the new password.
  const newPassword = useRef<TextInput>(null);
  const confirmation = useRef<TextInput>(null);
  const { get } = Translation;
  // The name picks the text, the value and the errors alike: "newPassword" reads
  // `settings.password_newPassword_placeholder`. A new field name therefore needs a translation
  // under that pattern.
  const field = (name: PasswordFieldName) => ({
    label: get(`settings.password_${name}_placeholder`),
    value: form.state.passwords[name],
    errors: form.state.errors[name],
    onChangeText: (password: string) => form.type(name, password),
  });
  // Props for a field that has another after it. "submit" keeps the field from losing focus by
  // itself, so the keyboard stays up while focus moves on.
  const before = (next: typeof newPassword) => ({
    returnKeyType: "next" as const,
    submitBehavior: "submit" as const,
    onSubmitEditing: () => next.current?.focus(),
  });
  return (
    <SettingsScreenFrame
      title={get("settings.item_password")}
      onBackPress={props.navigation.goBack}
    >
      {/* The role "form" tells password managers that the fields belong together. */}
      <View role="form" style={styles.form}>
        <Text style={styles.info}>
          {get(
            form.hasCode
              ? "settings.password_info_label_with_code"
              : "settings.password_info_label",
          )}
        </Text>
        {!form.hasCode && (
          <PasswordField
            {...field("currentPassword")}
            {...before(newPassword)}
            autoComplete="current-password"
          />
        )}
        <PasswordField
          {...field("newPassword")}
          {...before(confirmation)}
          ref={newPassword}
          autoComplete="new-password"
        />
        <PasswordField
          {...field("confirmNewPassword")}
          {...lastField}
          ref={confirmation}
          autoComplete="new-password"
          returnKeyType="done"
          onSubmitEditing={form.save}
        />
        <SaveButton
          text={get("settings.save_changes")}
          isReady={form.isTouched}
          isSaving={form.state.isSaving}
          onPress={form.save}
        />
        {!form.hasCode && (
          <TouchableOpacity onPress={form.reset} style={styles.forgot}>
            <Text style={styles.forgotText}>{get("settings.forgot_password")}</Text>
          </TouchableOpacity>
        )}
      </View>
    </SettingsScreenFrame>
  );
}

const styles = StyleSheet.create({
  form: { padding: spacing.x2 },
  info: { ...font.body, color: color.body },
  forgot: { alignSelf: "center", justifyContent: "center", minHeight: spacing.x6 },
  forgotText: { ...font.body, color: color.azure, textAlign: "center" },
});
