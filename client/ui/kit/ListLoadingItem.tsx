import { LoadingRow } from "./LoadingRow";

/** Stands at the end of a list while its next page loads. */
export function ListLoadingItem() {
  return <LoadingRow height={88} />;
}
