import { DialogFactory, LiveMeController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import { answerTo } from "../../rules/answerTo";
import { tellFailure } from "../common/tellFailure";

const { SOURCE_REGISTRATION } = LiveMeController;

/** In points: a text that is scrolled this close to its end counts as read. */
const CLOSE_TO_END = 5;

interface State {
  /** The address of the video above the text. */
  readonly videoUrl: string | null;
  readonly hasReadAll: boolean;
  /** The answer that is being sent; null while none is. */
  readonly sending: boolean | null;
}

/**
 * Asks whether the live partner may know the member. They can answer once they have read the text.
 */
export class LiveMeConfirmPresenter extends Presenter<State> {
  private readonly heights = { area: 0, text: 0 };

  constructor(
    private readonly navigation: Navigation,
    private readonly scrollToEnd: () => void,
  ) {
    super({ videoUrl: null, hasReadAll: false, sending: null });
  }

  protected override onStart(): void {
    this.loadVideo();
    LiveMeController.logConsentView(SOURCE_REGISTRATION).catch((error) =>
      console.error("Could not report a view of the live consent", error),
    );
  }

  private async loadVideo(): Promise<void> {
    try {
      const data = await LiveMeController.getConsentData();
      this.change({ videoUrl: data?.videoUrl || null });
    } catch (error) {
      console.error("Could not load the film about live video", error);
    }
  }

  /** A text that fits counts as read without any scrolling. */
  measure(part: "area" | "text", height: number): void {
    if (this.heights[part] !== height) {
      this.heights[part] = height;
      const { area, text } = this.heights;
      if (area && text) {
        this.change({ hasReadAll: text <= area });
      }
    }
  }

  onScroll(offset: number): void {
    const { area, text } = this.heights;
    if (!this.state.hasReadAll && area + offset >= text - CLOSE_TO_END) {
      this.change({ hasReadAll: true });
    }
  }

  readonly accept = (): Promise<void> => this.answer(true);
  readonly skip = (): Promise<void> => this.answer(false);

  private readonly answer = this.action("answer for the live partner", async (allows: boolean) => {
    if (!this.state.hasReadAll) {
      if ((await answerTo(DialogFactory.createLiveMeConfirmDialog())) === "ok") {
        this.scrollToEnd();
        // Set at once, not when the scrolling ends: a quick press would open the same dialog again.
        this.change({ hasReadAll: true });
      }
      return;
    }
    this.change({ sending: allows });
    try {
      await (allows
        ? LiveMeController.giveConsent(SOURCE_REGISTRATION)
        : LiveMeController.skipConsent(SOURCE_REGISTRATION));
      const next = await this.whileHere(LiveMeController.getNextStartPage());
      if (!next?.startPage) {
        throw new Error("The server names no next page");
      }
      this.navigation.navigate(next.startPage);
    } catch (error) {
      console.error("Could not answer for the live partner", error);
      tellFailure(error);
    }
    this.change({ sending: null });
  });
}
