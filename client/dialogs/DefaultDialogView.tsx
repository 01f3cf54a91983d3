import { useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../core/Translation";
import type { DialogContentProps } from "../model/DialogContentProps";
import type { GenericDialogRequest, GenericDialogRequestButton } from "../model/dialogs";
import { Checkbox } from "../ui/kit/Checkbox";
import { GradientButton } from "../ui/kit/GradientButton";
import { RemotePicture } from "../ui/kit/RemotePicture";
import { NeutralButton } from "../ui/kit/styledButtons";
import DefaultStyle from "../ui/theme";
import { DialogCard } from "./DialogCard";
import { DialogInput } from "./DialogInput";
import { type InputValue, isWaitingForInput } from "./inputValue";

const { color, font, mixin, spacing } = DefaultStyle;

const ICON_SIZE = 96;
const ICON_FRAME = 8;
const SUB_ICON_CIRCLE = 32;
const SUB_ICON_SIZE = 16;
const SUB_ICON_OVERHANG = 10;
const LINE_HEIGHT = 20;
/** A ticked box says that the message is settled. */
const SETTLED_OPACITY = 0.5;

/** A photo lies within its frame picture; a badge hangs over the lower edge. */
function DialogIcon({ icon, subIcon }: Pick<GenericDialogRequest, "icon" | "subIcon">) {
  return (
    <View style={styles.iconRow}>
      {icon?.file ? (
        // What a frame leaves free around the photo is white, not the dimmed screen.
        <Image source={icon.file} style={[styles.icon, icon.url ? styles.iconGround : null]} />
      ) : (
        <View style={[styles.icon, styles.iconGround]} />
      )}
      {icon?.url ? <RemotePicture picture={icon.url} style={styles.photo} /> : null}
      {subIcon?.file && (
        <View style={styles.subIcon}>
          <Image source={subIcon.file} style={styles.subIconPicture} />
        </View>
      )}
    </View>
  );
}

interface ButtonProps {
  readonly button: GenericDialogRequestButton;
  readonly disabled: boolean;
  readonly onPress: () => Promise<void>;
}

function DialogButton({ button, disabled, onPress }: ButtonProps) {
  const text = button.text ?? "";
  if (button.isGradient) {
    return <GradientButton text={text} numberOfLines={3} disabled={disabled} onPress={onPress} />;
  }
  const { backgroundColor, borderColor, textColor } = button;
  return (
    <NeutralButton
      text={text}
      disabled={disabled}
      onPress={onPress}
      style={[
        { backgroundColor: backgroundColor ?? color.transparent },
        borderColor !== null && { borderColor, borderWidth: 2 },
        backgroundColor === null && styles.flat,
      ]}
      textStyle={{ color: textColor ?? undefined }}
    />
  );
}

/** A card in the middle of the screen, which most dialogs use. What doesn't fit scrolls. */
export function DefaultDialogView({ dialog, onDialogResolve }: DialogContentProps) {
  const { icon, subIcon, title, message, input, deal, buttons } = dialog;
  const [value, setValue] = useState<InputValue>(input?.data ?? null);
  const isSettled = input?.type === "CHECKBOX" && value === true;
  const messageColor = { color: message?.color ?? undefined };

  return (
    <DialogCard
      radius={16}
      style={icon ? [styles.cardWithIcon, subIcon && styles.belowSubIcon] : styles.cardWithoutIcon}
      above={icon && <DialogIcon icon={icon} subIcon={subIcon} />}
    >
      <View style={styles.section}>
        {title && (
          <Text
            accessibilityRole="header"
            style={[styles.title, { color: title.color ?? undefined }]}
          >
            {title.text}
          </Text>
        )}
        {message && (
          <View style={[title && styles.belowTitle, isSettled && styles.settled]}>
            <Translation
              process={message.text}
              style={{
                default: [styles.message, messageColor],
                u: styles.underlined,
                b: styles.bold,
              }}
            />
          </View>
        )}
      </View>
      {input?.type === "CHECKBOX" ? (
        <View style={styles.checkboxRow}>
          <Checkbox
            checked={value === true}
            onToggle={setValue}
            accessibilityLabel={input.placeholder ?? undefined}
          />
          <Text
            suppressHighlighting
            onPress={() => setValue(value !== true)}
            style={styles.checkboxLabel}
          >
            {input.placeholder}
          </Text>
        </View>
      ) : (
        <DialogInput dialog={dialog} value={value} onChange={setValue} style={styles.input} />
      )}
      <View style={[styles.section, styles.lastSection, deal && styles.deal]}>
        {deal && <Text style={styles.dealTitle}>{deal.title}</Text>}
        {deal && <Text style={styles.dealMessage}>{deal.message}</Text>}
        {buttons && (
          <View style={styles.buttons}>
            {buttons.map((button) => (
              <View key={button.key}>
                <DialogButton
                  button={button}
                  disabled={isWaitingForInput(dialog, button.key, value)}
                  onPress={() => onDialogResolve(button.key ?? undefined, value ?? undefined)}
                />
                {button.bellowButtonText && (
                  <Text
                    style={[
                      styles.belowButton,
                      { color: button.bellowButtonText.color ?? undefined },
                    ]}
                  >
                    {button.bellowButtonText.text}
                  </Text>
                )}
              </View>
            ))}
          </View>
        )}
      </View>
    </DialogCard>
  );
}

const centred = { textAlign: "center" } as const;

const styles = StyleSheet.create({
  cardWithoutIcon: { paddingTop: spacing.x3 },
  cardWithIcon: { marginTop: ICON_SIZE / 2, paddingTop: 64 },
  belowSubIcon: { paddingTop: 72 },

  iconRow: { position: "absolute", top: 0, alignSelf: "center", alignItems: "center" },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
  iconGround: { borderRadius: ICON_SIZE / 2, backgroundColor: color.white },
  photo: {
    position: "absolute",
    top: ICON_FRAME,
    width: ICON_SIZE - 2 * ICON_FRAME,
    height: ICON_SIZE - 2 * ICON_FRAME,
    borderRadius: 44,
  },
  subIcon: {
    position: "absolute",
    bottom: -SUB_ICON_OVERHANG,
    width: SUB_ICON_CIRCLE,
    height: SUB_ICON_CIRCLE,
    borderRadius: SUB_ICON_CIRCLE / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.white,
    boxShadow: `3px 3px 3px ${mixin.color(color.black, 0.24)}`,
  },
  subIconPicture: { width: SUB_ICON_SIZE, height: SUB_ICON_SIZE },

  section: { paddingHorizontal: spacing.x3 },
  title: { ...font.titleMedium, ...centred },
  belowTitle: { marginTop: spacing.x1_5 },
  settled: { opacity: SETTLED_OPACITY },
  message: { ...font.body, ...centred, lineHeight: LINE_HEIGHT },
  underlined: { ...font.body, ...centred, textDecorationLine: "underline" },
  bold: { ...font.bodyMedium, ...centred },

  input: { marginTop: spacing.x3, paddingHorizontal: spacing.x3 },
  checkboxRow: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    marginTop: spacing.x2,
    marginLeft: spacing.x1,
    paddingHorizontal: spacing.x3,
  },
  checkboxLabel: {
    ...font.body,
    flexShrink: 1,
    marginLeft: spacing.x1,
    color: color.secondaryText,
  },

  lastSection: { paddingBottom: spacing.x2 },
  deal: { marginTop: spacing.x3, borderRadius: 8, backgroundColor: color.backgroundColorDark },
  dealTitle: {
    ...font.subheadingMedium,
    ...centred,
    marginTop: spacing.x3,
    color: color.primaryText,
  },
  dealMessage: {
    ...font.body,
    ...centred,
    lineHeight: LINE_HEIGHT,
    marginTop: spacing.x1_5,
    color: color.secondaryText,
  },
  buttons: { marginTop: spacing.x2_5, gap: spacing.x2 },
  flat: { boxShadow: "none" },
  belowButton: { ...font.caption, ...centred, marginTop: spacing.x1 },
});
