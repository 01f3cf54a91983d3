import { Utils } from "../core/Utils";

const underWay = new Set<Promise<unknown>>();

/**
 * For what a member has sent or changed. A sign-out waits for it a little: otherwise it would get
 * lost, though the member has seen it go out. Returns the same promise.
 */
export function endsBeforeSignOut<Result>(sending: Promise<Result>): Promise<Result> {
  const end: Promise<unknown> = sending.catch(() => {}).then(() => underWay.delete(end));
  underWay.add(end);
  return sending;
}

/** Waits until nothing is under way any more, however it ends. */
export async function untilAllEnded(): Promise<void> {
  do {
    await Promise.all(underWay);
    // What follows an answer, such as the next photo, begins only now.
    await Utils.sleep(0);
  } while (underWay.size > 0);
}
