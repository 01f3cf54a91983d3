import { perSession } from "../../../api/perSession";
import type { Session } from "../../../api/Session";
import { SocialProfileController } from "../../../controllers";
import { Turns } from "../../../core/Turns";
import type { ProfileDetailEditEntry } from "../../../model/profiles";
import { check } from "../../common/check";

/** A member's changes on their way to the server. */
export class DetailSaves {
  static readonly current = perSession((session) => new DetailSaves(session));

  private readonly turns = new Turns();

  private constructor(private readonly session: Session) {}

  /**
   * Two changes of the same detail go out one after the other: overtaking each other, they would
   * leave the server with another value than the one shown.
   */
  async save(entry: ProfileDetailEditEntry): Promise<void> {
    const answer = await this.turns.take(entry.id ?? "", async () => {
      this.session.check();
      return SocialProfileController.setEditProfileDetail(entry);
    });
    check(answer?.success === true);
  }

  /**
   * Ends once all changes are answered. Until then the server may tell a detail as it was before.
   */
  async settled(): Promise<void> {
    await Promise.all([...this.turns.names()].map((name) => this.turns.take(name, async () => {})));
  }
}
