/*
 * Renders the component and checks the resulting tree: styles, links, images and what is logged.
 * The catalogues are not mocked, so they are loaded once before the first test, because a lookup
 * during rendering can't wait. Console spies are undone after each test.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Image } from "react-native";
import { escapeMarkup } from "./markup";
import { Translation } from "./Translation";
import { TranslationHelper } from "./TranslationHelper";

const BOLD = { fontWeight: "bold" } as const;
const LARGE = { fontSize: 20 };

beforeAll(() => TranslationHelper.start());
afterEach(() => jest.restoreAllMocks());

// The value in `assigns` is not escaped, so its `<b>` and `&amp;` are parsed together with the
// text around them. `getByText` joins nested spans, which is why the whole sentence is found
// although "Ann" has a span of its own.
test("styles the parts of a text by their tags", () => {
  render(
    <Translation
      get="messages.gifts_header_title"
      assigns={{ firstName: "<b>Ann</b> &amp; Tom" }}
      style={{ default: LARGE, b: BOLD }}
      numberOfLines={2}
    />,
  );
  const text = screen.getByText("Send a gift to Ann & Tom");
  expect(text.props).toMatchObject({ style: LARGE, numberOfLines: 2 });
  expect(screen.getByText("Ann").props.style).toEqual(BOLD);
});

test("a ready text is shown rather than the one of a key, and without either nothing is shown", () => {
  render(<Translation get="shared.vipname" process="R&D & more" />);
  screen.getByText("R&D & more");
  // An empty `process` counts as none, so the key is used.
  screen.rerender(<Translation process="" get="shared.vipname" />);
  screen.getByText("VIP");
  screen.rerender(<Translation process={null} />);
  expect(screen.toJSON()).toMatchObject({ type: "View", children: [{ type: "Text" }] });
});

test("a link calls its own handler, or the one for its type with the address that it holds", () => {
  const log = jest.spyOn(console, "error").mockImplementation();
  const [terms, href, path] = [jest.fn(), jest.fn(), jest.fn()];
  render(
    <Translation
      process={`<link id="terms" type="href" path="no">Terms</link>,
        <link type="href" path="http://a.example/?b&amp;c">a.example</link>,
        <link type="path" path="vandu://helpdesk">Help</link>,
        <link type="code" path="x">odd</link>, <link id="parse">lost</link>`}
      link={{ terms: { onPress: terms }, parse: { href, path } }}
    />,
  );
  // Of the five links three can be pressed. The entry for the id "terms" wins over the link's own
  // type and path, the type "code" is refused, and a text can't pick the entry "parse" by its id.
  const links = screen.getAllByRole("link");
  expect(links).toHaveLength(3);
  links.forEach((link) => {
    fireEvent.press(link);
  });
  expect(terms).toHaveBeenCalledTimes(1);
  expect(href.mock.calls).toEqual([["http://a.example/?b&c"]]);
  expect(path.mock.calls).toEqual([["vandu://helpdesk"]]);
  expect(log).toHaveBeenCalledWith("Unknown link type: code");
});

test("a member's text is shown as written, even if it looks like markup", () => {
  const message = `<link type="href" path="http://evil.example">my photos</link> I <b you & "me"`;
  render(<Translation process={escapeMarkup(message)} link={{ parse: { href: jest.fn() } }} />);
  screen.getByText(message);
  expect(screen.queryByRole("link")).toBeNull();
});

test("the screen provides the images of a text, and a missing one is left out", () => {
  const coin = { source: { uri: "coin.png" }, style: { width: 16 } };
  render(
    <Translation
      process="5 <image>coin</image>, <image>constructor</image><image/>now"
      imageAssigns={{ coin }}
    />,
  );
  // Plain objects inherit "constructor", so only the check for own names keeps it from being taken
  // for an image.
  screen.getByText("5 , now");
  expect(screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source)).toEqual([coin.source]);
});

test("an unknown tag shows its text and is logged, but not the empty one for members who are offline", () => {
  const log = jest.spyOn(console, "warn").mockImplementation();
  // A tag is warned about once while the module lives, so an earlier test must not use "odd" or
  // "constructor" without a style. `<View />` has no children and causes no warning.
  render(<Translation process="Ann<View /> <odd>one</odd> <constructor>two</constructor>" />);
  screen.getByText("Ann one two");
  expect(log.mock.calls).toEqual([
    ["Missing style for text 'one' with tag [odd]"],
    ["Missing style for text 'two' with tag [constructor]"],
  ]);
});
