import { TestService } from "./TestService";
import { UserModule } from "./UserModule";

let service: TestService;
beforeAll(async () => {
  service = await TestService.start();
});
afterAll(() => service.stop());

test("a fresh cached read asks no server", async () => {
  const login = await service.signIn();
  expect(login?.success).toBe(true);
  const user = await UserModule.getSelf();
  expect(user?.userid).toBe(login?.user?.userid);
  await UserModule.getSelf();
  expect(await service.calls()).toEqual(["auth.logInByUserPass"]);
});
