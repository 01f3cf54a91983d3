import { searchFilterSlice } from "../../../api/store/slices";
import { SearchController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { FilterEntry, SearchFilter } from "../../../model/searches";
import { check } from "../../common/check";
import { pickOption, pickOptions } from "../../common/pickValue";
import { tellFailure } from "../../common/tellFailure";
import { gendersOf } from "./genders";

/** What members are here to do: the number that the filter holds, and its text. */
const HERE_TO = new Map([
  [2, "chat"],
  [3, "makefriends"],
  [1, "date"],
]);

const DOUBLE_PRESS_MS = 250;

export const hereToText = (hereTo: number | null): string =>
  Translation.get(
    `socialprofile.profile_searchoptions_hereto_${HERE_TO.get(hereTo ?? 0) ?? "date"}`,
  );

/** Saves each change of the filter as it is made. */
export class SearchOptionsPresenter extends Presenter<object> {
  private newest: SearchFilter | null = null;

  constructor(private readonly navigation: Navigation) {
    super({});
  }

  /**
   * Reads the filter anew: the member may have changed it on another device. Each choice saves the
   * whole filter, so that an old one would undo that.
   */
  protected override onStart(): void {
    const log = (error: unknown) => console.error("Could not renew the search filter", error);
    SearchController.getSearchFilter(true).catch(log);
    SearchController.getSearchFilterAdvancedOptions(true).catch(log);
  }

  private async save(change: Partial<SearchFilter>): Promise<void> {
    const { last } = searchFilterSlice;
    if (!last) {
      return;
    }
    const filter = Object.assign(last.clone(), change);
    this.newest = filter;
    try {
      const answer = await SearchController.setSearchFilter(filter);
      check(answer?.success !== false);
    } catch (error) {
      console.error("Could not save the search filter", error);
      // A newer save holds this change, too. Without a connection, a slider would otherwise tell of
      // a failure for each step.
      if (this.newest === filter) {
        tellFailure(error);
      }
    }
  }

  readonly chooseHereTo = this.action("choose what the member is here to do", async () => {
    const hereTo = searchFilterSlice.last?.hereTo ?? 0;
    const chosen = await pickOption({
      title: Translation.get("socialprofile.profile_searchoptions_hereto_title"),
      options: [...HERE_TO.keys()].map((key) => ({ key: String(key), value: hereToText(key) })),
      chosen: [HERE_TO.has(hereTo) ? String(hereTo) : "2"],
    });
    if (chosen) {
      this.save({ hereTo: Number(chosen) });
    }
  });

  readonly chooseGender = (orientation: string): void => {
    this.save(gendersOf(orientation));
  };

  readonly chooseAges = (minAge: number, maxAge: number): void => {
    this.save({ minAge, maxAge });
  };

  readonly openLocationPicker = (): void =>
    this.navigation.navigate(Path.PATH_LOCATION_PICKER, {
      onResult: (location) => {
        if (location) {
          this.save({ location });
        }
      },
    });

  readonly chooseDistance = ([radius]: readonly number[]): void => {
    this.save({ radius });
  };

  readonly chooseLanguages = this.action("choose languages", async () => {
    const { language } = searchFilterSlice.last ?? {};
    if (!language) {
      return;
    }
    const names = language.possibleOptions ?? [];
    const selectedOptions = await pickOptions({
      title: Translation.get("socialprofile.profile_searchoptions_preferred_languages_title"),
      options: [...names].sort((a, b) => ((a.value ?? "") < (b.value ?? "") ? -1 : 1)),
      chosen: language.selectedOptions ?? [],
    });
    if (selectedOptions) {
      this.save({ language: Object.assign(language.clone(), { selectedOptions }) });
    }
  });

  /**
   * Debounced: the next filter moves into the place of the removed one, where a double press would
   * remove it, too.
   */
  readonly removeAdvancedFilter = Utils.debounce(
    async (entry: FilterEntry) => {
      try {
        check(await SearchController.removeFilterOption(entry));
      } catch (error) {
        console.error("Could not remove an advanced filter", error);
        tellFailure(error);
      }
    },
    DOUBLE_PRESS_MS,
    true,
  );

  readonly openAdvancedFilters = (): void =>
    this.navigation.navigate(Path.PATH_SEARCH_OPTIONS_ADVANCED);
}
