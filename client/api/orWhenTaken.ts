import { isRefusal } from "../model/isRefusal";
import { Session } from "./Session";

/**
 * For a call that the server may have done although its answer was lost or can't be read. Told of a
 * failure, members would do the same again. `isTaken` finds out whether it was done, and `answer`
 * stands in for the lost one.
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
    // After a sign-out, `isTaken` would ask about the next member.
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
