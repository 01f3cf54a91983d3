import { AuthApiModule } from "../api/AuthApiModule";
import { CounterModule } from "../api/CounterModule";
import { AuthCache } from "../api/cache/AuthCache";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { UserModule } from "../api/UserModule";

/** Reads only if somebody is signed in: otherwise the server would refuse the call. */
async function whileSignedIn<Answer>(read: () => Promise<Answer>): Promise<Answer | undefined> {
  return (await AuthApiModule.hasLoginToken()) ? read() : undefined;
}

/** Refreshes what is known of the member, if there is one. */
export class StartupController {
  static getLastLoginEmail(): Promise<string | null> {
    return AuthCache.lastLoginEmail.get();
  }

  static getSelf() {
    return whileSignedIn(() => UserModule.getSelf());
  }

  static getRuleFile() {
    return whileSignedIn(() => RuleModule.getRuleFile());
  }

  static updateSettings() {
    return whileSignedIn(() => SettingsModule.update());
  }

  static updateCounters() {
    return whileSignedIn(() => CounterModule.get(true));
  }
}
