import type * as Records from "../records";
import type { Account, Member, SisterCard } from "../world/members";
import type { World } from "../world/World";

/** The client draws this advert for Ornu in its own way, all others alike. */
const ORNU_FIRST_DESIGN = 1190;
const ORNU_SHORT_DESIGN = 1191;
/** Every third member uses a sister app, too. */
const SISTERS_EVERY = 3;

/** The client knows the sister apps by these numbers. */
const numbers = { qel: 1, ornu: 2, yvra: 3 };
const apps = ["qel", "ornu", "yvra"] as const;
type SisterApp = (typeof apps)[number];

const addressOf = (world: World, app: SisterApp) =>
  `${world.addresses.origin}/xsell?partner=${numbers[app]}`;

/** The ring around the picture of a member who also uses the app. */
export const ringAssets = (world: World, app: SisterApp) => ({
  staticImage: world.pictures.url(`ring-${app}.png`),
  rgb: world.pictures.url(`ring-${app}-rgb.mp4`),
  alpha: world.pictures.url(`ring-${app}-alpha.mp4`),
});

/** The sister app that a member of the community uses; null = none. */
export const sisterAppOf = ({ id, isHelpdesk }: Member): SisterApp | null =>
  isHelpdesk || id % SISTERS_EVERY !== 0
    ? null
    : (apps[(id / SISTERS_EVERY) % apps.length] as SisterApp);

/** The ring on another member. Only those accounts see rings that meet the sister apps. */
export function frameRecord(world: World, me: Account, other: Member): Records.XSellFrame | null {
  const app = me.meetsSisterApps ? sisterAppOf(other) : null;
  return (
    app && {
      enabled: true,
      id: numbers[app],
      name: app,
      assets: ringAssets(world, app),
      url: addressOf(world, app),
    }
  );
}

const ornuAdvert = (design: number): Partial<Records.Story> => ({
  xSell: { xSellDesignVariation: design },
  ornuXsell: { gameIndex: 1 },
});

/** The facts of a card that differ from those of the other cards. */
function cardOf(world: World, card: SisterCard, app: SisterApp): Partial<Records.Story> {
  switch (card) {
    case "ornu":
      return ornuAdvert(ORNU_FIRST_DESIGN);
    case "ornu-short":
      return ornuAdvert(ORNU_SHORT_DESIGN);
    case "qel-countdown":
    case "ornu-countdown":
      return { xSell: { showCountdownCard: true } };
    case "qel-consent":
    case "ornu-consent":
      return { xSell: { womConsentCard: true, womConsentAssets: ringAssets(world, app) } };
    default:
      return {};
  }
}

/** A card of a sister app; the client says when it comes between the people. */
export function sisterCardRecord(
  world: World,
  card: SisterCard,
  identifier: string,
): Records.Story {
  const app = apps.find((each) => card.startsWith(each)) as SisterApp;
  const { xSell, ...more } = cardOf(world, card, app);
  return {
    identifier,
    name: app,
    relation: [],
    rules: [],
    ...more,
    xSell: { xSellPartner: numbers[app], ...xSell, xSellUrl: addressOf(world, app) },
  };
}
