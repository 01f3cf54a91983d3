import type { ComponentProps } from "react";
import { Translation } from "../../core/texts/Translation";
import { emailInput } from "../../ui/kit/emailInput";
import { LandingInputField } from "./LandingInputField";

/** Where a member types the address of the account, or lets a password manager do it. */
export const EmailField = (props: ComponentProps<typeof LandingInputField>) => (
  <LandingInputField
    {...emailInput}
    clearButtonMode="while-editing"
    placeholder={Translation.get("landing.email")}
    {...props}
  />
);
