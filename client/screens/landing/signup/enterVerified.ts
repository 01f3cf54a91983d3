import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import type { Admission } from "../../../core/pageParams";
import { findFirstPage, openFirstPage } from "../openFirstPage";

interface Props {
  readonly navigation: Navigation;
  readonly onVerified?: (answer: Admission | null) => Promise<void>;
}

/** Whoever sent the member here goes on. After a reload there is nobody, and this page lets them in. */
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
