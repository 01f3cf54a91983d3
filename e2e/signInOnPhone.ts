import { serviceSettings } from "../service/settings";
import { eventually } from "./eventually";
import type { PhoneScreen } from "./PhoneScreen";

const LOG_IN = "LoginRegistration";

/** Signs a demo account in, and waits until something else than the log-in is there. */
export async function signInOnPhone(screen: PhoneScreen, email: string): Promise<void> {
  await screen.write("E-mail", email);
  await screen.write("Password", serviceSettings.demoPassword);
  await screen.press("button", "Log in");
  await eventually(async () => {
    if (screen.page === LOG_IN) {
      throw new Error(`${email} still stands at the log-in`);
    }
  });
}
