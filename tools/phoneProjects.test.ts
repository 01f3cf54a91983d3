/*
 * Has Expo write the Android and iPhone projects into a temporary folder, then picks permissions,
 * usage texts and root names out of them by pattern. The tests share that one project: it is made
 * once before them, they only read it, and it is deleted after the last.
 */
import { execFileSync } from "node:child_process";
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";

const ROOT = join(__dirname, "..");
const SOURCES = ["app.json", "package.json", "resources/images/app", "tools/withVandu.js"];
/**
 * Takes the last part of a name, so `android.permission.CAMERA` gives `CAMERA`. The lookahead
 * skips an entry with "remove" later on the same line; BLOCKED collects those.
 */
const PERMISSION = /<uses-permission\s+android:name="[\w.]+\.(\w+)"(?!.*"remove")/g;
const BLOCKED = /<uses-permission android:name="[\w.]+\.(\w+)".*"remove"/g;

const project = mkdtempSync(join(tmpdir(), "phone-projects-"));
const read = (path: string) => readFileSync(join(project, path), "utf8");
const found = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, name]) => name);

beforeAll(() => {
  for (const source of SOURCES) {
    cpSync(join(ROOT, source), join(project, source), { recursive: true });
  }
  // Gives the copy its packages without copying them; `askedByPackages` reads their manifests
  // through this link too.
  symlinkSync(join(ROOT, "node_modules"), join(project, "node_modules"));
  const expo = join(ROOT, "node_modules", ".bin", "expo");
  execFileSync(expo, ["prebuild", "--no-install"], {
    cwd: project,
    env: { ...process.env, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" },
    stdio: ["ignore", "ignore", "inherit"],
  });
});

afterAll(() => rmSync(project, { recursive: true }));

/** The permissions that packages ask for. Gradle adds them to the app's own. */
function askedByPackages(): (string | undefined)[] {
  const { dependencies } = JSON.parse(read("package.json"));
  // Covers direct dependencies only; one without an Android manifest at this path adds nothing.
  return Object.keys(dependencies).flatMap((name) => {
    const manifest = `node_modules/${name}/android/src/main/AndroidManifest.xml`;
    return existsSync(join(project, manifest)) ? found(read(manifest), PERMISSION) : [];
  });
}

test("the project for Android asks only for the permissions that the app uses", () => {
  const manifest = read("android/app/src/main/AndroidManifest.xml");
  const blocked = found(manifest, BLOCKED);
  const asked = new Set([...found(manifest, PERMISSION), ...askedByPackages()]);
  // A permission that a package asks for drops out if the app's manifest removes it. Sorting makes
  // the order of the packages irrelevant.
  expect([...asked].filter((name) => !blocked.includes(name)).sort()).toEqual([
    "ACCESS_COARSE_LOCATION",
    "ACCESS_FINE_LOCATION",
    "ACCESS_NETWORK_STATE",
    "ACCESS_WIFI_STATE",
    "BILLING",
    "CAMERA",
    "INTERNET",
    "POST_NOTIFICATIONS",
    "READ_CONTACTS",
    "READ_EXTERNAL_STORAGE",
    "READ_MEDIA_IMAGES",
    "READ_MEDIA_VIDEO",
    "READ_MEDIA_VISUAL_USER_SELECTED",
    "RECORD_AUDIO",
    "VIBRATE",
    "WAKE_LOCK",
    "WRITE_EXTERNAL_STORAGE",
  ]);
  expect(manifest).toContain('<package android:name="com.instagram.android"/>');
  expect(read("android/app/src/main/res/drawable-mdpi/notification.png")).not.toBe("");
});

test("the project for iPhones gives reasons only for the permissions that the app uses", () => {
  const reasons = found(read("ios/Vandu/Info.plist"), /<key>NS(\w+)UsageDescription<\/key>/g);
  // Not sorted, so the order of the keys in the file counts too.
  expect(reasons).toEqual([
    "Camera",
    "Contacts",
    "LocationWhenInUse",
    "Microphone",
    "PhotoLibraryAdd",
    "PhotoLibrary",
  ]);
});

test("both projects mount a root that `index.ts` registers", () => {
  const roots = found(readFileSync(join(ROOT, "index.ts"), "utf8"), /registerComponent\("(\w+)"/g);
  const [onAndroid] = found(
    read("android/app/src/main/java/com/vandu/app/MainActivity.kt"),
    /getMainComponentName\(\): String = "(\w+)"/g,
  );
  const [onIphone] = found(read("ios/Vandu/AppDelegate.swift"), /withModuleName: "(\w+)"/g);
  // `index.ts` may register more roots than these two. A pattern that finds nothing gives
  // undefined, which is no registered root, so the test fails.
  expect(roots).toEqual(expect.arrayContaining([onAndroid, onIphone]));
});

test("writing the projects doesn't change `app.json`", () => {
  // Expo ran on the copy, so a change it made there would show against the original.
  expect(read("app.json")).toBe(readFileSync(join(ROOT, "app.json"), "utf8"));
});
