/*
 * Asks the member whether they want the ring of a sibling app around their picture, and shows how
 * it would look. The partner in `story.xSell` decides the colours and the words, the height of the
 * container decides the size of picture and ring. The words scroll in OfferWords, while the two
 * buttons stay below them. Either answer only calls back with the story: nothing is saved here.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { XSellDestination } from "../../../model/crossSells";
import type { User } from "../../../model/members";
import { NeutralButton, UserAvatar } from "../../../ui/kit";
import { AvatarRing } from "../../../ui/kit/AvatarRing";
import DefaultStyle from "../../../ui/theme";
import { OfferCard } from "./OfferCard";
import { OfferWords } from "./OfferWords";
import type { XSellProps } from "./XSellAdvert";

const { color, font, spacing } = DefaultStyle;

/**
 * The picture is half the container's height less 160, kept between these two sizes. A height of
 * 500 gives 90, one of 590 or more gives 135, and one of 416 or less gives 48.
 */
const AVATAR_SIZE = 135;
const LEAST_AVATAR_SIZE = 48;
/**
 * The ring grows and shrinks with the picture: 135 gets a ring of 195, and 90 one of 130.
 */
const RING_SHARE = 195 / 135;
const SIDE = 12;

/**
 * On small phones the picture makes room for the words: whoever says yes has to know what others
 * are told.
 */
const avatarSizeIn = (height: number) =>
  Math.max(LEAST_AVATAR_SIZE, Math.min(AVATAR_SIZE, height / 2 - 160));

/**
 * `main` fills the button for yes and `label` colours its text, `stripe` is the top edge of the
 * card, and `skip` fills the button for no.
 */
const QEL = { main: "#3EDBDB", stripe: "#3EDBDB", label: "#222", skip: "#F826A0" };
const ORNU = { main: "#FFE317", stripe: "#7E26FF", label: color.purpleBadge, skip: "#7F2AFE" };

/** The keys of the texts begin with these. Other partners have none. */
const TEXTS: { readonly [Partner in XSellDestination]?: string } = {
  DESTINATION_QEL: "explore.womconsent_qel",
  DESTINATION_ORNU: "explore.womconsent_ornu",
};

interface Props extends XSellProps {
  readonly user: User;
}

/**
 * Offers a member who has joined a sibling app its ring around their picture. A yes also tells
 * their matches of that app.
 */
export function WomConsentCard({ user, onPressContinue, onPressSkip, ...offer }: Props) {
  const { story } = offer;
  // Every partner but Qel gets the colours of Ornu, but words exist only for the two in TEXTS. For
  // another partner, the card consists of the picture and the buttons.
  const partner = Utils.toXSellEnum(story.xSell?.xSellPartner);
  const look = partner === "DESTINATION_QEL" ? QEL : ORNU;
  const texts = TEXTS[partner];
  // Without assets the ring is left out, but the room for it above the picture remains.
  const ring = story.xSell?.womConsentAssets;
  const size = avatarSizeIn(offer.containerSize.height);
  const ringSize = size * RING_SHARE;
  // How far the ring stands out on each side. A picture of 90 has a ring of 130, so this is 20:
  // the ring starts 20 above and 20 to the left of the picture. The words get the same padding at
  // the top, or the scroll view would cut the ring off.
  const around = (ringSize - size) / 2;
  return (
    <OfferCard {...offer} style={[styles.card, { borderTopColor: look.stripe }]}>
      <OfferWords style={[styles.words, { paddingTop: around }]}>
        <View>
          <UserAvatar
            user={user}
            avatarRing={null}
            imageStyle={{ width: size, height: size, borderRadius: size / 2 }}
          />
          {ring && (
            <AvatarRing
              avatarRing={ring}
              style={{ top: -around, left: -around, width: ringSize, height: ringSize }}
            />
          )}
        </View>
        {texts && (
          <>
            <Text style={[styles.title, Utils.isSmallDevice() && styles.closer]}>
              {Translation.get(`${texts}_title`, { user })}
            </Text>
            <Translation
              get={`${texts}_description`}
              assigns={{ user }}
              style={{ default: styles.text }}
            />
          </>
        )}
      </OfferWords>
      <NeutralButton
        text={Translation.get("explore.womconsent_cta")}
        onPress={() => onPressContinue(0, story)}
        style={[styles.button, styles.yes, { backgroundColor: look.main }]}
        textStyle={{ color: look.label }}
      />
      <NeutralButton
        text={Translation.get("explore.womconsent_skip", { user })}
        onPress={() => onPressSkip(story)}
        style={[styles.button, { backgroundColor: look.skip }]}
      />
    </OfferCard>
  );
}

/**
 * `closer` follows `title` in the list of styles, so on small devices its margin of 32 replaces
 * the 48.
 */
const styles = StyleSheet.create({
  card: { alignItems: "center", justifyContent: "center", borderTopWidth: 10 },
  words: { alignItems: "center", paddingHorizontal: SIDE },
  title: {
    ...font.titleBold,
    marginTop: 48,
    textAlign: "center",
    color: "#222",
  },
  closer: { marginTop: 32 },
  text: { ...font.subheading, marginTop: spacing.x1, textAlign: "center", color: "#222" },
  button: { alignSelf: "center", width: "85%", marginBottom: spacing.x1 },
  yes: { marginTop: spacing.x3 },
});
