import { LoadingRow } from "./LoadingRow";

/** At the foot of a list while its next page loads. */
export function ListLoadingItem() {
  return <LoadingRow height={88} />;
}
