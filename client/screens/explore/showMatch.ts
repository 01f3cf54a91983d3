import { ConversationDraft, NO_DRAFT } from "../../api/cache/ConversationDraft";
import { DialogFactory } from "../../controllers";
import { GoneOnError } from "../../core/notePress";
import type { Story } from "../../model/stories";
import { reasonOf } from "../common/tellFailure";
import { genderOf } from "./personOf";

/**
 * True once the message is sent, false when its writer may not send it and has been told why.
 * `source` names the dialog.
 */
type Send = (message: string, source: string) => Promise<boolean>;

/**
 * Tells of a match in a dialog, as soon as the member is free for it, and sends what they write
 * there. If the message can't be sent, the dialog opens again with it and with the reason.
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
  // If the app ends, the dialog doesn't come again, but the words stand in the conversation.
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
      // There is no reason to tell if nothing has failed: the member had just gone on to something
      // else.
      dialog.setMessage(error instanceof GoneOnError ? invitation : reasonOf(error));
    }
  }
}
