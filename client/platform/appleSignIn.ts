/** Apple tells the name and the e-mail address only the first time: later they are null. */
interface AppleCredential {
  readonly user: string;
  readonly email: string | null;
  readonly firstName: string | null;
  readonly lastName: string | null;
  readonly realUserStatus: number;
  readonly nonce: string;
  readonly identityToken: string;
  readonly authorizationCode: string;
}

/**
 * Shows Apple's own dialog. Fails when the member closes it.
 * Returns null when Apple no longer accepts the member's id.
 */
export async function signInWithApple(): Promise<AppleCredential | null> {
  const [apple, crypto] = await Promise.all([
    import("expo-apple-authentication"),
    import("expo-crypto"),
  ]);
  // Apple signs the digest, so that the token is worth nothing without the nonce itself.
  const nonce = crypto.randomUUID();
  const digest = await crypto.digestStringAsync(crypto.CryptoDigestAlgorithm.SHA256, nonce);
  const { FULL_NAME, EMAIL } = apple.AppleAuthenticationScope;
  const credential = await apple.signInAsync({
    requestedScopes: [EMAIL, FULL_NAME],
    nonce: digest,
  });
  const state = await apple.getCredentialStateAsync(credential.user);
  if (state !== apple.AppleAuthenticationCredentialState.AUTHORIZED) {
    return null;
  }
  return {
    user: credential.user,
    email: credential.email,
    firstName: credential.fullName?.givenName ?? null,
    lastName: credential.fullName?.familyName ?? null,
    realUserStatus: credential.realUserStatus,
    nonce,
    identityToken: credential.identityToken ?? "",
    authorizationCode: credential.authorizationCode ?? "",
  };
}
