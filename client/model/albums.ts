import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";

// What Facebook and Instagram tell of a member's photos, as far as the app reads it.

/** A photo at Facebook in one of its sizes. */
export class FacebookRendition extends record("FacebookRendition", () => ({
  height: Number,
  source: String,
})) {}

class FacebookPhoto extends record("FacebookPhoto", () => ({
  id: String,
  name: String,
  images: listOf(FacebookRendition),
})) {}

class FacebookCursors extends record("FacebookCursors", () => ({
  after: String,
})) {}

class FacebookPaging extends record("FacebookPaging", () => ({
  cursors: FacebookCursors,
})) {}

export class FacebookAlbum extends record("FacebookAlbum", () => ({
  data: listOf(FacebookPhoto),
  paging: FacebookPaging,
})) {}

class InstagramUser extends record("InstagramUser", () => ({
  id: String,
})) {}

class InstagramCaption extends record("InstagramCaption", () => ({
  text: String,
})) {}

class InstagramRendition extends record("InstagramRendition", () => ({
  url: String,
})) {}

class InstagramRenditions extends record("InstagramRenditions", () => ({
  standard_resolution: InstagramRendition,
  low_resolution: InstagramRendition,
})) {}

class InstagramMedium extends record("InstagramMedium", () => ({
  /** Ends with "_" and the user's id. */
  id: String,
  user: InstagramUser,
  caption: InstagramCaption,
  images: InstagramRenditions,
})) {}

class InstagramPagination extends record("InstagramPagination", () => ({
  next_max_id: String,
})) {}

export class InstagramAlbum extends record("InstagramAlbum", () => ({
  data: listOf(InstagramMedium),
  pagination: InstagramPagination,
})) {}
