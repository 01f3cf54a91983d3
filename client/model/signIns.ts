import { record } from "./BaseModel";
import { untyped } from "./fieldTypes";
import { User } from "./members";

/** What the service tells of somebody who has signed in with Apple and isn't a member yet. */
interface AppleExtraData {
  readonly email?: string | null;
  readonly appleId?: string | null;
  readonly refreshToken?: string | null;
}

export class LoginSuccess extends record("LoginSuccess", () => ({
  success: Boolean,
  /** The login token, or the one to go on with when `success` is false. */
  token: String,
  /** When `success` is false, the page that completes the login. */
  startPage: String,
  user: User,
  rememberToken: String,
  extraData: untyped<AppleExtraData>(),
})) {}

export class FbUser extends record("FbUser", () => ({
  id: String,
  first_name: String,
  email: String,
  /** "MM/DD/YYYY"; "01/01/1800" for none. */
  birthday: String,
  access_token: String,
  avatar: String,
  gender: String,
})) {}

export class LoginOrRegisterByFacebookResponse extends record(
  "LoginOrRegisterByFacebookResponse",
  () => ({
    exists: Boolean,
    startPage: String,
    fbUser: FbUser,
  }),
) {}

/** Signs the member in again when the login token is refused. Built on the device. */
export class RememberToken extends record("RememberToken", () => ({
  userId: Number,
  token: String,
})) {}

export class Startpage extends record("Startpage", () => ({
  startPage: String,
})) {}

export class SuccessStartPage extends record("SuccessStartPage", () => ({
  success: Boolean,
  startPage: String,
  /** Address to open. */
  url: String,
})) {}

/** Keys with which the host lets a member in. */
export class SingleSignOnData extends record("SingleSignOnData", () => ({
  firstName: String,
  avatarUrl: String,
  lk: String,
  rk: String,
  instant: Boolean,
})) {}

/** What an older app left of a sign-in. It can hold a password: never read, log or show it. */
export class MigrationLoginDetails extends record("MigrationLoginDetails", () => ({
  login_type: Number,
  login_username: String,
  login_password: String,
  login_lk: String,
  login_rk: String,
  login_facebook_token: String,
})) {}
