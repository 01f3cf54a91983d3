/** The `type` of a "photo_warning" alert: what has happened to the photo. */
export const WarningConstants = {
  TYPE_PICTURE_BLOCKED: 5,
  TYPE_PICTURE_MOVED_PROFILE: 6,
  TYPE_PICTURE_MOVED_PUBLIC: 7,
  TYPE_PICTURE_MOVED_PRIVATE: 8,
} as const;
