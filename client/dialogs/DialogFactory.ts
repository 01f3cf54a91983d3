import { Translation } from "../core/texts/Translation";
import { accountDialogs } from "./accountDialogs";
import { conversationDialogs } from "./conversationDialogs";
import { creditProductDialogs } from "./creditProductDialogs";
import { DialogBuilder } from "./DialogBuilder";
import { liveDialogs } from "./liveDialogs";
import { partnerDialogs } from "./partnerDialogs";
import { permissionDialogs } from "./permissionDialogs";
import { photoDialogs } from "./photoDialogs";
import { purchaseDialogs } from "./purchaseDialogs";
import { textInputDialogs } from "./textInputDialogs";

/**
 * Every ready-made dialog. Its texts are looked up when it is made, and the caller shows it and
 * decides what an answer does: `const { action } = await DialogFactory.createX().show()`.
 */
export const DialogFactory = {
  ...accountDialogs,
  ...conversationDialogs,
  ...creditProductDialogs,
  ...liveDialogs,
  ...partnerDialogs,
  ...permissionDialogs,
  ...photoDialogs,
  ...purchaseDialogs,
  ...textInputDialogs,

  createGenericTextDialog: (title: string | null, message: string | null) =>
    new DialogBuilder()
      .setTitle(title)
      .setMessage(message)
      .addHighlightButton("ok", Translation.get("shared.all_ok")),
};
