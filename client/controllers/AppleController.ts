import { type AppleSignIn, AuthApiModule } from "../api/AuthApiModule";
import { AppleDetailsCache } from "../api/cache/AppleDetailsCache";
import { signInWithApple } from "../platform/appleSignIn";

export class AppleController {
  /**
   * Lets the member sign in with Apple and gives what the log-in takes. Null when Apple doesn't
   * vouch for them; fails when they close Apple's dialog.
   */
  static async signIn(): Promise<AppleSignIn | null> {
    const credential = await signInWithApple();
    return (
      credential && {
        ...(await AppleDetailsCache.complete(credential.user, credential)),
        userIdentifier: credential.user,
        identityToken: credential.identityToken,
        authorisationCode: credential.authorizationCode,
        nonce: credential.nonce,
        realUserStatus: credential.realUserStatus,
      }
    );
  }

  /** The same by the host application, which doesn't tell the outcome. */
  static startSignInWithApple(): void {
    AuthApiModule.startSignInWithApple();
  }
}
