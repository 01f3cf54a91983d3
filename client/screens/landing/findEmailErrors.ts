import { Translation } from "../../core/texts/Translation";

/** Finds only what can't be an address at all. The server judges the rest. */
export function findEmailErrors(email: string): readonly string[] {
  if (email === "") {
    return [Translation.get("landing.error_login_email_empty")];
  }
  return email.includes("@") ? [] : [Translation.get("landing.error_login_email_invalid")];
}
