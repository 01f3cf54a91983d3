/*
 * Holds small outcome records that add to `success` a reason, whether a paywall was shown, or a
 * relation.
 */
import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";

export class Success extends record("Success", () => ({
  success: Boolean,
})) {}

export class SuccessReason extends record("SuccessReason", () => ({
  success: Boolean,
  reason: String,
})) {}

export class GenericApiSuccessResponse extends record("GenericApiSuccessResponse", () => ({
  success: Boolean,
  /** The reason in words for the member. */
  reason: String,
})) {}

export class GenericResponse extends record("GenericResponse", () => ({
  success: Boolean,
  showedPaywall: Boolean,
})) {}

/**
 * `relation` is a list of tokens, the form that `afterAnswer` takes as the server's answer to a
 * vote.
 */
export class GenericRelationResponse extends record("GenericRelationResponse", () => ({
  success: Boolean,
  showedPaywall: Boolean,
  relation: listOf(String),
})) {}
