import type { ReactNode } from "react";
import type { StoreSlice } from "../../api/store/StoreSlice";
import { useStored } from "../../api/store/useStored";
import { PageLoading } from "./PageLoading";

interface Props<Value> {
  readonly slice: StoreSlice<Value>;
  readonly children: (value: Value, retry: () => Promise<void>) => ReactNode;
}

/**
 * For what needs something that the server has told. Until that is there it shows a spinner, after a
 * failure another try.
 */
export function Stored<Value>({ slice, children }: Props<Value>) {
  const { value, error, retry } = useStored(slice);
  if (value !== null) {
    return children(value, retry);
  }
  return <PageLoading hasFailed={Boolean(error)} onRetry={retry} />;
}
