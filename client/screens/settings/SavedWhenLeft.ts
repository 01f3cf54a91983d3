import { isRefusedWith } from "../../api/refusals";
import { settingsSlice } from "../../api/store/slices";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import type { Settings } from "../../model/memberSettings";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

interface State<Values> {
  /** What the member has changed on the page and the server hasn't been sent. */
  readonly changes: Partial<Values>;
}

/** Some settings that are saved together. */
export interface SavedTogether<Values> {
  readonly read: (settings: Settings) => Values;
  readonly send: (values: Values) => Promise<boolean>;
}

/**
 * Settings without a button that saves them. What was changed is sent once the member doesn't see the page
 * any more: the app may end at any moment after it has gone to the background.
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

  /** The newest settings with the member's changes over them: others may have changed elsewhere. */
  over(settings: Settings): Values {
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
    const values = this.over(last);
    const sent = this.settings.send(values);
    // From here on the settings themselves show them.
    this.change({ changes: {} });
    try {
      check(await sent);
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_SETTINGS_NOCHANGE")) {
        console.error("Could not save settings", error);
        // Who comes back from another app finds them here, to be sent once more.
        this.change({ changes: { ...changes, ...this.state.changes } });
        this.tell(error);
        return;
      }
    }
    this.onSaved(values);
  };

  /** The page may have gone: who believes that it is saved has to hear of it wherever they are. */
  protected tell(error: unknown): void {
    tellFailure(error);
  }

  protected onSaved(_values: Values): void {}
}
