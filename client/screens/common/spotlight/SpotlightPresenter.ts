import { isRefusedWith } from "../../../api/refusals";
import { ownUserSlice } from "../../../api/store/slices";
import { PathController, SpotlightController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Person, User } from "../../../model/members";
import type { SpotlightItem, SpotlightRecord } from "../../../model/spotlights";
import { tellFailure } from "../tellFailure";
import { whoLeaves } from "../whoLeaves";

const FETCH_EVERY_MS = 60_000;
/** Also how soon an empty spotlight is looked at again. */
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

/** Who stands in the spotlight, and the member's own way there. */
export class SpotlightPresenter extends Presenter<State> {
  private fetchedAt = 0;
  private hasAnswer = false;
  private retriesLeft = MOST_RETRIES;
  /** The member's own place, until the server tells of it. */
  private ownPlace: SpotlightPlace | null = null;

  constructor(private readonly navigation: Navigation) {
    super({ places: null, isAdding: false });
  }

  protected override onStart(): void {
    this.untilEnd(whoLeaves("spotlight", (userId) => this.remove(userId)));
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
        // No place of the server's has such a number.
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

  /** Whom the member wants to see no more; left to the next fetch, the face could stay for long. */
  private remove(userId: number): void {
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
    const spotlight = await this.whileHere(this.read());
    if (!spotlight) {
      return;
    }
    const fresh = placesOf(spotlight.usersNew);
    // Who has left the spotlight stays until others come: the row doesn't change for nothing.
    if (!this.hasAnswer || !this.state.places?.length || fresh.length > 0) {
      this.hasAnswer = true;
      // What was asked for before the member bought a place doesn't know of it.
      const own = this.ownPlace && this.ownPlace !== ownPlace ? [this.ownPlace] : [];
      this.change({ places: [...own, ...fresh, ...placesOf(spotlight.users)] });
    }
  });

  /** Null when nobody is there. The server may say so for a moment while others take their places. */
  private async read(): Promise<SpotlightRecord | null> {
    try {
      const spotlight = await SpotlightController.get();
      this.retriesLeft = MOST_RETRIES;
      return spotlight;
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_SPOTLIGHT_EMPTY")) {
        if (!this.state.places) {
          // Else the outlines would stay for a minute, whenever the connection is back.
          this.fetchedAt = 0;
        }
        throw error;
      }
      return this.retriesLeft-- > 0 ? this.read() : null;
    }
  }
}
