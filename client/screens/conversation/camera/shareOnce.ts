import { orWhenTaken } from "../../../api/orWhenTaken";
import { ServerClock } from "../../../model/ServerClock";
import { keepPageOpen } from "../../../platform/keepPageOpen";
import type { Capture } from "../../common/camera/CameraCapturePresenter";
import { hasArrived } from "../../common/hasArrived";

let begun = 0;
let underWay = 0;

/**
 * Sends a photo or a video into a conversation, and returns whether it was taken. After a failure
 * it looks for the photo there: if only the answer was lost, the member would send it a second
 * time. When others were on their way at the same time it doesn't look: one of them would pass for
 * this one, which would be lost.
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
