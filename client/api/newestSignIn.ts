import { SessionEndedError } from "../model/SessionEndedError";

let attempts = 0;

/**
 * Makes a call that may sign somebody in. Its answer counts only if nobody has tried another way in
 * since, or given up: coming late, it would replace whoever is signed in by then, or let the next
 * person with this phone into the account.
 */
export async function newestSignIn<Answer>(call: () => Promise<Answer>): Promise<Answer> {
  attempts += 1;
  const attempt = attempts;
  const answer = call();
  await answer.catch(() => {});
  if (attempt !== attempts) {
    throw new SessionEndedError();
  }
  return answer;
}

/**
 * Called when the member signs out, or leaves a page on which they were signing in: answers that
 * are still to come no longer count.
 */
export function giveUpSignIns(): void {
  attempts += 1;
}
