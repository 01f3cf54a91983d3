import type { ComponentProps } from "react";
import { Translation } from "../../core/texts/Translation";
import { emailInput } from "../../ui/kit/emailInput";
import { LandingInputField } from "./LandingInputField";

/** The field for an account's e-mail address. Password managers can fill it in. */
export const EmailField = (props: ComponentProps<typeof LandingInputField>) => (
  <LandingInputField
    {...emailInput}
    clearButtonMode="while-editing"
    placeholder={Translation.get("landing.email")}
    {...props}
  />
);
