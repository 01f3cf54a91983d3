import type { ReactNode } from "react";
import type { StoreSlice } from "../../api/store/StoreSlice";
import { useStored } from "../../api/store/useStored";
import { PageLoading } from "./PageLoading";

interface Props<Value> {
  readonly slice: StoreSlice<Value>;
  readonly children: (value: Value, retry: () => Promise<void>) => ReactNode;
}

/**
 * Draws its children once a value of the server's is there. Until then it shows a spinner or, after
 * a failure, a button to try again.
 */
export function Stored<Value>({ slice, children }: Props<Value>) {
  const { value, error, retry } = useStored(slice);
  if (value !== null) {
    return children(value, retry);
  }
  return <PageLoading hasFailed={Boolean(error)} onRetry={retry} />;
}
