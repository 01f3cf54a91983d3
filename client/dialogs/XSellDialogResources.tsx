/*
 * Supplies the pieces that dialogs about sibling apps are made of. Some methods return finished
 * elements, such as texts, a list of perks or a ring. Others return a component, which gets the
 * dialog's props when it is mounted. Those that take a destination look up its partner once, at
 * the call, and the returned component keeps it.
 */
import type { ComponentType, ReactElement } from "react";
import { Image, StyleSheet, type TextStyle, View } from "react-native";
import { isRtlText } from "../core/texts/isolate";
import { Translation } from "../core/texts/Translation";
import type { XSellDestination } from "../model/crossSells";
import type { DialogContentProps } from "../model/DialogContentProps";
import { MigrationResources } from "../ui/images/MigrationResources";
import { AvatarRing, type RingAssets } from "../ui/kit/AvatarRing";
import DefaultStyle from "../ui/theme";
import { currentTheme } from "../ui/theme/currentTheme";
import {
  FeedbackContent,
  InvitationContent,
  SunsetContent,
  SunsetCountdownContent,
  SunsetRetryContent,
} from "./partnerContents";
import { partnerAt } from "./partners";

/**
 * A component and not an element, because the dialog and its `onDialogResolve` are known only when
 * it is mounted.
 */
type Content = ComponentType<DialogContentProps>;

const { font, spacing } = DefaultStyle;

const ICON_SIZE = 96;
const RING_SIZE = 108;
/**
 * (96 - 108) / 2 = -6: the ring reaches 6 beyond the picture on each side and so stays centred on
 * it.
 */
const RING_OFFSET = (ICON_SIZE - RING_SIZE) / 2;
const TICK_SIZE = 20;

/** The sign belongs to the price: it is no placeholder. */
const TRIAL_PRICE = "$1";

interface WordsProps {
  /** The key of the text. */
  readonly get: string;
  /**
   * The values for the placeholders in the text.
   */
  readonly assigns?: object;
  readonly style?: TextStyle;
}

/** A text in the colours of the present theme. */
function Words({ get, assigns, style }: WordsProps) {
  // The colour is read at each render. In `styles`, which is built once, it would stay that of the
  // first theme. The caller's `style` comes last in the list and therefore wins.
  const { color } = currentTheme.get();
  const look = {
    default: [styles.text, { color: color.secondaryText }, style],
    b: font.bodyMedium,
  };
  return <Translation get={get} assigns={assigns} style={look} />;
}

/** What dialogs about sibling apps hold below their message, and around the member's picture. */
export const XSellDialogResources = {
  // The perks are numbered, and the number is part of the key: perk 3 shows `migration.perk3`.
  // Each gets the gender and the price, whether its text uses them or not.
  renderQelDialog: (gender: string | null): ReactElement => (
    <View style={styles.block}>
      <Words get="migration.vandu_joins_qel_intro" />
      {[1, 2, 3, 4, 5].map((perk) => {
        // One object serves the test of the direction and the drawing, so that both deal with the
        // same text.
        const text = { get: `migration.perk${perk}`, assigns: { gender, amount: TRIAL_PRICE } };
        // The direction is judged by the finished text of each perk. In a right-to-left one the
        // row is reversed, which puts the tick where reading begins.
        const isRtl = isRtlText(Translation.get(text.get, text.assigns));
        return (
          <View key={perk} style={[styles.perk, isRtl && styles.rtlPerk]}>
            <Image source={MigrationResources.images.checkMark()} style={styles.tick} />
            <View style={styles.perkText}>
              <Words {...text} />
            </View>
          </View>
        );
      })}
    </View>
  ),

  // Takes the key of a text, not the text itself.
  renderText: (key: string): ReactElement => (
    <View style={styles.block}>
      <Words get={key} style={styles.centred} />
    </View>
  ),

  // Names the object rather than `this`, so it also works when the method is handed on by itself.
  renderQelActivationDialog: (): ReactElement =>
    XSellDialogResources.renderText("migration.activate_qel_terms"),

  renderAutoRenewCancelledDialog: (): ReactElement => (
    <View style={[styles.block, styles.inset]}>
      <Words get="paywall.subscription_renew_disabled_more" style={styles.centred} />
    </View>
  ),

  // Has a gap only above, unlike the other blocks, as it is added below a message.
  renderQelLiveAnnouncement: (gender: string | null): ReactElement => (
    <View style={styles.addendum}>
      <Words get="liveme.goodbye_addendum" assigns={{ gender }} style={styles.centred} />
    </View>
  ),

  // The layer covers the whole picture. Without `pointerEvents="none"` it would catch the taps
  // meant for what lies beneath.
  renderIconRing: (avatarRing: RingAssets): ReactElement => (
    <View pointerEvents="none" style={styles.ringLayer}>
      <AvatarRing avatarRing={avatarRing} style={styles.ring} />
    </View>
  ),

  // Each call creates a new component type, and so do the similar methods below. React mounts a
  // new type afresh and drops the state inside, so call this once per dialog and not during a
  // render.
  renderXsellFeedbackDialog(destination: XSellDestination): Content {
    const partner = partnerAt(destination);
    return (props) => <FeedbackContent {...props} partner={partner} />;
  },

  // The text is the same for all partners, while `renderIconRingDialog` has one for each.
  renderXsellFeedbackDialogRetry(destination: XSellDestination): Content {
    const partner = partnerAt(destination);
    const text = "migration.feedback_xsell_2_cta_ok";
    return (props) => <InvitationContent {...props} partner={partner} text={text} />;
  },

  renderIconRingDialog(destination: XSellDestination): Content {
    const partner = partnerAt(destination);
    // The partner's key ends the name of the text, so a new partner needs its own text under
    // `migration.avatar_dialog_cta_`.
    const text = `migration.avatar_dialog_cta_${partner.key}`;
    return (props) => <InvitationContent {...props} partner={partner} text={text} />;
  },

  // Needs no partner, so it returns the same component each time, and repeated calls cause no new
  // mount.
  renderSunsetDialog: (): Content => SunsetContent,

  // The gender is fixed at the call too, as the props of a dialog don't bring it.
  renderSunsetDialogRetry(destination: XSellDestination, gender: string | null): Content {
    const partner = partnerAt(destination);
    return (props) => <SunsetRetryContent {...props} partner={partner} gender={gender} />;
  },

  renderSunsetCountdownDialog(destination: XSellDestination): Content {
    const partner = partnerAt(destination);
    return (props) => <SunsetCountdownContent {...props} partner={partner} />;
  },
};

/**
 * `ringLayer` fills its parent, and `ring` is placed in it with the negative offset. `perkText`
 * takes the rest of the row, so that long perks break beside the tick.
 */
const styles = StyleSheet.create({
  block: { gap: spacing.x0_5, marginVertical: spacing.x1_5 },
  inset: { marginHorizontal: spacing.x1_5 },
  perk: { flexDirection: "row", gap: 10, marginTop: spacing.x0_5 },
  rtlPerk: { flexDirection: "row-reverse" },
  tick: { width: TICK_SIZE, height: TICK_SIZE },
  perkText: { flex: 1 },
  text: { ...font.body, lineHeight: 20 },
  centred: { textAlign: "center" },
  addendum: { marginTop: spacing.x2_5 },
  ringLayer: StyleSheet.absoluteFill,
  ring: { top: RING_OFFSET, left: RING_OFFSET, width: RING_SIZE, height: RING_SIZE },
});
