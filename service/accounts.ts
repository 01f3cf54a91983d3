import { emailOf, scenarios } from "./scenarios";
import { serviceSettings } from "./settings";

interface DemoAccount {
  email: string;
  password: string;
  scenario: string;
  note: string;
}

/** The accounts with which anybody can try the app; they share one password. */
export function demoAccounts(): DemoAccount[] {
  return scenarios.map(({ name, note }) => ({
    email: emailOf(name),
    password: serviceSettings.demoPassword,
    scenario: name,
    note,
  }));
}
