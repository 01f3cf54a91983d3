import { ConversationDraft, NO_DRAFT } from "../../api/cache/ConversationDraft";
import { DialogFactory, PopupFactory } from "../../controllers";
import { Translation } from "../../core/Translation";
import type { Story } from "../../model/stories";
import { genderOf } from "./personOf";

/** True once the message is sent; `source` names the dialog. */
type Send = (message: string, source: string) => Promise<boolean>;

/**
 * Tells of a match as soon as the member is free for it, and sends what they write at once. What doesn't get
 * there isn't lost.
 */
export async function showMatch(
  story: Story,
  untilFree: () => Promise<void>,
  send: Send,
): Promise<void> {
  const { name, avatarUrl, virirEriva, userId } = story;
  const dialog = virirEriva
    ? DialogFactory.createVirirErivaDialog(name, genderOf(story), avatarUrl)
    : DialogFactory.createMatchDialog(name, genderOf(story), avatarUrl);
  const source = virirEriva ? "virirerivaDialog" : "matchDialog";
  // The dialog doesn't come again when the app ends: then the words stand in the conversation.
  const draft = new ConversationDraft(userId ?? 0);
  dialog.onWrite((message) => {
    draft.value = { message, source };
  }, draft.value.message);
  for (;;) {
    await untilFree();
    const { action, input } = await dialog.show();
    if (action !== "message" || typeof input !== "string" || !input) {
      return;
    }
    if (await send(input, source)) {
      draft.value = NO_DRAFT;
      return;
    }
    PopupFactory.createToastPopup(Translation.get("paywall.dialog_error_title")).show();
  }
}
