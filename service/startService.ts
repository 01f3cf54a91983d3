import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { controlServer } from "./control/testControl";
import { ServiceState } from "./ServiceState";
import { serviceSettings } from "./settings";
import { DevelopmentFiles } from "./web/DevelopmentFiles";
import { FrontDoor } from "./web/FrontDoor";
import { StaticFiles } from "./web/StaticFiles";
import { StrictServer } from "./web/StrictServer";
import { attachChat, attachRooms } from "./web/sockets";

const LOOPBACK = "127.0.0.1";
/**
 * Idle connections stay open this long. Closed sooner, one may be cut off just as the next request
 * arrives.
 */
const IDLE_CONNECTION_MS = 60_000;

export interface ServiceOptions {
  /** For the app, the API, the chat and the pages; 0 = any free port. */
  port: number;
  /** For the live rooms; any free port when left out. */
  roomsPort?: number;
  /** For the test control, which is off when left out; 0 = any free port. */
  controlPort?: number;
  /** Where the browser build lies: a folder, or the address of a development server. */
  build?: string;
  buildType?: string;
  /** Equal seeds give equal worlds. */
  seed?: string;
  /** Stops the clock at this time in unix seconds. */
  now?: number;
  quiet?: boolean;
}

export interface RunningService {
  port: number;
  roomsPort: number;
  controlPort: number | null;
  apiUrl: string;
  chatUrl: string;
  appId: string;
  appSecret: string;
  stop(): Promise<void>;
}

function listen(server: Server, port: number): Promise<number> {
  server.keepAliveTimeout = IDLE_CONNECTION_MS;
  return new Promise((resolve, reject) => {
    server.once("error", (error: NodeJS.ErrnoException) => {
      reject(error.code === "EADDRINUSE" ? new Error(`Port ${port} is taken.`) : error);
    });
    server.listen(port, LOOPBACK, () => resolve((server.address() as AddressInfo).port));
  });
}

/** Also ends connections that clients keep open, so that the port is free at once. */
function close(server: Server): Promise<void> {
  return new Promise((resolve) => {
    server.close(() => resolve());
    server.closeAllConnections();
  });
}

/** Starts the whole service in this process, for this machine only. */
export async function startService(options: ServiceOptions): Promise<RunningService> {
  const servers: Server[] = [];
  const open = async (server: Server, port: number) => {
    servers.push(server);
    return listen(server, port).catch(async (error: unknown) => {
      await Promise.all(servers.map(close));
      throw error;
    });
  };

  const main = new StrictServer();
  const rooms = new StrictServer();
  const port = await open(main, options.port);
  const roomsPort = await open(rooms, options.roomsPort ?? 0);
  const addresses = {
    origin: `http://${LOOPBACK}:${port}`,
    chat: `ws://${LOOPBACK}:${port}/chat`,
    rooms: `http://${LOOPBACK}:${roomsPort}`,
    // Under another name of this machine, the paywall is another site than the app for a browser.
    shop: `http://localhost:${port}`,
  };
  const state = new ServiceState(addresses, options.seed ?? "vandu", options.now ?? null);
  const log = (line: string) => {
    if (!options.quiet) {
      console.info(`${new Date().toISOString().slice(11, 19)} ${line}`);
    }
  };
  const build = options.build ?? join(__dirname, "..", "dist");
  const files = /^https?:/.test(build) ? new DevelopmentFiles(build) : new StaticFiles(build);
  const frontDoor = new FrontDoor(state, files, options.buildType ?? "release", log);
  main.on("request", (request, response) => frontDoor.answer(request, response));
  const endChats = attachChat(
    main,
    () => state.world,
    files instanceof DevelopmentFiles ? files.passOn.bind(files) : undefined,
  );
  const endRooms = attachRooms(rooms, () => state.world);
  const controlPort =
    options.controlPort === undefined
      ? null
      : await open(controlServer(state), options.controlPort);

  return {
    port,
    roomsPort,
    controlPort,
    apiUrl: FrontDoor.apiUrl(addresses.origin),
    chatUrl: addresses.chat,
    appId: serviceSettings.appId,
    appSecret: serviceSettings.appSecret,
    async stop() {
      state.world.stop();
      endChats();
      endRooms();
      await Promise.all(servers.map(close));
    },
  };
}
