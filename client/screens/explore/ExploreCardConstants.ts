/** What a card asks its owner to send, and the look that all cards of the stack share. */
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
  /** Of the votes below the cards, in the older game. */
  DISCOVER_BUTTONS_HEIGHT: 80,
} as const;
