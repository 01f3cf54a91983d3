import { ApplicationController } from "../controllers/ApplicationController";
import { PathController } from "../controllers/PathController";
import type { Navigation } from "../core/Navigation";
import { Path } from "../core/Path";
import { Utils } from "../core/Utils";
import type { ApplicationDeepLinking } from "../model/applicationEvents";
import { noteWriting } from "../platform/noteWriting";
import { confirmAccountChange, isChangingAccount } from "./confirmAccountChange";
import { isPageForVisitors } from "./start/startRoad";

/** Members stay where they are for a visitors' page, and while their profile isn't complete. */
async function findMemberPage(page: string): Promise<string | null> {
  const mayLead =
    !isPageForVisitors(page) &&
    !Utils.isCompleteProfilePage(await ApplicationController.getStartPage());
  return mayLead ? PathController.parsePath(page) : null;
}

/** Takes the member where the links lead that reach the running app. */
export class LinkFollower {
  navigation: Pick<Navigation, "navigate"> | null = null;

  private isStarting = true;
  private waitingLink: ApplicationDeepLinking | null = null;
  private newestLink: ApplicationDeepLinking | null = null;

  /**
   * Told of each page that opens. The start screen stands for as long as a forced update does, which no
   * link may pass: the newest one waits until the member has been let in.
   */
  onNavigated(isStarting: boolean): void {
    this.isStarting = isStarting;
    // Whoever has gone on meanwhile isn't called back by a link that the server was slow to read.
    this.newestLink = null;
    const link = this.waitingLink;
    if (link && !isStarting) {
      this.waitingLink = null;
      // Told in the middle of a navigation, which has to end before the next one.
      setTimeout(() => this.follow(link));
    }
  }

  /** For whoever has signed out, unless the start of the app is about to show who comes next. */
  showLogin(): void {
    if (!this.isStarting && !isChangingAccount()) {
      this.navigation?.navigate(Path.PATH_LOGIN);
    }
  }

  async follow(link: ApplicationDeepLinking): Promise<void> {
    if (this.isStarting) {
      this.waitingLink = link;
      return;
    }
    this.newestLink = link;
    try {
      await this.open(link);
    } catch (error) {
      console.error("Could not follow a link", error);
    }
  }

  private async open(deepLinking: ApplicationDeepLinking): Promise<void> {
    // The server may take its time with a link, and the member another one meanwhile, or begin to write.
    const hasWritten = noteWriting();
    const isOutdated = () => deepLinking !== this.newestLink || hasWritten();
    const parsed = await ApplicationController.parseDeepLinking(deepLinking);
    if (isOutdated()) {
      return;
    }
    const { keys, startPage, params } = await confirmAccountChange(parsed);
    if (keys) {
      this.navigation?.navigate(Path.PATH_SPLASH, { deepLinking });
      return;
    }
    const page = (await ApplicationController.hasLoginToken())
      ? await findMemberPage(startPage ?? Path.PATH_GAME)
      : (startPage ?? Path.PATH_LOGIN);
    if (page && !isOutdated()) {
      this.navigation?.navigate(page, params);
    }
  }
}
