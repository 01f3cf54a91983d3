/*
 * Finds the icon for a profile detail from the detail's id. A private table maps each known id to
 * a function that loads one picture, and the exported iconOfDetail looks the id up and calls that
 * function, so only the requested icon is loaded. Callers never see the table, and they have to
 * handle null, since an id without an entry has no fallback icon.
 */
import type { Picture } from "./Picture";

/**
 * The keys are the server's ids and must match them exactly, case included. This is an ordinary
 * object, which inherits names such as toString and constructor, so iconOfDetail tests
 * Object.hasOwn before it reads: iconOfDetail("toString") gives null instead of calling the
 * inherited method. The index type accepts any string, so the compiler won't report a misspelled
 * or missing key.
 */
const icons: { readonly [detail: string]: () => Picture } = {
  firstName: () => require("../../../resources/images/socialprofile/ic_profile_photo_24.png"),
  birthdate: () => require("../../../resources/images/socialprofile/ic_profile_birthday_24.png"),
  gender: () => require("../../../resources/images/socialprofile/ic_profile_gender_24.png"),
  city: () => require("../../../resources/images/socialprofile/ic_profile_city_24.png"),
  locale: () => require("../../../resources/images/socialprofile/ic_profile_language_24.png"),
  // Shares the language icon with locale. Where several ids show one picture, each still needs its
  // own entry, because the lookup doesn't try a related id.
  otherLocales: () => require("../../../resources/images/socialprofile/ic_profile_language_24.png"),
  // The status_ prefix is part of the id: iconOfDetail("status_job") finds the job icon, while
  // iconOfDetail("job") returns null.
  status_orientation: () =>
    require("../../../resources/images/socialprofile/ic_orientation_24.png"),
  status_status: () => require("../../../resources/images/socialprofile/ic_profile_work_24.png"),
  status_education: () =>
    require("../../../resources/images/socialprofile/ic_profile_education_24.png"),
  status_job: () => require("../../../resources/images/socialprofile/ic_profile_job_24.png"),
  status_studyarea: () =>
    require("../../../resources/images/socialprofile/ic_profile_study_24.png"),
  lovestate: () =>
    require("../../../resources/images/socialprofile/ic_profile_relationship_24.png"),
  // Not the appearance icon, which goes with overallAppearance below.
  silhouette: () => require("../../../resources/images/socialprofile/ic_profile_body_type_24.png"),
  // Loaders are called without arguments, so this entry can't vary by gender as
  // SearchResources.icons.haircolor does. The keys differ in case too: hairColor here, haircolor
  // there.
  hairColor: () => require("../../../resources/images/socialprofile/ic_profile_hair_male_24.png"),
  length: () => require("../../../resources/images/socialprofile/ic_profile_height_24.png"),
  iWear: () => require("../../../resources/images/socialprofile/ic_profile_glasses_24.png"),
  ethnicity: () => require("../../../resources/images/socialprofile/ic_profile_ethnicity_24.png"),
  eyeColor: () => require("../../../resources/images/socialprofile/ic_profile_eye_24.png"),
  iHave: () => require("../../../resources/images/socialprofile/ic_profile_tattoo_24.png"),
  clothingStyle: () =>
    require("../../../resources/images/socialprofile/ic_profile_clothing_24.png"),
  myNicestPart: () =>
    require("../../../resources/images/socialprofile/ic_profile_best_part_24.png"),
  overallAppearance: () =>
    require("../../../resources/images/socialprofile/ic_profile_appearance_24.png"),
  // The city icon stands for three ids: city, residence and favoCity.
  residence: () => require("../../../resources/images/socialprofile/ic_profile_city_24.png"),
  living: () => require("../../../resources/images/socialprofile/ic_profile_live_with_24.png"),
  income: () => require("../../../resources/images/socialprofile/ic_profile_income_24.png"),
  religion: () => require("../../../resources/images/socialprofile/ic_profile_religion_24.png"),
  smoking: () => require("../../../resources/images/socialprofile/ic_profile_smoke_24.png"),
  drinking: () => require("../../../resources/images/socialprofile/ic_profile_drink_24.png"),
  sports: () => require("../../../resources/images/socialprofile/ic_profile_sport_24.png"),
  travelling: () => require("../../../resources/images/socialprofile/ic_profile_travel_24.png"),
  car: () => require("../../../resources/images/socialprofile/ic_profile_car_24.png"),
  food: () => require("../../../resources/images/socialprofile/ic_profile_dish_24.png"),
  character: () => require("../../../resources/images/socialprofile/ic_profile_character_24.png"),
  children: () => require("../../../resources/images/socialprofile/ic_profile_kids_24.png"),
  friends: () => require("../../../resources/images/socialprofile/ic_profile_friends_24.png"),
  pets: () => require("../../../resources/images/socialprofile/ic_profile_pets_24.png"),
  favoFood: () => require("../../../resources/images/socialprofile/ic_profile_dish_24.png"),
  favoKitchen: () => require("../../../resources/images/socialprofile/ic_profile_cuisine_24.png"),
  // Same icon as drinking; likewise favoSport follows sports, favoTrip follows travelling and
  // favoFood follows food.
  favoDrink: () => require("../../../resources/images/socialprofile/ic_profile_drink_24.png"),
  favoMusic: () => require("../../../resources/images/socialprofile/ic_profile_music_genre_24.png"),
  favoBand: () => require("../../../resources/images/socialprofile/ic_profile_band_24.png"),
  favoSong: () => require("../../../resources/images/socialprofile/ic_profile_song_24.png"),
  favoHobby: () => require("../../../resources/images/socialprofile/ic_profile_hobby_24.png"),
  favoTrip: () => require("../../../resources/images/socialprofile/ic_profile_travel_24.png"),
  favoCity: () => require("../../../resources/images/socialprofile/ic_profile_city_24.png"),
  favoCountry: () => require("../../../resources/images/socialprofile/ic_profile_country_24.png"),
  favoSport: () => require("../../../resources/images/socialprofile/ic_profile_sport_24.png"),
  favoBook: () => require("../../../resources/images/socialprofile/ic_profile_book_24.png"),
  favoMovie: () => require("../../../resources/images/socialprofile/ic_profile_movie_24.png"),
  favoTVShow: () => require("../../../resources/images/socialprofile/ic_profile_tv_show_24.png"),
  favoSeries: () => require("../../../resources/images/socialprofile/ic_profile_tv_series_24.png"),
  // A new detail needs just one more entry with a literal path; iconOfDetail picks it up
  // unchanged.
  favoColor: () => require("../../../resources/images/socialprofile/ic_profile_color_24.png"),
};

/**
 * The icon of a profile detail, by the server's id; null for a detail that this app doesn't know.
 */
export const iconOfDetail = (id: string): Picture | null =>
  Object.hasOwn(icons, id) ? (icons[id]?.() ?? null) : null;
