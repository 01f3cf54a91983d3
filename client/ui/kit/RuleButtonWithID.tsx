/*
 * Picks the button component that fits the type of a rule's button, gives it the translated title,
 * and on a press hands the owner the rule's id with the same `ruleData` object.
 */
import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { RuleButton } from "../../model/rules";
import { CreditsButton, PremiumButton } from "./styledButtons";
import { TransparentButton } from "./TransparentButton";

interface Props {
  readonly ruleId: string;
  readonly ruleData: RuleButton;
  /** Fill the title's placeholders. */
  readonly translationParams: object;
  readonly onPress: (ruleId: string, ruleButton: RuleButton) => void;
  readonly buttonStyle?: StyleProp<ViewStyle>;
}

/** One button of a rule. A press also tells the id of the rule. */
export function RuleButtonWithID(props: Props): ReactNode {
  const { ruleId, ruleData, translationParams, onPress, buttonStyle } = props;
  const button = {
    text: Translation.getRuleTranslation(ruleData.title, translationParams),
    onPress: () => onPress(ruleId, ruleData),
  };
  // The owner's style can't be part of `button`, because `TransparentButton` takes it as `style`
  // and the other two as `buttonStyle`.
  switch (ruleData.type) {
    case "unlimited":
    case "highlight":
      return <PremiumButton {...button} buttonStyle={buttonStyle} />;
    case "default":
      return <TransparentButton {...button} style={buttonStyle} />;
    case "credits":
      return <CreditsButton {...button} buttonStyle={buttonStyle} />;
    default:
      // Thrown while drawing, so a rule with a new type fails here until it gets a case of its
      // own.
      throw new Error(`RuleButtonWithID: Unsupported type [${ruleData.type}]`);
  }
}
