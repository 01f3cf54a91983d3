import { record } from "./BaseModel";
import { listOf, mapOf, untyped } from "./fieldTypes";
import { Person } from "./members";

/** What an action of the member costs or asks for. */
export class Rule extends record("Rule", () => ({
  /** The action, such as "profile.like". */
  ruleId: String,
  /** Key of the `RuleDefinition` in the rule file. */
  action: String,
  /** Values for the texts of the definition. */
  translationParams: mapOf(untyped()),
})) {}

export class RuleButtonData extends record("RuleButtonData", () => ({
  call: String,
  productid: Number,
  trigger: String,
  url: String,
  params: mapOf(untyped()),
})) {}

export class RuleButton extends record("RuleButton", () => ({
  title: String,
  /** The look: "default", "cancel", "destructive", "highlight", "unlimited", "vip" or "credits". */
  type: String,
  /** "close", "scheme", "unlimited", "vip", "credits", "photoupload" or "api". */
  action: String,
  data: RuleButtonData,
})) {}

export class RuleButtonAction extends record("RuleButtonAction", () => ({
  type: String,
  action: String,
  data: untyped(),
})) {}

export class RuleOptions extends record("RuleOptions", () => ({
  title: String,
  body: String,
  trigger: String,
  productid: Number,
  itemid: String,
  /** A name such as "unlimited" or "avatar", or the address of a picture. */
  icon: String,
  /** Path of the app. */
  url: String,
  /** Method of the server, called with `params`. */
  call: String,
  params: mapOf(String),
  buttons: listOf(RuleButton),
})) {}

export class RuleDefinition extends record("RuleDefinition", () => ({
  name: String,
  /** "none", "dialog", "scheme", "photoupload", "blockingoverlay", "api" or a kind of paywall. */
  type: String,
  options: RuleOptions,
})) {}

/** A rule that a screen draws over its content by itself; built on the device. */
export class RuleData extends record("RuleData", () => ({
  rule: Rule,
  ruleDefinition: RuleDefinition,
  /** Missing when the rule concerns no other member. */
  person: Person,
})) {}
