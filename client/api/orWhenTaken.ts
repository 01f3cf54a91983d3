import { isRefusal } from "../model/isRefusal";
import { Session } from "./Session";

/**
 * For a call that the server may have done though its answer got lost or can't be read: told of a failure, members
 * would do it again, or believe that nothing holds. `isTaken` finds out, and `answer` stands in for what was lost.
 */
export async function orWhenTaken<Answer, Instead>(
  call: Promise<Answer>,
  isTaken: () => Promise<boolean>,
  answer: () => Instead | Promise<Instead>,
): Promise<Answer | Instead> {
  const session = Session.current;
  try {
    return await call;
  } catch (error) {
    // The member who is signed in by now has done nothing.
    if (isRefusal(error) || !session.isCurrent) {
      throw error;
    }
    const isDone = await isTaken().catch((failure) => {
      console.error("Could not find out whether the server has done it", failure);
      return false;
    });
    if (!isDone || !session.isCurrent) {
      throw error;
    }
    return answer();
  }
}
