import { LocationModule } from "../api/LocationModule";

export class LocationController {
  /** Places in all countries whose names begin with the text. */
  static getSuggestions(city: string) {
    return LocationModule.getSuggestions(city);
  }
}
