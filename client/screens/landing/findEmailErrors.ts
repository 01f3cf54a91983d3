import { Translation } from "../../core/texts/Translation";

/** Only what can't be an address is told here. The server judges the rest. */
export function findEmailErrors(email: string): readonly string[] {
  if (email === "") {
    return [Translation.get("landing.error_login_email_empty")];
  }
  return email.includes("@") ? [] : [Translation.get("landing.error_login_email_invalid")];
}
