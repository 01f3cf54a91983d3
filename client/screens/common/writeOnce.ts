import { UnsentText } from "../../api/cache/UnsentText";
import { orWhenTaken } from "../../api/orWhenTaken";
import { isSameText } from "../../core/texts/isSameText";
import { ServerClock } from "../../model/ServerClock";
import { md5 } from "../../platform/md5";
import { hasArrived } from "./hasArrived";

interface Words {
  readonly userId: number;
  /** The photo that the words are about. */
  readonly photoId?: number;
  /** The question whose answer the words are about. */
  readonly questionId?: number;
  readonly text: string;
}

/**
 * Sends words to another member from outside their conversation, and answers whether they were
 * taken. The other member must not read them twice. So after a failure, of which only the answer
 * may have been lost, it looks whether they have arrived in the conversation. Before the next try
 * it looks again: the first time there may have been no connection.
 */
export async function writeOnce(
  { userId, photoId, questionId, text }: Words,
  send: () => Promise<boolean>,
): Promise<boolean> {
  // When the words were first sent. That is stored until they are answered: the app may end before.
  const subject = questionId === undefined ? (photoId ?? "") : `question_${questionId}`;
  const first = new UnsentText(`written_${userId}_${subject}_${md5(text)}`);
  const isOpen = first.text !== "";
  const since = isOpen ? Number(first.text) : (ServerClock.now() ?? 0);
  first.text = String(since);
  const isThere = () =>
    hasArrived(userId, since, (options, { message }) => {
      if (questionId !== undefined) {
        return options.question?.questionId === questionId && isSameText(options.message, text);
      }
      return photoId === undefined
        ? isSameText(message, text)
        : Number(options.photoID) === photoId && isSameText(options.message, text);
    });
  const isTaken = (isOpen && (await isThere())) || (await orWhenTaken(send(), isThere, () => true));
  first.text = "";
  return isTaken;
}
