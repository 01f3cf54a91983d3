import { Translation } from "../../core/texts/Translation";
import { PopupFactory } from "../../dialogs/PopupFactory";

/** Shows the text with the key `text` for a moment. */
export const tell = (text: string, values?: object) =>
  PopupFactory.createToastPopup(Translation.get(text, values)).show();
