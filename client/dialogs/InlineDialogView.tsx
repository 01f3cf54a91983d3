import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import type { GenericDialogRequest } from "../model/dialogs";
import { announce } from "../platform/screenReader";
import DefaultStyle from "../ui/theme";
import { DefaultDialogView } from "./DefaultDialogView";
import { textOfDialog } from "./textOfDialog";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly dialog: GenericDialogRequest;
  /** Gets the key of the pressed button. */
  readonly onDialogResolve: (answer: { readonly action: string | undefined }) => void;
}

/** A dialog over one page alone: the tabs stay free, and only the page takes it away. */
export function InlineDialogView({ dialog, onDialogResolve }: Props) {
  useEffect(() => announce(textOfDialog(dialog)), [dialog]);
  return (
    <View role="alert" style={styles.layer}>
      <DefaultDialogView
        dialog={dialog}
        onDialogResolve={async (action) => onDialogResolve({ action })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: mixin.color(color.black, 0.6),
  },
});
