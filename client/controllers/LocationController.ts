import { LocationModule } from "../api/LocationModule";

export class LocationController {
  /** Places in all countries whose name begins with what the member has typed. */
  static getSuggestions(city: string) {
    return LocationModule.getSuggestions(city);
  }
}
