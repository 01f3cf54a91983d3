/**
 * Lists the cities that the demo knows and measures how far apart two points lie. `places` is
 * turned once, at load, into a map by id, which `placeWithId` reads; a place added to the array
 * later would not be found. `distanceKm` needs only coordinates, so it takes a `Place` as well as
 * any other point in degrees.
 */
export interface Place {
  id: number;
  name: string;
  country: string;
  /**
   * The two-letter ISO 3166 country code, hence "GB" for the United Kingdom.
   */
  iso: string;
  /**
   * Degrees, negative south of the equator, as for Sydney. Two decimals place a city to within
   * about a kilometre.
   */
  latitude: number;
  /**
   * Degrees, negative west of Greenwich, as for New York.
   */
  longitude: number;
}

const place = (
  id: number,
  name: string,
  country: string,
  iso: string,
  latitude: number,
  longitude: number,
): Place => ({ id, name, country, iso, latitude, longitude });

/** The first four are where the demo community lives. */
export const places: Place[] = [
  place(1, "Amsterdam", "Netherlands", "NL", 52.37, 4.9),
  place(2, "Utrecht", "Netherlands", "NL", 52.09, 5.12),
  place(3, "Rotterdam", "Netherlands", "NL", 51.92, 4.48),
  place(4, "Antwerp", "Belgium", "BE", 51.22, 4.4),
  place(5, "Brussels", "Belgium", "BE", 50.85, 4.35),
  place(6, "London", "United Kingdom", "GB", 51.51, -0.13),
  place(7, "Manchester", "United Kingdom", "GB", 53.48, -2.24),
  place(8, "Dublin", "Ireland", "IE", 53.35, -6.26),
  place(9, "Paris", "France", "FR", 48.86, 2.35),
  place(10, "Berlin", "Germany", "DE", 52.52, 13.4),
  place(11, "Hamburg", "Germany", "DE", 53.55, 9.99),
  place(12, "Vienna", "Austria", "AT", 48.21, 16.37),
  place(13, "Madrid", "Spain", "ES", 40.42, -3.7),
  place(14, "Lisbon", "Portugal", "PT", 38.72, -9.14),
  place(15, "Copenhagen", "Denmark", "DK", 55.68, 12.57),
  place(16, "Stockholm", "Sweden", "SE", 59.33, 18.07),
  place(17, "New York", "United States", "US", 40.71, -74.01),
  place(18, "Chicago", "United States", "US", 41.88, -87.63),
  place(19, "Toronto", "Canada", "CA", 43.65, -79.38),
  place(20, "Sydney", "Australia", "AU", -33.87, 151.21),
  place(21, "The Hague", "Netherlands", "NL", 52.08, 4.31),
  place(22, "Haarlem", "Netherlands", "NL", 52.38, 4.64),
  place(23, "Leiden", "Netherlands", "NL", 52.16, 4.49),
  place(24, "Eindhoven", "Netherlands", "NL", 51.44, 5.48),
  place(25, "Groningen", "Netherlands", "NL", 53.22, 6.57),
  place(26, "Nijmegen", "Netherlands", "NL", 51.84, 5.86),
  place(27, "Maastricht", "Netherlands", "NL", 50.85, 5.69),
  place(28, "Zwolle", "Netherlands", "NL", 52.51, 6.09),
  place(29, "Ghent", "Belgium", "BE", 51.05, 3.72),
  place(30, "Bruges", "Belgium", "BE", 51.21, 3.22),
  place(31, "Leuven", "Belgium", "BE", 50.88, 4.7),
  place(32, "Cologne", "Germany", "DE", 50.94, 6.96),
  place(33, "Düsseldorf", "Germany", "DE", 51.23, 6.78),
  place(34, "Aachen", "Germany", "DE", 50.78, 6.08),
  place(35, "Lille", "France", "FR", 50.63, 3.06),
  place(36, "Luxembourg", "Luxembourg", "LU", 49.61, 6.13),
];

/**
 * Ids must be unique: of two places with the same id, the map would keep the later one.
 */
const placesById = new Map(places.map((each) => [each.id, each]));

export function placeWithId(id: number): Place | null {
  return placesById.get(id) ?? null;
}

const EARTH_RADIUS_KM = 6371;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/**
 * The haversine formula: the shortest way over a sphere, not the way by road. Amsterdam to
 * Utrecht, 0.28 degrees of latitude and 0.22 of longitude apart, comes to about 35 km.
 */
export function distanceKm(
  from: { latitude: number; longitude: number },
  to: { latitude: number; longitude: number },
): number {
  const halfLatitude = Math.sin(radians(to.latitude - from.latitude) / 2);
  const halfLongitude = Math.sin(radians(to.longitude - from.longitude) / 2);
  // Both sines are squared, so the direction does not matter, nor does crossing the 180th
  // meridian. The cosines shrink the share of the longitude towards the poles. Equal points give
  // 0.
  const chord =
    halfLatitude ** 2 +
    Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * halfLongitude ** 2;
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.sqrt(chord));
}
