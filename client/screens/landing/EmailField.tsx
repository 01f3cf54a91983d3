import type { ComponentProps } from "react";
import { Translation } from "../../core/Translation";
import { LandingInputField } from "./LandingInputField";

/** Where a member types the address of the account, or lets a password manager do it. */
export const EmailField = (props: ComponentProps<typeof LandingInputField>) => (
  <LandingInputField
    autoCapitalize="none"
    autoComplete="username"
    autoCorrect={false}
    clearButtonMode="while-editing"
    keyboardType="email-address"
    placeholder={Translation.get("landing.email")}
    spellCheck={false}
    {...props}
  />
);
