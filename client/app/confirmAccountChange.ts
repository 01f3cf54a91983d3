import { ApplicationController } from "../controllers/ApplicationController";
import { type IncomingLink, withoutKeys } from "../controllers/readLink";
import { signOut } from "../controllers/signOut";
import { Translation } from "../core/texts/Translation";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import { tellFailure } from "../screens/common/tellFailure";

let isSigningOut = false;

/** Whether a link is just replacing one member by another: the log-in must not show in between. */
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

/**
 * Signs out as the menu does. Otherwise the phone would go on receiving the last member's messages.
 */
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
 * Any web page can open a link that holds the keys of another account. Such a link replaces the
 * member only if they agree to sign out, and the sign-out works. Otherwise it is followed without
 * its keys.
 */
export async function confirmAccountChange(link: IncomingLink): Promise<IncomingLink> {
  if (!link.keys || !(await ApplicationController.hasLoginToken())) {
    return link;
  }
  if ((await askToSignOut()) && (await tryToSignOut())) {
    return link;
  }
  const { webUrl } = link.params;
  return { ...link, keys: null, params: webUrl ? { webUrl: withoutKeys(webUrl) } : {} };
}
