import { escapeValues } from "../core/texts/markup";
import { Translation } from "../core/texts/Translation";
import type { GenericDialogRequestType } from "../model/dialogs";
import type { Picture } from "../ui/images/Picture";
import { DialogBuilder } from "./DialogBuilder";

/** Texts are given by their keys in the catalogues. */
interface ReadyDialog {
  readonly style?: number;
  readonly type?: GenericDialogRequestType;
  readonly icon?: Picture;
  readonly title?: string;
  readonly message?: string;
  /** Fill the title and the message. */
  readonly values?: object;
  /** A highlighted button for each answer, in this order. */
  readonly answers?: { readonly [key: string]: string };
  /** What the answer costs, told under its button. */
  readonly credits?: number;
  /** A button that answers nothing, as a dismissal does. */
  readonly cancel?: string;
  /** The cancel button looks like the answers. */
  readonly hasBrightCancel?: boolean;
}

/** A dialog with its texts in place. What few dialogs have is added to the builder. */
export function readyDialog(dialog: ReadyDialog): DialogBuilder {
  const { get } = Translation;
  const { style, type, icon, title, message, values = {}, answers = {}, credits } = dialog;
  const builder = new DialogBuilder(style, type);
  const price = credits === undefined ? null : get("shared.costs_credits", { credits });
  if (icon !== undefined) {
    builder.setIconFile(icon);
  }
  if (title) {
    builder.setTitle(get(title, { ...values }));
  }
  if (message) {
    // A message is read as markup: a first name must not bring a link or a style into it.
    builder.setMessage(get(message, escapeValues(values)));
  }
  for (const [key, text] of Object.entries(answers)) {
    builder.addHighlightButton(key, get(text), price);
  }
  if (dialog.cancel) {
    const { cancel, hasBrightCancel } = dialog;
    builder.addCancelButton(null, get(cancel), null, undefined, hasBrightCancel);
  }
  return builder;
}
