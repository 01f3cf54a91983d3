import { isRefusedWith } from "../../api/refusals";
import { Session } from "../../api/Session";
import { DialogFactory, PopupFactory } from "../../controllers";
import { type HasGoneOn, notePress } from "../../core/notePress";
import { Translation } from "../../core/texts/Translation";
import type { ErrorCode } from "../../model/ErrorCode";
import { keepPageOpen } from "../../platform/keepPageOpen";
import { tellFailure } from "./tellFailure";

interface Answer {
  readonly success: boolean | null;
  /** Why a photo was not stored. Others may have been, so that `success` is true all the same. */
  readonly error?: unknown;
}

const REASONS: readonly (readonly [ErrorCode, string])[] = [
  ["ERROR_UPLOAD_ALREADYUPLOADED", "socialprofile.photo_error_alreadyuploaded"],
  ["ERROR_UPLOAD_PHOTOBLOCKED", "socialprofile.photo_error_blocked"],
  ["ERROR_UPLOAD_PROFILEPHOTOEXISTS", "socialprofile.photo_error_profilephotoexist"],
];

/**
 * Tells the member why a photo was not stored. If that opens a dialog, it waits for their answer.
 */
async function tellWhy(error: unknown, hasGoneOn: HasGoneOn): Promise<void> {
  if (isRefusedWith(error, "ERROR_UPLOAD_ALREADYUPLOADED") && !hasGoneOn()) {
    await DialogFactory.createFailedPhotoAlreadyUploadedDialog().show();
    return;
  }
  const [, reason] = REASONS.find(([code]) => isRefusedWith(error, code)) ?? [];
  if (reason) {
    PopupFactory.createToastPopup(Translation.get(reason)).show();
  } else {
    tellFailure(error);
  }
}

/**
 * Waits for an upload or import, and answers whether at least one photo was stored. If one was not,
 * the member is told why, wherever in the app they are by then, unless somebody else has signed in.
 */
export async function storePhotos(work: Promise<Answer | null>): Promise<boolean> {
  const session = Session.current;
  // The caller may now open a page that shows the progress: that doesn't count as having gone on.
  await Promise.resolve();
  const hasGoneOn = notePress();
  const tell = async (error: unknown) => session.isCurrent && (await tellWhy(error, hasGoneOn));
  try {
    const answer = await work.finally(keepPageOpen());
    const success = answer?.success === true;
    if (!success || answer.error) {
      await tell(answer?.error);
    }
    // False after a sign-out: what follows would happen in the account of
    // whoever has signed in since.
    return success && session.isCurrent;
  } catch (error) {
    console.error("Could not store a photo", error);
    await tell(error);
    return false;
  }
}
