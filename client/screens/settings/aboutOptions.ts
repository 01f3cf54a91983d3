/*
 * Makes the titles of the about screens as functions, so that each text is looked up when a header
 * needs it, not at import.
 */
import { Translation } from "../../core/texts/Translation";

const titled = (key: string) => ({ title: () => Translation.get(`settings.title_${key}`) });

export const codeOfConductOptions = titled("codeOfConduct");
export const termsOptions = titled("termsConditions");
export const privacyOptions = titled("privacyPolicy");
export const safetyOptions = titled("safety");
export const helpdeskOptions = titled("helpdesk");
export const cookieOptions = titled("cookiePolicy");
