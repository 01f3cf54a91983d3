import { LocationModule } from "../../api/LocationModule";
import { LocationController } from "../../controllers";
import type { Path } from "../../core/Path";
import { Permissions } from "../../core/Permissions";
import type { PageProps } from "../../core/pageParams";
import type { Location } from "../../model/profiles";
import { dismissScreenKeyboard } from "../../platform/keyboard";
import { currentPosition } from "../../platform/position";
import { tellFailure } from "../common/tellFailure";
import { mayUsePosition } from "./mayUsePosition";
import { PickerPresenter } from "./PickerPresenter";

/** The row that finds the city where the member is. */
interface OwnPlace {
  readonly isBeingFound: boolean;
}

export type PlaceRow = Location | OwnPlace;

const OFFERED: readonly PlaceRow[] = [{ isBeingFound: false }];
const BEING_FOUND: readonly PlaceRow[] = [{ isBeingFound: true }];

export const isOwnPlace = (row: PlaceRow): row is OwnPlace => "isBeingFound" in row;

/** Null when no city is known near the member. */
async function findNearest(): Promise<Location | null> {
  const { latitude, longitude } = await currentPosition();
  const place = await LocationModule.getNearestKnown(latitude, longitude);
  return place?.locationId ? place : null;
}

/** Suggests cities by what is typed, or the one where the member is. */
export class LocationPickerPresenter extends PickerPresenter<PlaceRow, Location | null> {
  /**
   * The press on the row for the member's own place, while its city is being found. Null again when
   * the member types meanwhile: then no city is chosen for them.
   */
  private ownPlacePress: object | null = null;

  constructor(given: PageProps<typeof Path.PATH_LOCATION_PICKER>) {
    super(given, { name: "cities", find: LocationController.getSuggestions }, OFFERED);
  }

  protected override onTyped(text: string): void {
    this.ownPlacePress = null;
    if (this.state.results === BEING_FOUND) {
      this.change({ results: OFFERED });
    }
    if (text === "") {
      this.offerOwnPlace();
    }
  }

  /**
   * Offers the member's own place when the field is empty. Cities that were found before stay if
   * the app already knows the member's position.
   */
  private async offerOwnPlace(): Promise<void> {
    const status = await Permissions.check(Permissions.PERMISSION_LOCATION);
    const { text, results } = this.state;
    if (text === "" && (status !== Permissions.STATUS_AUTHORIZED || results.length === 0)) {
      this.change({ results: OFFERED });
    }
  }

  readonly choose = (row: PlaceRow): void => {
    if (!isOwnPlace(row)) {
      this.close(row);
    } else if (!this.ownPlacePress) {
      this.chooseOwnPlace();
    }
  };

  private async chooseOwnPlace(): Promise<void> {
    const press = {};
    const isWanted = () => this.ownPlacePress === press;
    this.ownPlacePress = press;
    dismissScreenKeyboard();
    try {
      if ((await this.whileHere(mayUsePosition())) && isWanted()) {
        // An earlier search no longer counts: its cities would take the place of this row.
        this.change({ results: BEING_FOUND, isSearching: false, hasFailed: false });
        const location = await this.whileHere(findNearest());
        if (isWanted()) {
          this.close(location);
        }
      }
    } catch (error) {
      console.error("Could not find the city where the member is", error);
      if (isWanted()) {
        this.type(this.state.text);
        tellFailure(error);
      }
    } finally {
      if (isWanted()) {
        this.ownPlacePress = null;
      }
    }
  }
}
