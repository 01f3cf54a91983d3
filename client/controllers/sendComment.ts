import { PhotoCommentAttempt } from "../model/photos";
import { RuleEngine } from "../rules/RuleEngine";
import { withinLimits } from "./withinLimits";

/** `success` is false when the member may not write, and has been shown what has to come first. */
export function sendComment(
  userId: number,
  ruleId: string,
  send: () => Promise<PhotoCommentAttempt | null>,
): Promise<PhotoCommentAttempt> {
  return withinLimits({
    mayGoOn: () => RuleEngine.enforceRule(userId, ruleId),
    send: async () => {
      const attempt = await send();
      if (attempt?.success || attempt?.chatLimitReached) {
        return attempt;
      }
      // Without an error the member would get their words back, but no reason.
      throw new Error("The server has refused a comment");
    },
    refused: () => Object.assign(new PhotoCommentAttempt(), { success: false }),
    isUsedUp: ({ success, chatLimitReached }) => !success && chatLimitReached === true,
  });
}
