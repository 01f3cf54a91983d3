import { dropThreads } from "./dropThreads";
import { PersonCache } from "./PersonCache";

/**
 * To be called after a message between the two: the stored conversation lacks it, and the stored
 * rules may still want a payment for a first message, though an answer is free.
 */
export async function dropAfterMessage(memberId: number): Promise<void> {
  await Promise.all([PersonCache.of(memberId).delete(), dropThreads([memberId])]);
}
