/** What happens when the member wants to do something: the `type` of a `RuleDefinition`. */
export class RuleType {
  /** The action is free. */
  static readonly NONE = "none";
  static readonly UNLIMITED_PAYWALL = "unlimited";
  static readonly CREDITS_PAYWALL = "credits";
  static readonly TOKENS_PAYWALL = "tokens";
  static readonly PRODUCT_PAYWALL = "product";
  static readonly VIP_PAYWALL = "vip";
  static readonly DIALOG = "dialog";
  static readonly PHOTO_UPLOAD = "photoupload";
  /** The screen that asked draws the rule over its own content. */
  static readonly BLOCKING_OVERLAY = "blockingoverlay";
  /** Leads to another page. */
  static readonly SCHEME = "scheme";
}
