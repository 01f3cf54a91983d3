import { isSame } from "../../../core/isSame";

/**
 * For `memo`: a section is drawn anew only when something has changed that it reads. A like changes
 * the record of a member, but few sections.
 */
export const whenChanged =
  <Props>(read: (props: Props) => unknown) =>
  (before: Props, after: Props): boolean =>
    isSame(read(before), read(after));
