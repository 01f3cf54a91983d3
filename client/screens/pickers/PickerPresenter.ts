import type { Navigation } from "../../core/Navigation";
import { TypedSearch } from "../../core/TypedSearch";

interface Given<Choice> {
  readonly navigation: Navigation;
  readonly onResult?: (choice: Choice) => void;
}

/** Suggests what fits the typed text. The page closes with a choice, and hands it to its opener. */
export abstract class PickerPresenter<Row, Choice = Row> extends TypedSearch<Row> {
  private hasChosen = false;

  constructor(
    private readonly given: Given<Choice>,
    ...search: ConstructorParameters<typeof TypedSearch<Row>>
  ) {
    super(...search);
  }

  abstract readonly choose: (row: Row) => void;

  /** A page that is moving out of sight still takes presses. */
  protected close(choice: Choice): void {
    if (!this.hasChosen) {
      this.hasChosen = true;
      this.given.onResult?.(choice);
      this.given.navigation.goBack();
    }
  }
}
