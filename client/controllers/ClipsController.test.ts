import { serviceForTests } from "../api/TestService";
import { FileHelper } from "../core/FileHelper";
import { ClipsController } from "./ClipsController";

const service = serviceForTests();

test("a clip that can't be made smaller is sent as it was recorded", async () => {
  jest.spyOn(FileHelper, "compressVideo").mockRejectedValue(new Error("No room left"));
  expect(await ClipsController.sendClip(105, await service.newVideo(), true)).toBe(true);
  expect(await service.paramsOf("Clip.uploadVideo")).toMatchObject([{ toId: 105, sound: true }]);
});
