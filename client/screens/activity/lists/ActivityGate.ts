import type { ActivityListType } from "../../../api/ActivityCenterModule";
import { settingsSlice } from "../../../api/store/slices";
import { ActivityCenterController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { RuleData } from "../../../model/rules";

interface State {
  /** False until the server has told whether the member may read the list. */
  readonly isKnown: boolean;
  /** The rule that covers the list; null while it is open. */
  readonly ruleData: RuleData | null;
  /** The server could not be asked. What was known before still holds. */
  readonly hasFailed: boolean;
}

/** Whether the member may read a list of the activity center. */
export class ActivityGate extends Presenter<State> {
  constructor(
    private readonly type: ActivityListType,
    /** Called when the list has opened or closed to the member. */
    private readonly onTurn: () => void,
  ) {
    super({ isKnown: false, ruleData: null, hasFailed: false });
  }

  protected override onStart(): void {
    let before = settingsSlice.last;
    this.untilEnd(
      settingsSlice.watch(() => {
        const now = settingsSlice.last;
        const hasOtherRights =
          now?.isdiamond !== before?.isdiamond || now?.isdiamondVip !== before?.isdiamondVip;
        if (before && now && hasOtherRights) {
          this.check();
        }
        before = now;
      }),
    );
  }

  readonly check = this.action("find out whether the member may read a list", async () => {
    this.change({ hasFailed: false });
    try {
      const answer = await this.whileHere(ActivityCenterController.canSeeActivity(this.type));
      const ruleData = answer instanceof RuleData ? answer : null;
      const wasCovered = this.state.ruleData !== null;
      this.change({ isKnown: true, ruleData });
      if (wasCovered !== (ruleData !== null)) {
        this.onTurn();
      }
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  /**
   * The member has paid for what the rule wants. The list stays hidden until the server has told
   * whether that opens it.
   */
  readonly checkAfterPurchase = async (): Promise<void> => {
    this.change({ isKnown: false, ruleData: null });
    await this.check();
    if (this.state.ruleData) {
      // The first answer may have been asked for before the payment.
      await this.check();
    }
  };
}
