import type { Rule, RuleButton } from "../model/rules";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";

/** For screens that draw the buttons of a rule by themselves. */
export class RuleController {
  /** True when the member has done what the rule asks for. */
  static startRuleFlowWithButton(
    rule: Rule | null,
    button: RuleButton | undefined,
    userId?: number,
  ): Promise<RuleResult> {
    return RuleEngine.startRuleFlowWithButton(rule, button, userId);
  }
}
