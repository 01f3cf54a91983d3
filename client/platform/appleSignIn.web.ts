/**
 * Rejects rather than returning null, which on a phone means a refused id.
 */
export async function signInWithApple(): Promise<never> {
  throw new Error("Sign in with Apple needs an iPhone or iPad");
}
