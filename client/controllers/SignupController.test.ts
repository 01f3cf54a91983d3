/*
 * Checks that uploadAvatar stops retrying once another member has signed in during a failed
 * upload.
 */
import { PhotoModule } from "../api/PhotoModule";
import { serviceForTests } from "../api/TestService";
import { Utils } from "../core/Utils";
import { NetworkError } from "../platform/networkError";
import { SignupController } from "./SignupController";

const service = serviceForTests();

test("the photo of a new member isn't sent again from the account of a member who has signed in meanwhile", async () => {
  // Skips the pause of 4 seconds that follows the first failure.
  jest.spyOn(Utils, "sleep").mockResolvedValue();
  const path = await service.newPicture();
  // Only the first upload is faked. A second would reach the real method and show up in paramsOf
  // below.
  jest.spyOn(PhotoModule, "upload").mockImplementationOnce(async () => {
    await service.signIn("friend");
    throw new NetworkError("No answer");
  });
  await expect(SignupController.uploadAvatar(path)).rejects.toThrow("signed out");
  expect(await service.paramsOf("photo.upload")).toEqual([]);
});
