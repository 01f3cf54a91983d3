// Starts the service by itself:
//   PORT=4600 npx tsx service/main.ts [--control] [--build=dist] [--build-type=debug]
import { parseArgs } from "node:util";
import { demoAccounts } from "./accounts";
import { startService } from "./startService";

const DEFAULT_PORT = 4600;

function greeting(address: string): string {
  const accounts = demoAccounts();
  const width = Math.max(...accounts.map(({ email }) => email.length));
  const rows = accounts.map(({ email, note }) => `  ${email.padEnd(width)}  ${note}`);
  // The list is longer than a terminal: what everybody needs comes last.
  return [
    "Accounts to sign in with:",
    ...rows,
    "",
    `Vandu runs at ${address}`,
    `Sign in as ${accounts[0]?.email}, or as any other of these. The password is ${accounts[0]?.password}`,
    "",
  ].join("\n");
}

async function main(): Promise<void> {
  const { values } = parseArgs({
    options: {
      control: { type: "boolean" },
      "build-type": { type: "string" },
      build: { type: "string" },
    },
  });
  const port = Number(process.env.PORT || DEFAULT_PORT);
  if (!(port > 0 && port < 65_534)) {
    throw new Error("PORT has to be a number below 65534.");
  }
  const service = await startService({
    port,
    roomsPort: port + 1,
    controlPort: values.control ? port + 2 : undefined,
    buildType: values["build-type"],
    build: values.build,
  });
  console.info(greeting(`http://127.0.0.1:${service.port}`));
  // Nothing is kept on disk, so there is nothing to wait for.
  for (const signal of ["SIGTERM", "SIGINT"] as const) {
    process.on(signal, () => process.exit(0));
  }
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
