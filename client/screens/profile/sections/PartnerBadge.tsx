/*
 * Draws a pill with a coloured ring and a text that names the sibling service; a press runs the
 * invitation made for this member. The member's cross-sell frame decides which name and ring are
 * taken.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { XSellDestination } from "../../../model/crossSells";
import type { Person } from "../../../model/members";
import { linearGradient } from "../../../platform/gradient";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { usePartnerInvitation } from "../../common/usePartnerInvitation";

const { color, font, spacing } = DefaultStyle;

const HEIGHT = 24;
/**
 * The ring is the gradient of the outer box, seen only where the padding keeps the white body away
 * from the edge: 24 - 2 * 1.5 leaves a body 21 points high.
 */
const RING_WIDTH = 1.5;

const QEL = { name: "QEL", ring: linearGradient(["#e70f8a", "#01ffdb"], 110) };
const ORNU = { name: "Ornu", ring: linearGradient(["#fa5bb0", "#fb8382", "#fee215"], 50) };

/** Tells that another member is on a sibling service, too, and leads there. */
export function PartnerBadge({ user }: { readonly user: Person }) {
  const invite = usePartnerInvitation(user, "profile");
  const destination = Utils.toXSellEnum(user.xSellFrame?.id);
  // A choice of two: whatever isn't the tested destination gets the second name and ring.
  const { name, ring } = destination === XSellDestination.DESTINATION_QEL ? QEL : ORNU;
  return (
    <TouchableOpacity onPress={invite} style={[styles.ring, ring]}>
      <View style={styles.body}>
        <Text style={styles.text}>
          {Translation.get("socialprofile.profile_find_move", { xsellName: name })}
        </Text>
      </View>
    </TouchableOpacity>
  );
}

/**
 * The body's side padding is less by the ring's width, so the text begins `spacing.x1_5` from the
 * outer edge.
 */
const styles = StyleSheet.create({
  ring: { height: HEIGHT, padding: RING_WIDTH, borderRadius: HEIGHT / 2 },
  body: {
    flex: 1,
    justifyContent: "center",
    paddingHorizontal: spacing.x1_5 - RING_WIDTH,
    borderRadius: HEIGHT / 2,
    backgroundColor: color.white,
  },
  text: { ...font.captionMedium, color: color.body },
});
