import { boostSlice } from "../../api/store/slices";
import { PopupFactory, SocialProfileController } from "../../controllers";
import { Countdown } from "../../core/Countdown";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import { Translation } from "../../core/texts/Translation";
import type { BoostActivityResponse, BoostFetchResponse } from "../../model/boosts";
import { boostEnd } from "../common/boostEnd";
import { tellFailure } from "../common/tellFailure";
import { type Audience, admit, NOBODY, reveal } from "./Audience";

const FETCH_EVERY_MS = 15_000;

interface State {
  /** "unknown" until the boost has been read. */
  readonly stage: "unknown" | "running" | "over";
  /** Whether the boost has ended while the page was open. */
  readonly hasEndedHere: boolean;
  /** Whether the boost could not be read. */
  readonly hasFailed: boolean;
  /** Whether the first call for audience and activity has ended, well or not. */
  readonly isLoaded: boolean;
  /** Null until the server has named the people. */
  readonly audience: Audience | null;
  /** How many people saw the member. The server doesn't name all of them. */
  readonly seeingMeCount: number;
  /** What others did since the boost began. */
  readonly activity: readonly BoostActivityResponse[];
  readonly isBuying: boolean;
}

const NEW_BOOST = { audience: null, seeingMeCount: 0, activity: [] };

/** Follows one boost of the member's profile until it ends, and starts the next one. */
export class BoostProgressPresenter extends Presenter<State> {
  readonly countdown = new Countdown();
  /** Identifies the fetch that is running; null when none is. */
  private fetching: object | null = null;

  constructor(private readonly navigation: Navigation) {
    super({
      ...NEW_BOOST,
      stage: "unknown",
      hasEndedHere: false,
      hasFailed: false,
      isLoaded: false,
      isBuying: false,
    });
    this.countdown.watch(this.onCountdown);
    this.onBoost();
  }

  protected override onStart(): void {
    this.untilEnd(boostSlice.watch(this.onBoost));
    this.untilEnd(() => {
      this.fetching = null;
    });
    this.onEachShowing(this.navigation, () => {
      // The end of the boost may have moved, and `fetch` doesn't read it.
      boostSlice.load();
      this.fetch();
    });
    this.whileSeen(this.navigation, () => {
      const stopCountdown = this.countdown.run();
      const polls = setInterval(() => {
        if (this.state.stage === "running") {
          this.fetch();
        }
      }, FETCH_EVERY_MS);
      return () => {
        stopCountdown();
        clearInterval(polls);
      };
    });
  }

  readonly retry = (): Promise<void> => boostSlice.load();

  readonly openProfile = (userId: number | null): void => {
    if (userId) {
      this.navigation.navigate(Path.PATH_THEIRPROFILE, { userId });
    }
  };

  readonly openBuyBoostDialog = this.action("boost the profile", async () => {
    this.change({ isBuying: true });
    try {
      if (await SocialProfileController.buyBoost(this.state.seeingMeCount)) {
        PopupFactory.createToastPopup(Translation.get("socialprofile.boost_success")).show();
        await boostSlice.load();
        this.fetch();
      }
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isBuying: false });
    }
  });

  private readonly onBoost = (): void => {
    const { last: boost, error } = boostSlice;
    if (!boost) {
      this.change({ hasFailed: error !== null });
      return;
    }
    this.countdown.setEnd(boostEnd(boost));
    this.change({ seeingMeCount: boost.seenYouCounter || this.state.seeingMeCount });
    this.admitKnown();
  };

  private readonly onCountdown = (): void => {
    const { stage: before, audience } = this.state;
    const { secondsLeft } = this.countdown.state;
    // While the end isn't known, the boost counts as running: told too early that it is over, the
    // member would pay for another one.
    const stage = secondsLeft === 0 ? "over" : "running";
    if (before === "over" && stage === "running") {
      this.fetching = null;
      this.change({ stage, ...NEW_BOOST });
      this.fetch();
      return;
    }
    if (stage !== before) {
      this.change({ stage, hasEndedHere: before === "running" });
    }
    const next = audience && reveal(audience, secondsLeft ?? 0);
    if (next !== audience) {
      this.change({ audience: next });
    }
    if (before === "running" && stage === "over") {
      this.fetch();
    }
  };

  /**
   * One at a time. An answer that comes after the page has gone, or for an older boost, is dropped.
   */
  private async fetch(): Promise<void> {
    if (this.fetching) {
      return;
    }
    const own = {};
    this.fetching = own;
    const isLate = () => this.fetching !== own;
    const { stage } = this.state;
    try {
      await this.readAll(isLate);
    } catch (error) {
      console.error("Could not read how the boost is doing", error);
    }
    if (isLate()) {
      return;
    }
    this.fetching = null;
    this.change({ isLoaded: true });
    if (stage === "running" && this.state.stage === "over") {
      // This answer was asked for before the end, and lacks the last seconds.
      this.fetch();
    }
  }

  private async readAll(isLate: () => boolean): Promise<void> {
    if (!this.state.audience) {
      const known = await SocialProfileController.getSeeingMeBoostingUsersFromCache();
      if (known?.length && !isLate()) {
        this.change({ isLoaded: true, audience: admit(NOBODY, known, known.length) });
      }
    }
    const poll = await SocialProfileController.getBoostPoll();
    if (isLate()) {
      return;
    }
    if (poll) {
      this.onPoll(poll);
    }
    const activity = await SocialProfileController.getBoostActivity();
    if (activity?.length && !isLate()) {
      this.change({ activity });
    }
  }

  private onPoll(poll: BoostFetchResponse): void {
    const { audience, seeingMeCount } = this.state;
    const atOnce = audience ? 0 : (poll.seeingMeUsersStartCounter ?? 0);
    this.change({
      seeingMeCount: poll.seeingMeTotalCounter || seeingMeCount || poll.seeingMeStartCounter || 0,
      audience: admit(audience ?? NOBODY, poll.seeingMeUsers ?? [], atOnce),
    });
    this.admitKnown();
    // The boost was extended on another device, or has ended without this page having heard of it.
    if (poll.isBoost === (this.state.stage === "over")) {
      boostSlice.load();
    }
  }

  /**
   * Adds people whom polls leave out, since the server has named them before to another phone.
   */
  private admitKnown(): void {
    const { audience, seeingMeCount, stage } = this.state;
    const people = boostSlice.last?.users ?? [];
    if (!audience) {
      return;
    }
    const lacksSome = people.length > 1 && audience.shown.length < seeingMeCount;
    const whole = lacksSome ? admit(audience, people, people.length) : audience;
    this.change({ audience: stage === "over" ? reveal(whole, 0) : whole });
  }
}
