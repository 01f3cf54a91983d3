/*
 * Lays a veil with a card over a list, filled from the rule that keeps the list closed. The rule
 * data is turned into a title, a message and buttons, each of which is left out when missing. A
 * button starts its rule flow through the controller, and what comes of it goes to `onResult`,
 * where the owner of the list decides what to load anew.
 */
import { useMemo } from "react";
import { Image, ScrollView, StyleSheet, View } from "react-native";
import { DialogEnforcer, RuleController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { type RuleData, RuleDefinition } from "../../../model/rules";
import type { Picture } from "../../../ui/images/Picture";
import { GenericRuleDialogButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly ruleData: RuleData;
  readonly picture: Picture;
  /** Called with what a button has led to; true when the member has paid. */
  readonly onResult: (result: unknown) => void;
}

/**
 * Turns rule data into what the card shows. A missing definition is replaced by a blank one, so
 * the builder always has something to read.
 */
function contentOf({ ruleDefinition, person }: RuleData) {
  const definition = ruleDefinition ?? new RuleDefinition();
  try {
    return DialogEnforcer.getBuilder(definition, person).model;
  } catch (error) {
    // This runs while the overlay is being drawn, so an error let through here would break the
    // drawing of the screen. It is logged, and a simpler card is built instead.
    console.error("Could not read a rule that covers a list", error);
    // Without its buttons the overlay still shows its text. It covers only the list, so that the
    // member can go elsewhere.
    const options = Object.assign(definition.options?.clone() ?? {}, { buttons: null });
    // `Object.assign` writes into its first argument, hence the clones: the rule data belongs to
    // the gate and must keep its buttons.
    return DialogEnforcer.getBuilder(Object.assign(definition.clone(), { options })).model;
  }
}

/** Covers a list that the member may not read yet, and tells what opens it. */
export function ViewsOverlay({ ruleData, picture, onResult }: Props) {
  // Built anew only for another `ruleData` object. Changing the same object in place would leave
  // the old card standing.
  const { title, message, buttons } = useMemo(() => contentOf(ruleData), [ruleData]);
  return (
    <View style={styles.veil}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Image source={picture} style={styles.picture} />
          {title && (
            <View accessibilityRole="header">
              <Translation
                process={title.text}
                style={{ default: styles.title, b: styles.bold, bold: styles.bold }}
              />
            </View>
          )}
          {message && (
            <Translation
              process={message.text}
              style={{ default: styles.message, b: styles.bold, bold: styles.bold }}
            />
          )}
          {buttons && (
            <View style={styles.buttons}>
              {buttons.map((button) => (
                <GenericRuleDialogButton
                  key={button.key}
                  buttonData={button}
                  ruleData={ruleData}
                  startFlow={RuleController.startRuleFlowWithButton}
                  onResult={onResult}
                />
              ))}
            </View>
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The veil fills its parent, so it covers the list and nothing outside it. `flexGrow` lets the
 * content fill the height, which centres a short card, while a long one can still scroll.
 */
const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.4) },
  content: { flexGrow: 1, justifyContent: "center", padding: spacing.x3 },
  card: {
    gap: spacing.x2,
    padding: spacing.x3,
    borderRadius: 16,
    backgroundColor: color.white,
    boxShadow: `0px 4px 12px ${mixin.color(color.black, 0.3)}`,
  },
  picture: { alignSelf: "center" },
  title: { ...font.titleMedium, color: color.body, textAlign: "center" },
  message: { ...font.body, color: color.grey, textAlign: "center" },
  bold: mixin.fontWeight("700"),
  buttons: { gap: 12, marginTop: spacing.x1 },
});
