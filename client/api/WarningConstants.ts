/** What happened to the photo of a "photo_warning" alert, its `type`. */
export const WarningConstants = {
  TYPE_PICTURE_BLOCKED: 5,
  TYPE_PICTURE_MOVED_PROFILE: 6,
  TYPE_PICTURE_MOVED_PUBLIC: 7,
  TYPE_PICTURE_MOVED_PRIVATE: 8,
} as const;
