import { orWhenTaken } from "../../../api/orWhenTaken";
import { ServerClock } from "../../../model/ServerClock";
import { keepPageOpen } from "../../../platform/keepPageOpen";
import type { Capture } from "../../common/camera/CameraCapturePresenter";
import { hasArrived } from "../../common/hasArrived";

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
  const isThere = async () => {
    const isAlone = wasAlone && number === begun;
    return (
      isAlone && startedAt !== null && hasArrived(threadId, startedAt, ({ type }) => type === kind)
    );
  };
  try {
    return await orWhenTaken(share(), isThere, () => true).finally(keepPageOpen());
  } finally {
    underWay--;
  }
}
