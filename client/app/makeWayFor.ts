import { ApplicationController } from "../controllers/ApplicationController";
import { type IncomingLink, withoutKeys } from "../controllers/readLink";
import { signOut } from "../controllers/signOut";
import { Translation } from "../core/texts/Translation";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import { tellFailure } from "../screens/common/tellFailure";

let isSigningOut = false;

/** The log-in would show for a moment before the next member is in. */
export const isChangingAccount = (): boolean => isSigningOut;

async function askToSignOut(): Promise<boolean> {
  const text = Translation.get("settings.sign_out");
  const { action } = await new DialogBuilder()
    .setTitle(text)
    .addHighlightButton("ok", text)
    .addCancelButton(null, Translation.get("shared.all_cancel"))
    .show();
  return action === "ok";
}

/** As the menu does, or the phone would go on getting the last member's messages. */
async function tryToSignOut(): Promise<boolean> {
  isSigningOut = true;
  try {
    await signOut();
    return true;
  } catch (error) {
    console.error("Could not sign out for a link", error);
    tellFailure(error);
    return false;
  } finally {
    isSigningOut = false;
  }
}

/**
 * Any page can open a link of ours. One that would take the member out of their account is followed
 * without its keys, unless the member agrees to sign out, and that has worked.
 */
export async function makeWayFor(link: IncomingLink): Promise<IncomingLink> {
  if (!link.keys || !(await ApplicationController.hasLoginToken())) {
    return link;
  }
  if ((await askToSignOut()) && (await tryToSignOut())) {
    return link;
  }
  const { webUrl } = link.params;
  return { ...link, keys: null, params: webUrl ? { webUrl: withoutKeys(webUrl) } : {} };
}
