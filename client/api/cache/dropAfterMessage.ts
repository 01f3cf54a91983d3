import { dropThreads } from "./dropThreads";
import { PersonCache } from "./PersonCache";

/**
 * A member has written to this one, or the other way round: the conversation lacks it, and whoever has been
 * written to may answer, where a first message would have to be paid for.
 */
export async function dropAfterMessage(memberId: number): Promise<void> {
  await Promise.all([PersonCache.of(memberId).delete(), dropThreads([memberId])]);
}
