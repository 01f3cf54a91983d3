import { UnsentText } from "../../api/cache/UnsentText";
import { orWhenTaken } from "../../api/orWhenTaken";
import { isSameText } from "../../core/texts/isSameText";
import { ServerClock } from "../../model/ServerClock";
import { md5 } from "../../platform/md5";
import { hasArrived } from "./hasArrived";

interface Words {
  readonly userId: number;
  /** The one that they are about. */
  readonly photoId?: number;
  /** The same for an answer to a question. */
  readonly questionId?: number;
  readonly text: string;
}

/**
 * Sends what a member writes to another outside their conversation, and answers whether it was taken. After a
 * failure it looks for the words there, and again before the next try: there was no connection to look with,
 * and the other member would read them twice.
 */
export async function writeOnce(
  { userId, photoId, questionId, text }: Words,
  send: () => Promise<boolean>,
): Promise<boolean> {
  // When it went out first, until it is answered: the app may end before that.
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
