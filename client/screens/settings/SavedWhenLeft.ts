import { settingsSlice } from "../../api/store/slices";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import type { Settings } from "../../model/memberSettings";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

interface State<Values> {
  /** The member's changes that haven't been sent yet. */
  readonly changes: Partial<Values>;
}

/** How to read and send some settings that are saved together. */
export interface SavedTogether<Values> {
  readonly read: (settings: Settings) => Values;
  readonly send: (values: Values) => Promise<boolean>;
}

/**
 * The settings of a page without a button to save them. Changes are sent when the member leaves the
 * page, and also when they leave the app, which may end at any moment after that.
 */
export class SavedWhenLeft<Values extends object> extends Presenter<State<Values>> {
  constructor(
    private readonly navigation: Navigation,
    private readonly settings: SavedTogether<Values>,
    changes: Partial<Values> = {},
  ) {
    super({ changes });
  }

  protected override onStart(): void {
    this.whileSeen(this.navigation, () => this.save);
  }

  readonly set = (changes: Partial<Values>): void =>
    this.change({ changes: { ...this.state.changes, ...changes } });

  /**
   * What the page shows: the newest settings, which may have changed elsewhere, with the changes.
   */
  withChanges(settings: Settings): Values {
    return { ...this.settings.read(settings), ...this.state.changes };
  }

  protected get isChanged(): boolean {
    return Object.keys(this.state.changes).length > 0;
  }

  private readonly save = async (): Promise<void> => {
    const { last } = settingsSlice;
    if (!last || !this.isChanged) {
      return;
    }
    const { changes } = this.state;
    const values = this.withChanges(last);
    const sent = this.settings.send(values);
    // `send` has put the values into the stored settings, which the page shows from now on.
    this.change({ changes: {} });
    try {
      check(await sent);
    } catch (error) {
      console.error("Could not save settings", error);
      // A member who comes back from another app finds the changes here.
      // They are then sent again.
      this.change({ changes: { ...changes, ...this.state.changes } });
      this.tell(error);
      return;
    }
    this.onSaved(values);
  };

  /** Members who have left the page are told, too: they believe that everything is saved. */
  protected tell(error: unknown): void {
    tellFailure(error);
  }

  protected onSaved(_values: Values): void {}
}
