import { render, screen } from "@testing-library/react-native";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { MediaSharing } from "./MediaSharing";

beforeAll(() => TranslationHelper.start());

test("members who refuse the microphone can still send a photo from their library", async () => {
  jest
    .spyOn(Permissions, "request")
    .mockImplementation(async (name) => (name === "microphone" ? "denied" : "granted"));
  const navigation = fakeNavigation();
  const dataPhoto = { uri: "file:///chosen.jpg" };
  render(<MediaSharing navigation={navigation} threadId={1002} dataPhoto={dataPhoto} />);
  expect(await screen.findByRole("button", { name: "Send" })).toBeOnTheScreen();
  expect(navigation.goBack).not.toHaveBeenCalled();
});
