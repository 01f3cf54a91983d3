/** Numbers that a dialog shows for the help desk. They are the app's own, not the server's. */
export const LoginFailure = {
  REFUSED: 107,
  NO_FACEBOOK_TOKEN: 110,
  NO_FACEBOOK: 111,
  NO_ANSWER: 1000,
} as const;

const NUMBERS: ReadonlyMap<string, number> = new Map([
  ["ERROR_LOGIN_FLOOD", 106],
  ["ERROR_LOGIN_FACEBOOK_INVALIDTOKEN", 108],
  ["ERROR_LOGIN_FACEBOOK_REFRESHTOKEN", 109],
  ["ERROR_REGISTRATION_TOOOLD", 112],
  ["ERROR_REGISTRATION_FAILED", 113],
]);

export const failureNumber = (code: string): number => NUMBERS.get(code) ?? LoginFailure.REFUSED;
