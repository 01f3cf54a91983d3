import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import type { Admission } from "../../../core/pageParams";
import { findFirstPage, openFirstPage } from "../openFirstPage";

interface Props {
  readonly navigation: Navigation;
  readonly onVerified?: (answer: Admission | null) => Promise<void>;
}

/**
 * Hands a verified member back to the page that had the number checked. After a reload there is no
 * such page, and they are let in from here.
 */
export async function enterVerified(
  { navigation, onVerified }: Props,
  answer: Admission,
): Promise<void> {
  if (onVerified) {
    await onVerified(answer);
    return;
  }
  const page = await findFirstPage(answer.startPage ?? Path.PATH_GAME);
  await openFirstPage(navigation, () => navigation.navigate(page));
}
