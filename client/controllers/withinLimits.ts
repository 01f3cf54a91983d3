import { Session } from "../api/Session";
import { GoneOnError, notePress } from "../core/notePress";
import type { RuleResult } from "../rules/RuleEngine";

interface Steps<Attempt> {
  /** Leads the member through what has to come before; a refusal ends it. */
  readonly mayGoOn: () => Promise<RuleResult>;
  readonly send: () => Promise<Attempt>;
  readonly refused: () => Attempt;
  readonly isUsedUp: (attempt: Attempt) => boolean;
}

/**
 * What the member can do only so often. When the server says that the limit is reached, the rules known
 * here were old: they are asked once more, and then show the way on. No more than once, or an action
 * whose rules can't be loaded would be sent without end.
 */
export async function withinLimits<Attempt>({
  mayGoOn,
  send,
  refused,
  isUsedUp,
}: Steps<Attempt>): Promise<Attempt> {
  const hasGoneOn = notePress();
  // Whoever signs in while the member is asked must not do it for them.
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
