import { execFile } from "node:child_process";
import { join } from "node:path";
import { promisify } from "node:util";

const ROOT = join(__dirname, "..");

/** Builds the smallest page that our toolchain can make, and returns its folder. */
export async function buildBarePage(): Promise<string> {
  const build = join(ROOT, ".cache", "bare-page");
  await promisify(execFile)(
    join(ROOT, "node_modules", ".bin", "expo"),
    ["export", "--platform", "web", "--output-dir", build],
    {
      cwd: join(__dirname, "barePage"),
      env: { ...process.env, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" },
    },
  );
  return build;
}
