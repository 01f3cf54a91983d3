/** The kinds of messages that are written on a card, and measures that the cards share. */
export const ExploreCardConstants = {
  /** A message to the member of the story. */
  MESSAGE_TYPE_DEFAULT: "defaultMessage",
  /** A comment on the photo that is shown. */
  MESSAGE_TYPE_PHOTOCOMMENT: "photoComment",
  /** A comment from a viewer to the streamer. */
  MESSAGE_TYPE_STREAMCOMMENT: "streamComment",
  /** A message in the room of a live stream. */
  MESSAGE_TYPE_STREAMMESSAGE: "streamMessage",
  CARD_BORDER_RADIUS: 12,
  /** The height of the bar with vote buttons below the cards, which only the older game has. */
  DISCOVER_BUTTONS_HEIGHT: 80,
} as const;
