/*
 * Fills an AgePage with the texts for somebody too young. Closing it leads to the sign-up page,
 * not back to the page before it.
 */
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Translation } from "../../core/texts/Translation";
import { AgePage } from "./AgePage";

/** Says that somebody is too young to join. */
export function Underaged({ navigation }: { readonly navigation: Navigation }) {
  return (
    <AgePage
      title={Translation.get("landing.underaged_title")}
      body={Translation.get("landing.underaged_body")}
      onClose={() => navigation.navigate(Path.PATH_SIGNUP)}
    />
  );
}
