import { ApplicationController } from "../controllers/ApplicationController";
import { PathController } from "../controllers/PathController";
import type { Navigation } from "../core/Navigation";
import { Path } from "../core/Path";
import { Utils } from "../core/Utils";
import type { ApplicationDeepLinking } from "../model/applicationEvents";
import { noteWriting } from "../platform/noteWriting";
import { confirmAccountChange, isChangingAccount } from "./confirmAccountChange";
import { isPageForVisitors } from "./start/startRoad";

interface Whereabouts {
  /** On the start screen. */
  readonly isStarting: boolean;
  /** On a page for members, and not still registering. */
  readonly isAmongMembers: boolean;
}

/** Follows the links that reach the app while it runs. */
export class LinkFollower {
  navigation: Pick<Navigation, "navigate"> | null = null;

  private isStarting = true;
  private isAmongMembers = false;
  private waitingLink: ApplicationDeepLinking | null = null;
  private newestLink: ApplicationDeepLinking | null = null;

  /**
   * To be called for each page that opens. No link may pass the start screen, where a
   * forced update keeps the member: the newest one waits until they have been let in.
   */
  onNavigated({ isStarting, isAmongMembers }: Whereabouts): void {
    this.isStarting = isStarting;
    this.isAmongMembers = isAmongMembers;
    // A link that the server is slow to read must not call the member back from another page.
    this.newestLink = null;
    const link = this.waitingLink;
    if (link && !isStarting) {
      this.waitingLink = null;
      // The navigation that is under way has to end first.
      setTimeout(() => this.follow(link));
    }
  }

  /**
   * Shows the log-in after a sign-out, unless the start of the app is about to show the next page.
   */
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
    // While the server reads the link, the member may follow another one or begin to write.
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
      ? await this.findMemberPage(startPage ?? Path.PATH_GAME)
      : (startPage ?? Path.PATH_LOGIN);
    if (page && !isOutdated()) {
      this.navigation?.navigate(page, params);
    }
  }

  /**
   * The page to which a link leads a member. Null if they stay where they are: a
   * visitors' page isn't for them, and an incomplete profile has to be completed first.
   */
  private async findMemberPage(page: string): Promise<string | null> {
    const mayLead = !isPageForVisitors(page) && !(await this.mustCompleteProfile());
    return mayLead ? PathController.parsePath(page) : null;
  }

  /**
   * Whoever is on a member's page has been let in, and isn't kept waiting for the server: on a weak
   * line, a press on a notification would seem to do nothing for seconds.
   */
  private async mustCompleteProfile(): Promise<boolean> {
    return (
      !this.isAmongMembers &&
      Utils.isCompleteProfilePage(await ApplicationController.getStartPage())
    );
  }
}
