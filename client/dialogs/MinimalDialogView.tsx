/*
 * Lays out a dialog as a compact card: an icon beside the title and message, then an input, then a
 * row of buttons. What the member enters is kept in this component's state. `DialogInput` changes
 * it, `isWaitingForInput` reads it to disable buttons, and a press sends it along with the
 * button's key. `DialogInput` also gets `onDialogResolve`, so the answer need not come from a
 * button.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../core/texts/Translation";
import type { DialogContentProps } from "../model/DialogContentProps";
import { RemotePicture } from "../ui/kit/RemotePicture";
import { NeutralButton } from "../ui/kit/styledButtons";
import DefaultStyle from "../ui/theme";
import { DialogCard } from "./DialogCard";
import { DialogInput } from "./DialogInput";
import { DialogTitle } from "./DialogTitle";
import { type InputValue, isWaitingForInput } from "./inputValue";

const { color, font, spacing } = DefaultStyle;

const ICON_SIZE = 40;
/**
 * Shared by the card and its buttons, so that their corners match.
 */
const CORNER = 2;

/** A small card for a short question, a notice or one line to write. */
export function MinimalDialogView({ dialog, onDialogResolve }: DialogContentProps) {
  // An icon with a URL is loaded from there; `file` counts only without one. A message whose text
  // is null or empty gets no view, and so leaves no gap below the title.
  const { icon, title, message, input, buttons } = dialog;
  // The request's value is read at the first render only. Another dialog in the same mounted view
  // would keep the old input, so each one needs a fresh mount. Null means no value and is passed
  // on as undefined, while 0 and an empty text are kept.
  const [value, setValue] = useState<InputValue>(input?.data ?? null);

  return (
    <DialogCard radius={CORNER} style={styles.card}>
      <View style={styles.row}>
        {icon?.url ? (
          <RemotePicture picture={icon.url} style={styles.icon} />
        ) : (
          icon?.file && <Image source={icon.file} style={styles.icon} />
        )}
        <View style={styles.texts}>
          <DialogTitle title={title} style={styles.title} />
          {message?.text ? (
            <View style={title && styles.belowTitle}>
              <Translation
                process={message.text}
                style={{
                  default: [styles.message, { color: message.color ?? undefined }],
                  u: styles.underlined,
                  b: styles.bold,
                }}
              />
            </View>
          ) : null}
        </View>
      </View>
      <DialogInput
        dialog={dialog}
        onDialogResolve={onDialogResolve}
        value={value}
        onChange={setValue}
        style={styles.input}
      />
      {/* The first button stands at the end of the row, where the thumb is. */}
      <View style={styles.buttons}>
        {buttons?.map((button) => (
          <NeutralButton
            key={button.key}
            text={button.text ?? ""}
            disabled={isWaitingForInput(dialog, button.key, value)}
            onPress={() => onDialogResolve(button.key ?? undefined, value ?? undefined)}
            style={[
              styles.button,
              { backgroundColor: button.backgroundColor ?? color.transparent },
            ]}
            textStyle={{ color: button.textColor ?? undefined }}
          />
        ))}
      </View>
    </DialogCard>
  );
}

/**
 * `row-reverse` puts the first button at the far end, and `wrap` gives buttons that don't fit
 * another line. `flex: 1` on the texts makes long words break beside the icon.
 */
const styles = StyleSheet.create({
  card: { padding: spacing.x3 },
  row: { flexDirection: "row", gap: spacing.x2 },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
  texts: { flex: 1 },
  title: font.titleMedium,
  belowTitle: { marginTop: spacing.x1_5 },
  message: { ...font.subheading, lineHeight: 22 },
  underlined: { textDecorationLine: "underline" },
  bold: font.subheadingMedium,
  input: { marginTop: spacing.x2 },
  buttons: {
    flexDirection: "row-reverse",
    flexWrap: "wrap",
    gap: spacing.x1_5,
    marginTop: spacing.x3,
  },
  button: { borderRadius: CORNER, boxShadow: "none" },
});
