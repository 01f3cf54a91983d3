import type { HostModules } from "./host";
import { hostPage } from "./hostPage";

/** Each answer has one of these fields. A refusal has a `code`. */
interface Answer {
  readonly verificationId: string;
  readonly userId: string;
  readonly code: string;
}

async function ask(path: string, question: object): Promise<Answer> {
  if (!hostPage.phoneCheckUrl) {
    throw new Error("The check of a phone number needs the host application of a phone");
  }
  const answer = await fetch(hostPage.phoneCheckUrl + path, {
    method: "POST",
    body: JSON.stringify(question),
  });
  const facts: Answer = await answer.json();
  if (!answer.ok) {
    throw Object.assign(new Error("The phone number is not proven"), { code: facts.code });
  }
  return facts;
}

/**
 * Stands in for the host's module. It works only in a browser,
 * where the server of the page tells who checks phone numbers.
 */
export const phoneCheck: HostModules["PhoneVerificationModule"] = {
  async verifyPhoneNumber(phoneNumber, language, isResend) {
    const { verificationId } = await ask("/start", { phoneNumber, language, isResend });
    return { verificationId };
  },

  async signIn(verificationId, code) {
    const { userId } = await ask("/sign-in", { verificationId, code });
    return userId;
  },
};
