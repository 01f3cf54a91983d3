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

function attemptOf({ userId, photoId, questionId, text }: Words) {
  const subject = questionId === undefined ? (photoId ?? "") : `question_${questionId}`;
  const isMeant: Arrival["isMeant"] = (options, { message }) => {
    if (questionId !== undefined) {
      return options.question?.questionId === questionId && isSameText(options.message, text);
    }
    return photoId === undefined
      ? isSameText(message, text)
      : Number(options.photoID) === photoId && isSameText(options.message, text);
  };
  const name = `written_${userId}_${subject}_${md5(text)}`;
  return {
    name,
    /**
     * When the words were first sent. That is stored until they are answered: the app may end
     * before.
     */
    first: new UnsentText(name),
    hasArrivedSince: (since: number) => hasArrived({ userId, since, isMeant }),
  };
}

/**
 * Sends words to another member from outside their conversation, and answers whether they were
 * taken. The other member reads them once, however often they are sent.
 */
export async function writeOnce(words: Words, send: () => Promise<boolean>): Promise<boolean> {
  const { name, first, hasArrivedSince } = attemptOf(words);
  const wasTried = first.text !== "";
  const since = wasTried ? Number(first.text) : (ServerClock.earliest() ?? 0);
  first.text = String(since);
  const isThere = () => hasArrivedSince(since);
  const isTaken = await sendOnce({ name, wasTried, isThere, send });
  first.text = "";
  return isTaken;
}

/**
 * Whether words have arrived although the member was told that sending them had failed. Offered
 * again, they would be changed and sent once more.
 */
export async function haveArrivedAfterAll(words: Words): Promise<boolean> {
  const { first, hasArrivedSince } = attemptOf(words);
  const isTaken =
    first.text !== "" &&
    (await hasArrivedSince(Number(first.text)).catch((error: unknown) => {
      console.error("Could not find out whether a text has arrived", error);
      return false;
    }));
  if (isTaken) {
    first.text = "";
  }
  return isTaken;
}
