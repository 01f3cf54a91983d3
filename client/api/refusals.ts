import type { ErrorCode } from "../model/ErrorCode";
import { NativeError } from "../model/NativeError";
import { RuleCache } from "./cache/RuleCache";

export function isRefusedWith(
  error: unknown,
  ...codes: readonly ErrorCode[]
): error is NativeError {
  return error instanceof NativeError && codes.some((code) => code === error.code);
}

/** For a refusal that is an answer rather than a failure. */
export async function orWhenRefused<Answer, Instead>(
  call: Promise<Answer>,
  code: ErrorCode | ErrorCode[],
  answer: () => Instead | Promise<Instead>,
): Promise<Answer | Instead> {
  try {
    return await call;
  } catch (error) {
    if (isRefusedWith(error, ...[code].flat())) {
      return answer();
    }
    throw error;
  }
}

/**
 * For a refusal because the member has used up the likes or messages of the day. The stored rules
 * still allow more: they are dropped, since new ones tell what the member can do about it.
 */
export function orWhenUsedUp<Answer, Instead>(
  call: Promise<Answer>,
  code: ErrorCode | ErrorCode[],
  answer: Instead,
): Promise<Answer | Instead> {
  return orWhenRefused(call, code, async () => {
    await RuleCache.deleteOwnAndPersons();
    return answer;
  });
}
