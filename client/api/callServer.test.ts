import * as secrets from "../platform/secrets";
import { AuthApiModule } from "./AuthApiModule";
import { ConfigModule } from "./ConfigModule";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const service = serviceForTests(null);

test("members get in although the phone's protected store never opens", async () => {
  for (const operation of ["readSecret", "writeSecret", "deleteSecret"] as const) {
    jest.spyOn(secrets, operation).mockRejectedValue(new Error("Damaged"));
  }
  expect(await ConfigModule.get()).not.toBeNull();
  expect(await AuthApiModule.forgotPassword("member@demo.example")).toBe(true);
  const login = await service.signIn();
  expect(await UserModule.getSelf(true)).toMatchObject({ userid: login?.user?.userid });
});
