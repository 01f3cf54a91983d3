import { AuthApiModule } from "../api/AuthApiModule";
import { ConfigModule } from "../api/ConfigModule";
import { AuthCache } from "../api/cache/AuthCache";
import { CacheHelper, HOST_ENTRIES } from "../api/cache/CacheHelper";
import { ConfigCache } from "../api/cache/ConfigCache";
import { currentWriter, setWriter } from "../api/cache/UnsentTexts";
import { Path } from "../core/Path";
import type { Config } from "../model/configuration";
import { ApplicationConstants } from "../platform/constants";
import { StatsLogger } from "./StatsLogger";

const CONFIG_ATTEMPTS = 3;

/** Reports that a new build has started. If that fails, the next start tries again. */
async function reportNewBuild(event: string): Promise<void> {
  await StatsLogger.logOldGeneric(event, ApplicationConstants.buildVersion);
  await ConfigCache.newBuild.delete();
}

/** The server's side of the way from the start of the app to the first page. */
export class SplashController {
  /** Whether somebody is signed in; the store follows. */
  static async hasLoginToken(): Promise<boolean> {
    try {
      const isSignedIn = await AuthApiModule.hasLoginToken();
      if (isSignedIn && currentWriter() === null) {
        // Signed in by an older version, which didn't note whose texts these are.
        setWriter((await AuthCache.rememberToken.get())?.userId);
      }
      return isSignedIn;
    } catch (error) {
      console.error("Could not read whether somebody is signed in", error);
      return false;
    }
  }

  /**
   * Empties the cache once after an installation or an upgrade: a new build must not read what an
   * older one has stored. Also reports it, but nobody waits for that: analytics in trouble must not
   * keep members out.
   */
  static async doVersionChecks(): Promise<void> {
    const { buildVersion } = ApplicationConstants;
    const { latestRunAppVersion, newBuild } = ConfigCache;
    const lastVersion = await latestRunAppVersion.get();
    if (buildVersion && buildVersion !== lastVersion) {
      const isFirstRun = lastVersion === null;
      // Before the first run, only the host can have stored something: keys that sign somebody in.
      await CacheHelper.purge(isFirstRun ? HOST_ENTRIES : []);
      await newBuild.set((await newBuild.get()) ?? (isFirstRun ? "install" : "upgrade"));
      await latestRunAppVersion.set(buildVersion);
    }
    const event = await newBuild.get();
    if (event) {
      reportNewBuild(event).catch((error) => {
        console.error("Could not report the new build", error);
      });
    }
  }

  static loadConfig(): Promise<Config | null> {
    return ConfigModule.get(CONFIG_ATTEMPTS);
  }

  /** Waits for the configuration only. The texts of the service follow. */
  static async preload(): Promise<Config | null> {
    const config = await SplashController.loadConfig();
    ConfigModule.getTranslations().catch((error) => {
      console.error("Could not load the translations", error);
    });
    return config;
  }

  /** The page that the server wants the member to see first. */
  static async getStartPage(): Promise<string> {
    try {
      return (await AuthApiModule.getStartPage())?.startPage ?? Path.PATH_GAME;
    } catch (error) {
      console.error("Could not ask for the start page", error);
      return Path.PATH_GAME;
    }
  }

  /** Signs the last member out first, so that refused keys leave nobody signed in. */
  static async loginByAutoLoginToken(lk: string, rk: string): Promise<boolean> {
    try {
      await AuthApiModule.loginByAutoLoginToken(lk, rk);
      return true;
    } catch (error) {
      console.error("The keys of a link signed nobody in", error);
      return false;
    }
  }

  static getHasBeenLoggedInBefore(): Promise<boolean | null> {
    return AuthCache.hasBeenLoggedInBefore.get();
  }
}
