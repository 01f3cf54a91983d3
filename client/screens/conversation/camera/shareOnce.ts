import { ConversationController } from "../../../controllers";
import { optionsOf } from "../../../model/noticeOptions";
import { ServerClock } from "../../../model/ServerClock";
import type { Capture } from "../../common/camera/CameraCapturePresenter";
import { isOwn } from "../messageList";

/** The server tells its time in whole seconds. */
const SECOND_MS = 1000;

async function hasArrived(threadId: number, kind: Capture["kind"], since: number) {
  try {
    const conversation = await ConversationController.getConversation(threadId, undefined, true);
    return (conversation?.messages ?? []).some(
      (message) =>
        isOwn(message) &&
        optionsOf(message).type === kind &&
        Number(message.date) * SECOND_MS > since - SECOND_MS,
    );
  } catch {
    return false;
  }
}

let begun = 0;
let underWay = 0;

/**
 * Sends a photo or a video into a conversation, and answers whether it was taken. After a failure it
 * looks for it there: only the answer may have been lost, and the member would send it again. Not when
 * others were on their way meanwhile: one of them would be taken for it, and it would be lost.
 */
export async function shareOnce(
  threadId: number,
  kind: Capture["kind"],
  share: () => Promise<boolean>,
): Promise<boolean> {
  const startedAt = ServerClock.now();
  const wasAlone = underWay === 0;
  const number = ++begun;
  underWay++;
  try {
    return await share();
  } catch (error) {
    const isAlone = wasAlone && number === begun;
    if (isAlone && startedAt !== null && (await hasArrived(threadId, kind, startedAt))) {
      return true;
    }
    throw error;
  } finally {
    underWay--;
  }
}
