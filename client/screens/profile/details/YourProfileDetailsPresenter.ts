import { UnsentText } from "../../../api/cache/UnsentText";
import { settingsSlice } from "../../../api/store/slices";
import { PopupFactory, SocialProfileController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import type {
  Job,
  Location,
  ProfileDetailEditEntry,
  ProfileDetailsEdit,
} from "../../../model/profiles";
import { reasonOf, tellFailure } from "../../common/tellFailure";
import { askForDetail, type DetailChange } from "./askForDetail";
import { DetailSaves } from "./DetailSaves";

interface Section {
  readonly id: string;
  readonly data: readonly ProfileDetailEditEntry[];
}

interface State {
  /** The details as the server has them; null until they are loaded. */
  readonly sections: readonly Section[] | null;
  readonly hasFailed: boolean;
  /** The changes that the server hasn't taken yet, by the id of the detail. */
  readonly changed: ReadonlyMap<string, ProfileDetailEditEntry>;
}

/**
 * Details that can be changed only once: the setting that says whether they still can, and their
 * name in the key of the text that refuses.
 */
const ONCE_ONLY: {
  readonly [id: string]: {
    readonly setting: "canchangebirthday" | "canchangegender" | "canchangeorientation";
    readonly name: string;
  };
} = {
  birthdate: { setting: "canchangebirthday", name: "birthdate" },
  gender: { setting: "canchangegender", name: "gender" },
  status_orientation: { setting: "canchangeorientation", name: "orientation" },
};

const sectionOf = ({ id, details }: ProfileDetailsEdit): Section => ({
  id: id ?? "",
  data: Object.values(details ?? {}),
});

const idOf = ({ id }: ProfileDetailEditEntry): string => id ?? "";

const isTyped = ({ type }: ProfileDetailEditEntry): boolean => type === "text";

/** A text that was typed but not saved, and is offered again. */
const unsavedOf = (entry: ProfileDetailEditEntry) => new UnsentText(`detail_${idOf(entry)}`);

/** Lets the member change what their profile tells, each detail by itself. */
export class YourProfileDetailsPresenter extends Presenter<State> {
  private readonly saves = DetailSaves.current();
  /**
   * Details changed on this page. The settings tell of these changes only when they are loaded
   * again.
   */
  private readonly changedHere = new Set<string>();

  constructor(private readonly navigation: Navigation) {
    super({ sections: null, hasFailed: false, changed: new Map() });
  }

  protected override onStart(): void {
    this.onEachShowing(this.navigation, () => {
      if (!this.state.sections) {
        this.load();
      }
    });
  }

  readonly load = this.action("load the profile details", async () => {
    this.change({ hasFailed: false });
    try {
      await this.read();
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  private async read(): Promise<void> {
    await this.saves.settled();
    const sections = await this.whileHere(SocialProfileController.getEditProfileDetails());
    this.change({ sections: (sections ?? []).map(sectionOf) });
  }

  /** The sections with what the member has changed, also before it is saved. */
  get sections(): readonly Section[] {
    return this.withEach((entry) => this.state.changed.get(idOf(entry)) ?? entry);
  }

  private withEach(change: (entry: ProfileDetailEditEntry) => ProfileDetailEditEntry): Section[] {
    const { sections } = this.state;
    return (sections ?? []).map(({ id, data }) => ({ id, data: data.map(change) }));
  }

  readonly edit = (entry: ProfileDetailEditEntry): void => {
    const onceOnly = ONCE_ONLY[idOf(entry)];
    const hasChanged = this.changedHere.has(idOf(entry));
    if (onceOnly && (hasChanged || !settingsSlice.last?.[onceOnly.setting])) {
      const text = `socialprofile.profile_details_${onceOnly.name}_alreadychanged`;
      PopupFactory.createToastPopup(Translation.get(text)).show();
      return;
    }
    /** Null when no city is known near the member. */
    const onResult = (value: Location | Job | null) => {
      if (value) {
        this.apply(entry, { value, selectedOptions: {} });
      }
    };
    if (entry.type === "location") {
      this.navigation.navigate(Path.PATH_LOCATION_PICKER, { onResult });
    } else if (entry.type === "job") {
      this.navigation.navigate(Path.PATH_JOB_PICKER, { onResult });
    } else {
      this.ask(entry);
    }
  };

  /** One question at a time: a second picker would take the place of the first. */
  private readonly ask = this.action("ask for a profile detail", (entry: ProfileDetailEditEntry) =>
    this.askFor(entry),
  );

  /** `reason`: why the last answer could not be saved. */
  private async askFor(entry: ProfileDetailEditEntry, reason: string | null = null): Promise<void> {
    const unsaved = unsavedOf(entry);
    const change = await this.whileHere(askForDetail(entry, unsaved, reason));
    // An unchanged answer isn't saved: a birth date confirmed as it was would use up its only
    // change.
    const isChanged = change !== null && change.value !== entry.value;
    unsaved.text = isChanged && isTyped(entry) ? String(change.value) : "";
    if (isChanged) {
      this.apply(entry, change);
    }
  }

  /** Shows a change at once, and the old value again when it can't be saved. */
  private async apply(entry: ProfileDetailEditEntry, change: DetailChange): Promise<void> {
    const wanted = Object.assign(entry.clone(), change);
    this.changedHere.add(idOf(entry));
    this.change({ changed: new Map(this.state.changed).set(idOf(entry), wanted) });
    const reason = await this.whileHere(this.save(wanted));
    if (reason === null || !isTyped(entry)) {
      return;
    }
    await this.untilInFront(this.navigation);
    // The dialog comes again, unless the member has opened it themselves meanwhile and saved or
    // dropped the text.
    if (unsavedOf(entry).text === wanted.value) {
      this.askFor(entry, reason);
    }
  }

  /**
   * Answers why it failed; null if it didn't, or if the member has chosen something else since. It
   * goes on after they have left the page, and tells them of a failure wherever they are. While
   * they are on the page, the failure of a typed text is told by the dialog, which comes again.
   */
  private async save(wanted: ProfileDetailEditEntry): Promise<string | null> {
    const id = idOf(wanted);
    const isNewest = () => this.state.changed.get(id) === wanted;
    try {
      await this.saves.save(wanted);
      this.change({ sections: this.withEach((entry) => (idOf(entry) === id ? wanted : entry)) });
      const unsaved = unsavedOf(wanted);
      unsaved.text = unsaved.text === wanted.value ? "" : unsaved.text;
      return null;
    } catch (error) {
      console.error("Could not save a profile detail", error);
      // The member has replaced this value meanwhile, and needn't hear of it.
      if (!isNewest()) {
        return null;
      }
      this.changedHere.delete(id);
      if (!isTyped(wanted) || !this.navigation.isFocused()) {
        tellFailure(error);
      }
      return reasonOf(error);
    } finally {
      if (isNewest()) {
        const changed = new Map(this.state.changed);
        changed.delete(id);
        this.change({ changed });
      }
    }
  }
}
