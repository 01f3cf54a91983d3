import { isRefusedWith } from "../../../api/refusals";
import { ownUserSlice } from "../../../api/store/slices";
import { PathController, SpotlightController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Person, User } from "../../../model/members";
import type { SpotlightItem, SpotlightRecord } from "../../../model/spotlights";
import { onRemovedFrom } from "../onRemovedFrom";
import { tellFailure } from "../tellFailure";

const FETCH_EVERY_MS = 60_000;
/** This is also how soon an empty spotlight is fetched again. */
const CHECK_EVERY_MS = 5_000;
const MOST_RETRIES = 4;

/** A place in the spotlight. */
export interface SpotlightPlace {
  readonly spotlightId: number;
  readonly user: Person | User;
}

interface State {
  /** Null until somebody is known to be there. */
  readonly places: readonly SpotlightPlace[] | null;
  readonly isAdding: boolean;
}

const placesOf = (items: readonly SpotlightItem[] | null): SpotlightPlace[] =>
  (items ?? []).flatMap(({ spotlightId, user }) =>
    user && spotlightId !== null ? [{ spotlightId, user }] : [],
  );

/** Knows who is in the spotlight, and buys the member a place there. */
export class SpotlightPresenter extends Presenter<State> {
  private fetchedAt = 0;
  private hasAnswer = false;
  private retriesLeft = MOST_RETRIES;
  /** The place that the member has bought last on this page. */
  private ownPlace: SpotlightPlace | null = null;
  /** The people whom the member has blocked or hidden meanwhile, in that order. */
  private readonly left: number[] = [];

  constructor(private readonly navigation: Navigation) {
    super({ places: null, isAdding: false });
  }

  protected override onStart(): void {
    this.untilEnd(onRemovedFrom("spotlight", (userId) => this.remove(userId)));
    this.whileSeen(this.navigation, () => {
      this.check();
      const timer = setInterval(this.check, CHECK_EVERY_MS);
      return () => clearInterval(timer);
    });
  }

  readonly addMySelf = this.action("put the member in the spotlight", async () => {
    this.change({ isAdding: true });
    try {
      const { success } = await SpotlightController.addMySelf();
      const user = ownUserSlice.last;
      if (success && user) {
        // Negative, so that it differs from all ids of the server.
        this.ownPlace = { spotlightId: -Date.now(), user };
        this.change({ places: [this.ownPlace, ...(this.state.places ?? [])] });
      }
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isAdding: false });
    }
  });

  readonly openProfile = this.action("open a profile", async (userId: number | null) => {
    if (userId && userId === ownUserSlice.last?.userid) {
      const path = await this.whileHere(PathController.parsePath(Path.PATH_MYPROFILE));
      this.navigation.navigate(path);
    } else if (userId) {
      this.navigation.navigate(Path.PATH_THEIRPROFILE, {
        userId,
        visitSource: "VS_SPOTLIGHT",
      });
    }
  });

  /**
   * Somebody whom the member has blocked or hidden goes at once: a fetch
   * might leave the face there.
   */
  private remove(userId: number): void {
    this.left.push(userId);
    const places = this.state.places?.filter(({ user }) => user.userid !== userId) ?? null;
    this.change({ places });
  }

  private readonly check = (): void => {
    if (this.state.places?.length === 0 || Date.now() - this.fetchedAt >= FETCH_EVERY_MS) {
      this.fetch();
    }
  };

  private readonly fetch = this.action("load the spotlight", async () => {
    this.fetchedAt = Date.now();
    const { ownPlace } = this;
    const before = this.left.length;
    const spotlight = await this.whileHere(this.read());
    if (!spotlight) {
      return;
    }
    const fresh = placesOf(spotlight.usersNew);
    // The row changes only when somebody new has come. Until then it also
    // keeps those who have left.
    if (!this.hasAnswer || !this.state.places?.length || fresh.length > 0) {
      this.hasAnswer = true;
      // An answer that was asked for before the member bought their place doesn't contain it.
      const own = this.ownPlace && this.ownPlace !== ownPlace ? [this.ownPlace] : [];
      const left = this.left.slice(before);
      const places = [...own, ...fresh, ...placesOf(spotlight.users)];
      this.change({ places: places.filter(({ user }) => !left.includes(user.userid ?? 0)) });
    }
  });

  /**
   * Null when nobody is there. That may last only a moment, so the server is asked again at once.
   */
  private async read(): Promise<SpotlightRecord | null> {
    try {
      const spotlight = await SpotlightController.get();
      this.retriesLeft = MOST_RETRIES;
      return spotlight;
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_SPOTLIGHT_EMPTY")) {
        if (!this.state.places) {
          // The next check fetches again: otherwise the placeholders would stay for a minute.
          this.fetchedAt = 0;
        }
        throw error;
      }
      return this.retriesLeft-- > 0 ? this.read() : null;
    }
  }
}
