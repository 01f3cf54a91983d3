/** The events that a phone's own analytics would hear of; nobody gets them at present. */
export class AnalyticsController {
  static readonly EVENT_REGISTRATION_FINISHED = "vandu_registration_finished";
  static readonly EVENT_REGISTRATION_AVATAR_UPLOAD = "vandu_registration_avatar_upload";
  static readonly EVENT_AVATAR_UPLOAD = "vandu_avatar_upload";
  static readonly EVENT_PAYMENT = "vandu_payment";
  static readonly EVENT_PAYMENT_PREMIUM = "vandu_payment_premium";
  static readonly EVENT_PAYMENT_CREDITS = "vandu_payment_credits";
  static readonly EVENT_PAYMENT_TOKENS = "vandu_payment_tokens";
  static readonly EVENT_PAYMENT_PRODUCT = "vandu_payment_product";
  static readonly EVENT_LIKE_SENT = "vandu_like_sent";

  static logFirebaseEvent(_name: string, _params?: object): void {}
}
