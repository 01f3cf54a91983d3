import type { RunningService } from "../startService";

/** Gives a command of the test control (`testControl.ts`) to a running service. */
export async function callControl(
  { controlPort }: RunningService,
  command: string,
  sent: Record<string, unknown> = {},
  // biome-ignore lint/suspicious/noExplicitAny: each test knows the form of its answers.
): Promise<any> {
  const answer = await fetch(`http://127.0.0.1:${controlPort}/${command}`, {
    method: "POST",
    body: JSON.stringify(sent),
  });
  if (!answer.ok) {
    throw new Error(`${command}: ${await answer.text()}`);
  }
  return answer.json();
}
