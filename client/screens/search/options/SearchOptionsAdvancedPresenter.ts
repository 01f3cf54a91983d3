import { SearchController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { FilterEntry } from "../../../model/searches";
import { check } from "../../common/check";
import { pickOption, pickOptions } from "../../common/pickValue";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** The filter whose choice is on its way to the server. */
  readonly savingId: number | null;
}

const isSameChoice = (chosen: readonly string[], before: readonly string[]) =>
  chosen.length === before.length && chosen.every((key) => before.includes(key));

/** Lets the member choose in a filter. Null when there is nothing to save. */
async function pickFor(entry: FilterEntry): Promise<string[] | null> {
  const { label: title, maxSelectedOptions } = entry;
  const options = entry.possibleOptions ?? [];
  const before = (entry.selectedOptions ?? []).filter((wanted) =>
    options.some(({ key }) => key === wanted),
  );
  if (maxSelectedOptions === 1) {
    const isClear = entry.selectedOptions?.length === 1;
    const chosen = await pickOption({ title, options, chosen: isClear ? before : [] });
    return chosen === null ? null : [chosen];
  }
  const chosen = await pickOptions({ title, options, chosen: before });
  return chosen && !isSameChoice(chosen, before) ? chosen : null;
}

/** Lets the member choose in one of the further filters, and leads back once that is saved. */
export class SearchOptionsAdvancedPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({ savingId: null });
  }

  readonly choose = this.action("choose an advanced filter", async (entry: FilterEntry) => {
    const selectedOptions = await this.whileHere(pickFor(entry));
    if (selectedOptions) {
      const choice = Object.assign(entry.clone(), { selectedOptions });
      if (await this.whileHere(this.save(choice))) {
        this.navigation.goBack();
      }
    }
  });

  /** A failure is told wherever the member is by then. */
  private async save(choice: FilterEntry): Promise<boolean> {
    this.change({ savingId: choice.id });
    try {
      check(await SearchController.addFilterOption(choice));
      return true;
    } catch (error) {
      console.error("Could not save an advanced filter", error);
      tellFailure(error);
      return false;
    } finally {
      this.change({ savingId: null });
    }
  }
}
