import { Session } from "../api/Session";
import { GoneOnError, notePress } from "../core/notePress";
import type { RuleResult } from "../rules/RuleEngine";

interface Steps<Attempt> {
  /** Shows the member what has to come before, and answers whether they may go on. */
  readonly mayGoOn: () => Promise<RuleResult>;
  readonly send: () => Promise<Attempt>;
  readonly refused: () => Attempt;
  readonly isUsedUp: (attempt: Attempt) => boolean;
}

/**
 * For actions that a member can do only so often. If the server says that the limit is reached, the
 * stored rules were old: they are asked once more, and then lead the member on. Only once, or an
 * action whose rules can't be loaded would be sent without end.
 */
export async function withinLimits<Attempt>({
  mayGoOn,
  send,
  refused,
  isUsedUp,
}: Steps<Attempt>): Promise<Attempt> {
  const hasGoneOn = notePress();
  // After a sign-out the next member must not go on with it.
  const isAllowed = () => Session.during(mayGoOn);
  if (!(await isAllowed())) {
    return refused();
  }
  const attempt = await send();
  if (!isUsedUp(attempt)) {
    return attempt;
  }
  if (hasGoneOn()) {
    throw new GoneOnError();
  }
  return (await isAllowed()) ? send() : refused();
}
