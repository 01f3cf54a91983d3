import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import type { World } from "../world/World";

const ORNU_FIRST_DESIGN = 1190;
/** Of the people around, every so-manieth uses a sister app too. */
const SISTERS_EVERY = 3;

/** The client knows the sister apps by these numbers. */
const numbers = { qel: 1, ornu: 2, yvra: 3 };

const addressOf = (world: World, app: keyof typeof numbers) =>
  `${world.addresses.origin}/xsell?partner=${numbers[app]}`;

/** The ring around the picture of a member who also uses the app. */
export const ringAssets = (world: World, app: "qel" | "ornu") => ({
  staticImage: world.pictures.url(`ring-${app}.png`),
});

/** Only who meets the sister apps sees rings on others. */
export function frameRecord(world: World, me: Account, other: Member): Records.XSellFrame | null {
  if (!me.meetsSisterApps || other.isHelpdesk || other.id % SISTERS_EVERY !== 0) {
    return null;
  }
  const app = other.id % 2 === 0 ? "qel" : "ornu";
  return {
    enabled: true,
    id: numbers[app],
    name: app,
    assets: ringAssets(world, app),
    url: addressOf(world, app),
  };
}

/** Cards that lead to the sister apps; the client shows them after a few people were skipped. */
export function sisterAppRecords(world: World): Records.Story[] {
  const card = (name: keyof typeof numbers, xSell: Records.XSell = {}): Records.Story => ({
    identifier: `app-${name}`,
    name,
    relation: [],
    rules: [],
    xSell: { xSellPartner: numbers[name], ...xSell, xSellUrl: addressOf(world, name) },
  });
  return [
    card("qel"),
    { ...card("ornu", { xSellDesignVariation: ORNU_FIRST_DESIGN }), ornuXsell: { gameIndex: 1 } },
    card("yvra"),
  ];
}
