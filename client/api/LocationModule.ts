/*
 * Asks the server about places, by the beginning of a name or by coordinates, and has the answers
 * read as `Location`.
 */
import { listOf } from "../model/fieldTypes";
import { Location } from "../model/profiles";
import { BaseApiModule } from "./BaseApiModule";

export class LocationModule extends BaseApiModule {
  /** Places whose names begin with the text. */
  static getSuggestions(city: string) {
    return this._api({
      method: "location.suggest",
      returns: listOf(Location),
      types: { city: String, allCountries: Boolean },
      params: { city, allCountries: true },
    });
  }

  static getNearestKnown(latitude: number, longitude: number) {
    // Both coordinates are declared and sent as strings: 52.5 goes out as "52.5".
    return this._api({
      method: "location.getNearestKnown",
      returns: Location,
      types: { latitude: String, longitude: String },
      params: { latitude: String(latitude), longitude: String(longitude) },
    });
  }
}
