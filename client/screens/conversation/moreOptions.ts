import { Translation } from "../../core/texts/Translation";
import type { Conversation } from "../../model/conversations";
import { MessagesResources } from "../../ui/images/MessagesResources";
import type { MenuEntry } from "../common/CornerMenu";
import type { MoreOption } from "./ConversationPresenter";

const { images } = MessagesResources;

const OPTIONS: readonly MoreOption[] = ["profile", "archive", "delete", "block", "report"];

/**
 * The entries of the menu. Only a conversation that is known to be in the inbox can be archived.
 */
export function moreOptions(
  { isArchived }: Conversation,
  onPress: (option: MoreOption) => unknown,
): MenuEntry[] {
  return OPTIONS.filter((name) => name !== "archive" || isArchived === false).map((name) => ({
    text: Translation.get(`messages.conversation_moreoption_${name}`),
    icon: images[name](),
    run: () => onPress(name),
    closesPage: name === "block",
  }));
}
