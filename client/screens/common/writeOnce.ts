import { UnsentText } from "../../api/cache/UnsentText";
import { isSameText } from "../../core/texts/isSameText";
import { ServerClock } from "../../model/ServerClock";
import { md5 } from "../../platform/md5";
import { type Arrival, hasArrived } from "./hasArrived";
import { sendOnce } from "./sendOnce";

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
 * taken. The other member reads them once, however often they are sent.
 */
export async function writeOnce(
  { userId, photoId, questionId, text }: Words,
  send: () => Promise<boolean>,
): Promise<boolean> {
  // When the words were first sent. That is stored until they are answered: the app may end before.
  const subject = questionId === undefined ? (photoId ?? "") : `question_${questionId}`;
  const first = new UnsentText(`written_${userId}_${subject}_${md5(text)}`);
  const wasTried = first.text !== "";
  const since = wasTried ? Number(first.text) : (ServerClock.now() ?? 0);
  first.text = String(since);
  const isMeant: Arrival["isMeant"] = (options, { message }) => {
    if (questionId !== undefined) {
      return options.question?.questionId === questionId && isSameText(options.message, text);
    }
    return photoId === undefined
      ? isSameText(message, text)
      : Number(options.photoID) === photoId && isSameText(options.message, text);
  };
  const isThere = () => hasArrived({ userId, since, isMeant });
  const isTaken = await sendOnce({ wasTried, isThere, send });
  first.text = "";
  return isTaken;
}
