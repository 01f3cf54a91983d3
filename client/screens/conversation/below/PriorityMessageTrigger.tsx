/*
 * Draws an offer with an icon, a sentence that names the person, and a button with its price where
 * that is known. The price is looked up among the products by name. A press runs onHighlight
 * through useOneChoice, whose isBusy marks the button as busy and adds a spinner next to its
 * words.
 */
import { memo } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { Product } from "../../../model/products";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { useOneChoice } from "../../common/useOneChoice";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Side of the square behind the icon. Half of it, 20, is the corner radius, which makes the square
 * a circle.
 */
const ICON = 40;

interface Props {
  readonly person: Person;
  readonly onHighlight: () => Promise<void>;
  /**
   * Null as long as no products are known; the button then stands without a price.
   */
  readonly products: readonly Product[] | null;
}

/** Offers to highlight a message that has no answer yet. */
export const PriorityMessageTrigger = memo(function PriorityMessageTrigger(props: Props) {
  const { person, onHighlight, products } = props;
  const { get } = Translation;
  const { isBusy, once } = useOneChoice();
  // Undefined if there are no products or none has this name. The check below is against null and
  // not for truth, so a cost of 0 would still be shown.
  const cost = products?.find(({ name }) => name === "premium_message")?.credits;
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <View style={styles.disc}>
          <Image source={MessagesResources.images.priority()} style={styles.icon} />
        </View>
        <Text style={styles.description}>
          {get("messages.trigger_priority_description", { firstName: person.firstName })}
        </Text>
      </View>
      <TouchableOpacity aria-busy={isBusy} onPress={once(onHighlight)} style={styles.action}>
        <Text style={styles.actionText}>{get("messages.trigger_priority_action")}</Text>
        {cost != null && (
          <Text style={styles.cost}>{`(${get("messages.trigger_priority_cost", { cost })})`}</Text>
        )}
        {isBusy && <ActivityIndicator size="small" color={color.orange} style={styles.spinner} />}
      </TouchableOpacity>
    </View>
  );
});

/**
 * Declared after the component that uses it, which works because the styles are read only when the
 * component is drawn, after the whole module has run. In the description, flex 1 with minWidth 0
 * lets long text wrap beside the icon instead of pushing the row wider.
 */
const styles = StyleSheet.create({
  block: { marginHorizontal: spacing.x2, marginBottom: spacing.x1 },
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x2 },
  disc: {
    width: ICON,
    height: ICON,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: ICON / 2,
    backgroundColor: "#FEE1CC",
  },
  icon: { tintColor: color.orange },
  description: { ...font.body, flex: 1, minWidth: 0, color: mixin.color(color.black, 0.54) },
  action: { alignSelf: "center", alignItems: "center", marginTop: 10 },
  actionText: { ...font.body, color: color.orange },
  /** Absolute, so that the words stay where they are. */
  spinner: { position: "absolute", start: "100%", top: 0, marginStart: spacing.x1 },
  cost: { ...font.caption, color: mixin.color(color.black, 0.38) },
});
