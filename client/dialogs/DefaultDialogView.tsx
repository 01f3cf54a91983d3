/*
 * Draws a dialog from its request: icon, title, message, further content, an input, a deal and the
 * buttons, as far as the request has them. One state value serves the checkbox and the text input
 * alike. It fades the message once the box is ticked, helps to decide through isWaitingForInput
 * which buttons are disabled, and goes out with the key of the pressed button. The view doesn't
 * close itself: it reports to onDialogResolve and leaves the rest to its owner.
 */
import { useState } from "react";
import { StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../core/texts/Translation";
import type { DialogContentProps } from "../model/DialogContentProps";
import type { GenericDialogRequest, GenericDialogRequestButton } from "../model/dialogs";
import { Checkbox } from "../ui/kit/Checkbox";
import { GradientButton } from "../ui/kit/GradientButton";
import { NeutralButton } from "../ui/kit/styledButtons";
import DefaultStyle from "../ui/theme";
import { DialogCard } from "./DialogCard";
import { DialogIcon, topBelowIcon } from "./DialogIcon";
import { DialogInput } from "./DialogInput";
import { DialogTitle } from "./DialogTitle";
import { type InputValue, isWaitingForInput } from "./inputValue";

const { color, font, spacing } = DefaultStyle;

/**
 * Shared by the message and the text of the deal, so that both run with the same spacing.
 */
const LINE_HEIGHT = 20;
/** The message fades once the box below it is ticked. */
const SETTLED_OPACITY = 0.5;

interface ButtonProps {
  readonly button: GenericDialogRequestButton;
  readonly disabled: boolean;
  readonly onPress: () => Promise<void>;
}

/**
 * Chooses between two looks. A gradient button leaves the colours of the request aside, even if a
 * background is set; any other button is built from those colours.
 */
function DialogButton({ button, disabled, onPress }: ButtonProps) {
  const text = button.text ?? "";
  if (button.isGradient) {
    return <GradientButton text={text} numberOfLines={3} disabled={disabled} onPress={onPress} />;
  }
  // Null carries a meaning for each colour: no background makes the button transparent and flat,
  // and no border colour means no border at all rather than one in a default colour. A button with
  // azure text and null for the other two thus appears as bare azure text.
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

/** Some dialogs bring a style for the section with their texts. */
const sectionStyleOf = ({ data }: GenericDialogRequest) =>
  (data as { readonly sectionStyle?: ViewStyle } | null)?.sectionStyle;

/** A card in the middle of the screen, which most dialogs use. What doesn't fit scrolls. */
export function DefaultDialogView({ dialog, onDialogResolve }: DialogContentProps) {
  // Input decides which of two branches is drawn: a checkbox with its label for the type
  // "CHECKBOX", and DialogInput in every other case, even when there is no input.
  const { icon, subIcon, title, message, input, deal, buttons, content } = dialog;
  // The component needs a name with a capital letter, because JSX takes a lower-case tag for a
  // built-in element. Unlike content, which is a finished element, it is given the dialog and can
  // resolve it by itself.
  const { contentHO: Content, closeButton } = dialog;
  // Starts with what the request brings, such as a text typed when the dialog was shown before.
  // The request is read on the first drawing only, so another dialog needs a freshly mounted view
  // to begin with its own data. Null stands for no input and is passed on as undefined when a
  // button is pressed.
  const [value, setValue] = useState<InputValue>(input?.data ?? null);
  // The comparison with true is deliberate in effect: the value may also be null or a text, and a
  // text that isn't empty would otherwise count as ticked.
  const isSettled = input?.type === "CHECKBOX" && value === true;
  // A style accepts undefined for a colour but not null, which is how a request says that it sets
  // none.
  const messageColor = { color: message?.color ?? undefined };

  return (
    <DialogCard
      radius={16}
      style={icon ? [styles.cardWithIcon, subIcon && styles.belowSubIcon] : styles.cardWithoutIcon}
      above={icon && <DialogIcon {...dialog} />}
      top={topBelowIcon(dialog)}
      onClose={closeButton ? () => onDialogResolve("close") : undefined}
    >
      <View style={[styles.section, sectionStyleOf(dialog)]}>
        <DialogTitle title={title} style={styles.title} />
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
        {content}
        {Content && <Content dialog={dialog} onDialogResolve={onDialogResolve} />}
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
        <DialogInput
          dialog={dialog}
          onDialogResolve={onDialogResolve}
          value={value}
          onChange={setValue}
          style={styles.input}
        />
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

/**
 * Without the constant assertion, textAlign would widen to string and be refused by the style
 * sheet's types.
 */
const centred = { textAlign: "center" } as const;

/**
 * Some entries rely on their place in a style array, where the later one wins. A card with an icon
 * has 64 above its contents; with a sub-icon too, belowSubIcon follows cardWithIcon and raises
 * that to 72. In the same way flat comes after the colours of a button and takes its shadow away.
 */
const styles = StyleSheet.create({
  cardWithoutIcon: { paddingTop: spacing.x3 },
  cardWithIcon: { paddingTop: 64 },
  belowSubIcon: { paddingTop: 72 },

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
