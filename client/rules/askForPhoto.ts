/*
 * Explains to the member that a profile photo is needed, sends them to the upload page and checks
 * whether they have one afterwards. The product id only chooses the wording of the dialog, and a
 * dismissed dialog ends the flow before any page opens. The result comes from `PhotoModule`, not
 * from what the upload page hands back.
 */
import { PhotoModule } from "../api/PhotoModule";
import { Session } from "../api/Session";
import { EventHandler } from "../core/EventHandler";
import { Path } from "../core/Path";
import { ProductId } from "../core/ProductId";
import type { DialogBuilder } from "../dialogs/DialogBuilder";
import { DialogFactory } from "../dialogs/DialogFactory";
import { answerTo } from "./answerTo";

function dialogFor(productId: number | null | undefined): DialogBuilder {
  switch (productId) {
    case ProductId.SPOTLIGHT:
      return DialogFactory.createSpotlightNoAvatarDialog();
    case ProductId.BOOST:
      return DialogFactory.createBoostNoAvatarDialog();
    case ProductId.PICKME:
      return DialogFactory.createPickMeNoAvatarDialog();
    case ProductId.FIRSTINSEARCH:
      return DialogFactory.createFirstInSearchNoAvatarDialog();
    case ProductId.MESSAGEBOMB:
      return DialogFactory.createMessageBombNoAvatarDialog();
    default:
      return DialogFactory.createGenericNoAvatarDialog();
  }
}

/**
 * Settles only when the upload page calls `onResult`. The value it passes is ignored, so a member
 * who backs out takes the same path as one who uploads.
 */
const openUpload = () =>
  new Promise<unknown>((resolve) => {
    const params = { photoType: "PROFILE", uploadInBackground: false, onResult: resolve };
    EventHandler.emit("APPLICATION_NAVIGATE", { url: Path.PATH_UPLOAD, params });
  });

/** Tells why a profile photo is needed, and leads to the upload. True if there is one then. */
export async function askForPhoto(productId?: number | null): Promise<boolean> {
  if (!(await answerTo(dialogFor(productId)))) {
    return false;
  }
  return Session.during(async () => {
    await openUpload();
    return PhotoModule.hasAvatar();
  });
}
