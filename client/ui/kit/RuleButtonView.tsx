import type { ComponentType } from "react";
import { Translation } from "../../core/texts/Translation";
import type { RuleButton } from "../../model/rules";
import { PremiumButtonWithIcon } from "./PremiumButtonWithIcon";
import { CreditsButton } from "./styledButtons";
import { TransparentButton } from "./TransparentButton";

type Look = ComponentType<{ readonly text: string; readonly onPress: () => void }>;

const LOOKS = new Map<string | null, Look>([
  ["unlimited", PremiumButtonWithIcon],
  ["default", TransparentButton],
  ["credits", CreditsButton],
]);

interface Props {
  readonly ruleData: RuleButton;
  /** Fill the title's placeholders. */
  readonly translationParams: object;
  /** Called with the whole `ruleData` as JSON. */
  readonly onPress: (ruleButton: string) => void;
}

/** One button of a rule, in the look that its type names. */
export function RuleButtonView({ ruleData, translationParams, onPress }: Props) {
  const Look = LOOKS.get(ruleData.type);
  if (!Look) {
    throw new Error(`RuleButton: Unsupported type [${ruleData.type}]`);
  }
  return (
    <Look
      text={Translation.getRuleTranslation(ruleData.title, translationParams)}
      onPress={() => onPress(JSON.stringify(ruleData))}
    />
  );
}
