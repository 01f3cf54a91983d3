import { act, render, screen } from "@testing-library/react-native";
import { Dimensions, PixelRatio } from "react-native";
import { Photo } from "../../model/photos";
import { RemoteImage } from "../../platform/RemoteImage";
import { RemotePicture } from "./RemotePicture";

let tellConnection: (isConnected: boolean) => void = () => {};
jest.mock("../../platform/connection", () => ({
  onConnectionChange: (listener: typeof tellConnection) => {
    // Only the last listener is kept. It hears at once that there is a connection, so a test can
    // then play its loss and return.
    tellConnection = listener;
    listener(true);
  },
}));

const fallback = require("../../../resources/images/shared/no-profile_40.png");

/**
 * Each address is different, so the expected text shows which picture was taken.
 */
const photo = (fields: Partial<Photo> = {}) =>
  Object.assign(new Photo(), {
    thumbnailUrl: "thumbnail",
    thumbnailBlurUrl: "thumbnail-blur",
    smallUrl: "small",
    smallBlurUrl: "small-blur",
    smallWidth: 300,
    smallHeight: 400,
    fullUrl: "full",
    fullBlurUrl: "full-blur",
    ...fields,
  });

const shown = () => screen.UNSAFE_getByType(RemoteImage).props;

test.each<[string, Photo, object, object, string | null]>([
  ["a face in a row", photo(), { width: 30, height: 30 }, {}, "thumbnail"],
  ["a cell of a grid", photo(), { width: 140, height: 140 }, {}, "small"],
  ["more upright than the small picture", photo(), { width: 140, height: 210 }, {}, "full"],
  ["the whole width", photo(), { width: "100%", height: 140 }, {}, "full"],
  ["hidden", photo(), { width: "100%", height: 140 }, { blurred: true }, "full-blur"],
  [
    "hidden, and there is no large blurred picture",
    photo({ fullBlurUrl: null }),
    { width: "100%", height: 140 },
    { blurred: true },
    "small-blur",
  ],
  ["a video", photo({ isVideo: true }), { width: "100%", height: 140 }, {}, "small"],
  ["no picture", photo({ fullUrl: "" }), { width: 30, height: 30 }, {}, null],
])("takes the smallest picture that is sharp enough: %s", (_, picture, style, props, address) => {
  // The component counts at most 2 pixels per point. A cell of 140 points needs 280 pixels and
  // fits the small picture of 300 by 400, while a height of 210 needs 420 and doesn't. At the full
  // density of 3 the cell would need 420 as well.
  jest.spyOn(PixelRatio, "get").mockReturnValue(3);
  // A width in percent counts as the window's: 2 * 390 = 780 pixels, more than the small picture
  // has.
  jest
    .spyOn(Dimensions, "get")
    .mockReturnValue({ width: 390, height: 844, scale: 3, fontScale: 1 });
  render(<RemotePicture picture={picture} style={style} {...props} />);
  expect(shown().address).toBe(address);
});

test("keeps private photos off the disk", () => {
  const isPrivate = (props: object) => {
    render(<RemotePicture picture={photo()} style={{}} {...props} />);
    return shown().isPrivate;
  };
  expect(isPrivate({})).toBe(false);
  expect(isPrivate({ picture: photo({ type: "PRIVATE" }) })).toBe(true);
  // A bare address has no type, so here only the property can tell.
  expect(isPrivate({ picture: "once", isPrivate: true })).toBe(true);
});

test("a picture that can't be loaded is replaced in every view, until the connection is back", () => {
  const view = <RemotePicture picture="lost" fallback={fallback} style={{}} />;
  render(view);
  expect(shown()).toMatchObject({ address: "lost", standIn: null });
  act(() => shown().onFail());
  expect(shown()).toMatchObject({ address: null, standIn: fallback });
  // A fresh view has no state of its own from before, so the null below comes from the shared
  // memory.
  screen.unmount();
  render(view);
  expect(shown().address).toBeNull();

  // Losing the connection changes nothing yet; its return allows the next try. The fallback then
  // stays until the picture has arrived.
  act(() => tellConnection(false));
  expect(shown().address).toBeNull();
  act(() => tellConnection(true));
  expect(shown()).toMatchObject({ address: "lost", standIn: fallback });
  act(() => shown().onArrive());
  expect(shown()).toMatchObject({ address: "lost", standIn: null });
});

test("a picture that couldn't be loaded is tried once more when another one arrives", () => {
  render(
    <>
      <RemotePicture picture="gone" style={{}} />
      <RemotePicture picture="next" style={{}} />
    </>,
  );
  const [gone, next] = screen.UNSAFE_getAllByType(RemoteImage);
  const tries: unknown[] = [];
  for (let i = 0; i < 5; i++) {
    if (gone?.props.address) {
      // A null address means that nothing is being loaded, so there is nothing that could fail.
      act(() => gone.props.onFail());
    }
    act(() => next?.props.onArrive());
    tries.push(gone?.props.address);
  }
  // Each entry is read after a failure and an arrival. The first two arrivals bring the address
  // back; after the third failure it stays away, however many pictures arrive.
  expect(tries).toEqual(["gone", "gone", null, null, null]);
});
