/*
 * Starts the app anew with a protected store that fails at each reading, writing and deleting,
 * then goes from calls without a session to signing in.
 */
import { serviceForTests } from "./TestService";

const service = serviceForTests(null);

test("members can sign in even if the phone's protected store never opens", async () => {
  // The run before has read already that nobody is signed in.
  const run = service.restartApp();
  const secrets: typeof import("../platform/secrets") = require("../platform/secrets");
  for (const operation of ["readSecret", "writeSecret", "deleteSecret"] as const) {
    jest.spyOn(secrets, operation).mockRejectedValue(new Error("Damaged"));
  }
  const { ConfigModule }: typeof import("./ConfigModule") = require("./ConfigModule");
  const { AuthApiModule }: typeof import("./AuthApiModule") = require("./AuthApiModule");
  const { UserModule }: typeof import("./UserModule") = require("./UserModule");
  expect(await ConfigModule.get()).not.toBeNull();
  expect(await AuthApiModule.forgotPassword("member@demo.example")).toBe(true);
  const login = await run.signIn();
  // Nothing could be written to the protected store, so this passes only if the session also works
  // with tokens that were never stored there.
  expect(await UserModule.getSelf(true)).toMatchObject({ userid: login?.user?.userid });
});
