import { Turns } from "../../../api/cache/Turns";
import { Session } from "../../../api/Session";
import { SocialProfileController } from "../../../controllers";
import type { ProfileDetailEditEntry } from "../../../model/profiles";
import { check } from "../../common/check";

const known = new WeakMap<Session, DetailSaves>();

/** A member's changes on their way to the server. They outlive the page, but not the sign-out. */
export class DetailSaves {
  /** What was typed and not taken, by detail. It is offered again. */
  readonly refusedTexts = new Map<string, string>();
  private readonly turns = new Turns();

  private constructor(private readonly session: Session) {}

  static get current(): DetailSaves {
    const session = Session.current;
    const saves = known.get(session) ?? new DetailSaves(session);
    known.set(session, saves);
    return saves;
  }

  /**
   * Two changes of the same detail go out one after the other: overtaking each other, they would leave
   * the server with another value than the one shown.
   */
  async save(entry: ProfileDetailEditEntry): Promise<void> {
    const answer = await this.turns.take(entry.id ?? "", async () => {
      this.session.check();
      return SocialProfileController.setEditProfileDetail(entry);
    });
    check(answer?.success === true);
  }

  /** Until then the server may tell a detail as it was before. */
  async settled(): Promise<void> {
    await Promise.all([...this.turns.names()].map((name) => this.turns.take(name, async () => {})));
  }
}
