import { callControl } from "../service/control/callControl";
import { serviceSettings } from "../service/settings";
import type { RunningService } from "../service/startService";
import { eventually } from "./eventually";
import type { PhoneHost } from "./PhoneHost";

const LOG_IN = "LoginRegistration";

/** Signs a new account in, whose situation a scenario of the service tells. Answers its id. */
export async function signInOnPhone(
  service: RunningService,
  { screen }: PhoneHost,
  email: string,
  scenario: string,
): Promise<string> {
  const { userid } = await callControl(service, "account", { email, scenario });
  await screen.write("E-mail", email);
  await screen.write("Password", serviceSettings.demoPassword);
  await screen.press("button", "Log in");
  await eventually(async () => {
    if (screen.page === LOG_IN) {
      throw new Error(`${email} still waits for the log-in`);
    }
  });
  return userid;
}
