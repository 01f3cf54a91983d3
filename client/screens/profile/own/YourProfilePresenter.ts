import {
  boostSlice,
  countersSlice,
  ownUserSlice,
  searchFilterSlice,
  settingsSlice,
} from "../../../api/store/slices";
import { SocialProfileController } from "../../../controllers";
import { Countdown } from "../../../core/Countdown";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PersistentCounters } from "../../../model/badgeCounters";
import type { Photo, PhotoCollection } from "../../../model/photos";
import { boostEnd } from "../../common/boostEnd";
import { addPhoto } from "../addPhoto";

const POLL_EVERY_MS = 2_000;

interface State {
  /** Likes, views and matches of all times. */
  readonly persistentCounters: PersistentCounters | null;
  readonly haveCountersFailed: boolean;
  readonly isRetrying: boolean;
  /** The member wants to see the whole profile in place of what premium brings. */
  readonly isEditing: boolean;
}

/** All that the page reads from the store. */
const SLICES = [countersSlice, settingsSlice, ownUserSlice, searchFilterSlice, boostSlice];

/** The photos among which the member can choose their profile photo. */
export function avatarCandidates(photos: PhotoCollection | null): readonly Photo[] {
  const allowed = photos?.photosPublic?.filter(({ isAllowedProfile }) => isAllowedProfile) ?? [];
  return [...(photos?.photosProfile ?? []), ...allowed];
}

/** The member's own profile: how they look to others, and what would make it better. */
export class YourProfilePresenter extends Presenter<State> {
  /** The time that is left of the boost. */
  readonly countdown = new Countdown();
  private isPolling = false;

  constructor(private readonly navigation: Navigation) {
    super({
      persistentCounters: null,
      haveCountersFailed: false,
      isRetrying: false,
      isEditing: false,
    });
  }

  protected override onStart(): void {
    this.untilEnd(ownUserSlice.watch(this.ensureCounters));
    this.untilEnd(boostSlice.watch(this.onBoost));
    this.onBoost();
    this.onEachShowing(this.navigation, () => {
      this.loadCounters();
      // Credits may have been spent on another page. Only in that case does this ask the server.
      settingsSlice.load();
    });
    this.whileSeen(this.navigation, () => {
      // A new like, visit or match changes these counters, too.
      const stopCounters = countersSlice.watch(this.loadCounters);
      const stopCountdown = this.countdown.run();
      this.pollBoost();
      const polls = setInterval(this.pollBoost, POLL_EVERY_MS);
      return () => {
        stopCounters();
        stopCountdown();
        clearInterval(polls);
      };
    });
  }

  private readonly onBoost = (): void => {
    const { last: boost } = boostSlice;
    this.countdown.setEnd(boost ? boostEnd(boost) : 0);
  };

  /** Called by the header that tells of a failure. */
  readonly retry = this.action("load what the own profile lacks", async () => {
    this.change({ isRetrying: true });
    const missing = SLICES.filter(({ value }) => value === null);
    await Promise.all([...missing.map((slice) => slice.load()), this.ensureCounters()]);
    this.change({ isRetrying: false });
  });

  private readonly ensureCounters = async (): Promise<void> => {
    if (!this.state.persistentCounters) {
      await this.loadCounters();
    }
  };

  private readonly loadCounters = this.action("load the member's counters", async () => {
    const userId = ownUserSlice.last?.userid;
    if (!userId) {
      return;
    }
    try {
      const persistentCounters = await SocialProfileController.getPersistentCounters(userId);
      this.change({ persistentCounters, haveCountersFailed: false });
    } catch (error) {
      this.change({ haveCountersFailed: this.state.persistentCounters === null });
      throw error;
    }
  });

  /**
   * Asks how many people see the member during a boost. The last poll says that the boost is over,
   * and only that one tells how many it has reached.
   */
  private readonly pollBoost = async (): Promise<void> => {
    if (this.isPolling || !boostSlice.last?.isEnabled || !boostSlice.last.isBoost) {
      return;
    }
    this.isPolling = true;
    try {
      await SocialProfileController.getBoostPoll();
    } catch (error) {
      console.log("Could not ask how the boost is doing", error);
    }
    this.isPolling = false;
  };

  /** Reads the member anew after a change: the server may have altered the text. */
  readonly reloadUser = this.action("read the member again", () =>
    SocialProfileController.getSelf(true),
  );

  readonly edit = (): void => this.change({ isEditing: true });

  readonly openBoost = (): void => this.navigation.navigate(Path.PATH_BOOST);

  readonly chooseAvatar = (): void => {
    if (avatarCandidates(ownUserSlice.last?.photos ?? null).length >= 2) {
      this.navigation.navigate(Path.PATH_CHOOSE_AVATAR);
    } else {
      this.navigation.navigate(Path.PATH_UPLOAD, { photoType: "PROFILE" });
    }
  };

  readonly addPhoto = (): void => addPhoto(this.navigation);

  readonly openPhoto = ({ photoId }: Photo): void =>
    this.navigation.navigate(Path.PATH_MYPROFILE_PHOTOS, { currentPhotoId: photoId ?? undefined });

  readonly openAllPhotos = (): void => this.navigation.navigate(Path.PATH_MYPROFILE_DETAILS_PHOTOS);
}
