import { LogModule } from "../../api/LogModule";
import { DialogFactory, SocialProfileController } from "../../controllers";
import { openOutside } from "../../core/openOutside";
import { Utils } from "../../core/Utils";
import type { Person } from "../../model/members";
import { answerTo } from "../../rules/answerTo";

/**
 * The statistics' numbers for the places where members wear rings and badges of sibling services.
 */
const CAMPAIGNS = { contactWall: 7, inbox: 7, profile: 8 };

export type InvitingPlace = keyof typeof CAMPAIGNS;

/**
 * Called when the member presses the ring or badge of a sibling service that another member wears.
 * Invites them to that service, and answers whether they have gone there.
 */
export async function inviteToPartner(person: Person, place: InvitingPlace): Promise<boolean> {
  const { userid, xSellFrame } = person;
  if (!xSellFrame?.enabled) {
    return false;
  }
  const { id, url, assets } = xSellFrame;
  const campaign = CAMPAIGNS[place];
  const self = await SocialProfileController.getSelf();
  // Nobody waits for the server's statistics, and nobody misses them.
  LogModule.logWomSeen(self?.userid ?? 0, userid ?? 0, id ?? 0, campaign).catch(() => {});
  const partner = Utils.toXSellEnum(id);
  const dialog = DialogFactory.createXsellAvatarDialog(person, partner, assets ?? {});
  return (await answerTo(dialog)) === "ok" && openOutside(`${url}&campaign=${campaign}`);
}
