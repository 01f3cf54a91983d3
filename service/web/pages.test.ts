/*
 * Asks a running service for its text pages and checks where their links lead. readPage picks the
 * title and the links out of the HTML with patterns, and tells the service through a header
 * whether the page is to stand alone or in a frame. One service, started before the tests, answers
 * them both.
 */
import { type RunningService, startService } from "../startService";
import { pageTexts } from "./texts";

let service: RunningService;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
});
afterAll(() => service.stop());

async function readPage(address: string, place: "document" | "iframe") {
  const url = new URL(address, `http://127.0.0.1:${service.port}`);
  const page = await (await fetch(url, { headers: { "Sec-Fetch-Dest": place } })).text();
  const links = [...page.matchAll(/<a href="([^"]+)"/g)].map(([, link]) => link as string);
  return { title: /<title>(.*?)<\/title>/.exec(page)?.[1], links };
}

test("every page has a link back to the app, and its other links lead to existing pages", async () => {
  const titles = Object.values(pageTexts).map(({ title }) => title);
  for (const name of Object.keys(pageTexts)) {
    const { links } = await readPage(`/pages/${name}`, "document");
    // The name stands on both sides only so that a failure shows which page it was.
    expect([name, links.at(-1)]).toEqual([name, "/"]);
    for (const link of links.slice(0, -1)) {
      expect(titles).toContain((await readPage(link, "document")).title);
    }
  }
});

test("a page that the app shows in a frame has no link that would open the app inside it", async () => {
  for (const address of ["/ornu", "/qel", "/pages/closed", "/pages/terms"]) {
    expect((await readPage(address, "iframe")).links).not.toContain("/");
  }
  // A page without any links would pass the check above as well; this shows that one link is left.
  expect((await readPage("/ornu", "iframe")).links).toHaveLength(1);
});
