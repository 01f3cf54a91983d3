/*
 * Checks that texts come back as written and that files and folders are told apart.
 */
import * as files from "./files";

describe("files", () => {
  it("keeps texts below a folder and lists them", async () => {
    // Before the folder exists, reading gives null instead of failing.
    expect(await files.readText("kept/a")).toBeNull();
    expect(await files.listFolder("kept")).toEqual([]);
    await files.makeFolder("kept/inner");
    await files.writeText("kept/a", "ä");
    await files.writeText("kept/inner/b", "b");
    expect(await files.readText("kept/a")).toBe("ä");
    // Sorted, so that the test doesn't depend on the order of the names.
    expect((await files.listFolder("kept")).sort()).toEqual(["a", "inner"]);
    expect([await files.isFolder("kept/inner"), await files.isFolder("kept/a")]).toEqual([
      true,
      false,
    ]);
    expect([await files.fileExists("kept/inner"), await files.fileExists("kept/a")]).toEqual([
      false,
      true,
    ]);
  });
});
