import { ConversationDraft, NO_DRAFT } from "../../api/cache/ConversationDraft";
import { DialogFactory } from "../../controllers";
import { GoneOnError } from "../../core/notePress";
import type { Story } from "../../model/stories";
import { reasonOf } from "../common/tellFailure";
import { genderOf } from "./personOf";

/** True once the message is sent, false when its writer may not and knows why. `source` names the dialog. */
type Send = (message: string, source: string) => Promise<boolean>;

/**
 * Tells of a match as soon as the member is free for it, and sends what they write at once. What doesn't get
 * there stands in the dialog again, with the reason.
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
  const invitation = dialog.model.message?.text ?? null;
  for (;;) {
    await untilFree();
    const { action, input } = await dialog.show();
    if (action !== "message" || typeof input !== "string" || !input) {
      return;
    }
    try {
      if (await send(input, source)) {
        draft.value = NO_DRAFT;
        return;
      }
      dialog.setMessage(invitation);
    } catch (error) {
      console.error("Could not write to a match", error);
      // They have left before a question could be put, and find everything as it was.
      dialog.setMessage(error instanceof GoneOnError ? invitation : reasonOf(error));
    }
  }
}
