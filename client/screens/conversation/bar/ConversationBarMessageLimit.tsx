/*
 * Shows a notice with the other member's first name and one button, which buys premium. The
 * purchase and the callback that follows it are joined in `useUnlocking`, whose result is spread
 * over the button as its props.
 */
import { Text, View } from "react-native";
import { ConversationController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import { PremiumButton } from "../../../ui/kit";
import { BarFrame } from "./BarFrame";
import { noticeStyles } from "./noticeStyles";
import { useUnlocking } from "./useUnlocking";

interface Props {
  readonly person: Person;
  readonly onBoughtPremium: () => Promise<void>;
}

/**
 * Stands in place of the field when the member has written as much as they may without an answer.
 */
export function ConversationBarMessageLimit({ person, onBoughtPremium }: Props) {
  const { get } = Translation;
  // The controller's method is handed over detached from its object, so it must not depend on
  // `this`.
  const buying = useUnlocking(ConversationController.buyPremiumRemoveMessageLimit, onBoughtPremium);
  return (
    <BarFrame>
      <View style={noticeStyles.notice}>
        <Text style={noticeStyles.text}>
          {get("messages.messagelimit_description", { firstName: person.firstName })}
        </Text>
        <View style={noticeStyles.buttons}>
          <PremiumButton text={get("messages.messagelimit_action_buy")} {...buying} />
        </View>
      </View>
    </BarFrame>
  );
}
