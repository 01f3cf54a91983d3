import type { StyleProp, ViewStyle } from "react-native";
import type { GenericDialogRequestButton } from "../../model/dialogs";
import type { Rule, RuleButton, RuleData } from "../../model/rules";
import { Button } from "./Button";

const BORDER_WIDTH = 1.2;

interface Props {
  /** Its key is the place of the rule's button among those of the rule's definition. */
  readonly buttonData: GenericDialogRequestButton;
  readonly ruleData: RuleData;
  readonly style?: StyleProp<ViewStyle>;
  /** What a press starts: `RuleController.startRuleFlowWithButton`. */
  readonly startFlow: (
    rule: Rule | null,
    button: RuleButton | undefined,
    userId: number | undefined,
  ) => Promise<unknown>;
  /** Not told when the flow fails. */
  readonly onResult?: (result: unknown) => void;
}

/** A button of a rule that a screen draws over its own content. */
export function GenericRuleDialogButton(props: Props) {
  const { buttonData, ruleData, style, startFlow, onResult } = props;
  const { text, textColor, backgroundColor, borderColor } = buttonData;
  const start = async () => {
    const { rule, ruleDefinition, person } = ruleData;
    const button = ruleDefinition?.options?.buttons?.[Number(buttonData.key)];
    onResult?.(await startFlow(rule, button, person?.userid ?? undefined));
  };
  return (
    <Button
      text={text ?? ""}
      onPress={start}
      style={[
        style,
        backgroundColor ? { backgroundColor } : null,
        borderColor ? { borderColor, borderWidth: BORDER_WIDTH } : null,
      ]}
      textStyle={textColor ? { color: textColor } : null}
    />
  );
}
