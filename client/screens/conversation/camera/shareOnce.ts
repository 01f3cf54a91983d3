import { perSession } from "../../../api/perSession";
import { ServerClock } from "../../../model/ServerClock";
import { keepPageOpen } from "../../../platform/keepPageOpen";
import type { Capture } from "../../common/camera/CameraCapturePresenter";
import { hasArrived } from "../../common/hasArrived";
import { sendOnce } from "../../common/sendOnce";

interface Shared extends Capture {
  /** The other member, whose conversation it goes to. */
  readonly threadId: number;
  /** What goes with it, such as its text. Once that is changed, it is sent as another photo. */
  readonly details: readonly unknown[];
}

interface Attempt {
  readonly number: number;
  /** When it first went out; null if it can't be told from others in the conversation. */
  readonly since: number | null;
}

/** The photos and videos that may have arrived although sending them has failed. */
const unanswered = perSession(() => new Map<string, Attempt>());
let begun = 0;
let underWay = 0;

/**
 * Sends a photo or a video into a conversation, and returns whether it was taken. The other member
 * gets it once, however often it is tried. When others were on their way at the same time this
 * doesn't look for it: one of them would pass for this one, which would be lost.
 */
export async function shareOnce(
  { threadId, kind, path, details }: Shared,
  share: () => Promise<boolean>,
): Promise<boolean> {
  const attempts = unanswered();
  const name = JSON.stringify([threadId, path, details]);
  const earlier = attempts.get(name);
  const attempt = earlier ?? {
    number: ++begun,
    since: underWay === 0 ? ServerClock.now() : null,
  };
  attempts.set(name, attempt);
  const isThere = async () => {
    const { number, since } = attempt;
    const isAlone = since !== null && number === begun;
    return isAlone && hasArrived(threadId, since, ({ type }) => type === kind);
  };
  const letPageGo = keepPageOpen();
  underWay++;
  try {
    const isTaken = await sendOnce({ wasTried: earlier !== undefined, isThere, send: share });
    attempts.delete(name);
    return isTaken;
  } finally {
    underWay--;
    letPageGo();
  }
}
