// Stands in for the service that proves phone numbers. On a phone, the host application speaks to
// that one.

import type { IncomingMessage, ServerResponse } from "node:http";
import { isMap } from "../api/parameters";
import { PhoneCheckRefusal, type PhoneChecks } from "../world/PhoneChecks";
import { readBody, sendJson } from "./http";

const BODY_BYTES_LIMIT = 10_000;

type Sent = Record<string, unknown>;
/** `send` tells whoever runs the service what a phone would show. */
type Answer = (checks: PhoneChecks, sent: Sent, send: (text: string) => void) => object;

const answers: Record<string, Answer> = {
  "/phone-check/start": (checks, { phoneNumber, isResend }, send) => {
    const check = checks.start(String(phoneNumber), isResend === true);
    send(`Text message to ${check.phoneNumber}: your code is ${check.code}`);
    return { verificationId: check.verificationId };
  },
  "/phone-check/sign-in": (checks, { verificationId, code }) => ({
    userId: checks.signIn(String(verificationId), String(code)),
  }),
};

/** False for all paths that have nothing to do with phone numbers. */
export async function answerPhoneCheck(
  checks: PhoneChecks,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
  send: (text: string) => void,
): Promise<boolean> {
  const answer = Object.hasOwn(answers, path) ? answers[path] : undefined;
  if (!answer || request.method !== "POST") {
    return false;
  }
  const sent: unknown = JSON.parse((await readBody(request, BODY_BYTES_LIMIT)).toString());
  try {
    sendJson(response, answer(checks, isMap(sent) ? sent : {}, send));
  } catch (error) {
    if (!(error instanceof PhoneCheckRefusal)) {
      throw error;
    }
    sendJson(response, { code: error.code }, 400);
  }
  return true;
}
