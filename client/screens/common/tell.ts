import { Translation } from "../../core/texts/Translation";
import { PopupFactory } from "../../dialogs/PopupFactory";

/** Says something in passing. */
export const tell = (text: string, values?: object) =>
  PopupFactory.createToastPopup(Translation.get(text, values)).show();
