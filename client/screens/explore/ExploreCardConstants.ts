/** The kinds of messages that are written on a card, and measures that the cards share. */
export const ExploreCardConstants = {
  /** To the member of the story. */
  MESSAGE_TYPE_DEFAULT: "defaultMessage",
  /** On the photo that is shown. */
  MESSAGE_TYPE_PHOTOCOMMENT: "photoComment",
  /** From a viewer to the streamer. */
  MESSAGE_TYPE_STREAMCOMMENT: "streamComment",
  /** Within a live stream, while the member broadcasts. */
  MESSAGE_TYPE_STREAMMESSAGE: "streamMessage",
  CARD_BORDER_RADIUS: 12,
  /** Of the bar with vote buttons below the cards, which only the older game has. */
  DISCOVER_BUTTONS_HEIGHT: 80,
} as const;
