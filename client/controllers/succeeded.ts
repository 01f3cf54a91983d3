type Answer = { readonly success: boolean | null } | null;

/** For callers who only need to know whether a call has worked. */
export async function succeeded(call: Promise<Answer>): Promise<boolean> {
  return (await call)?.success === true;
}
