import type { IncomingMessage, ServerResponse } from "node:http";
import { connect } from "node:net";
import type { Duplex } from "node:stream";
import { send } from "./http";

/**
 * Serves the app as the bundler's development server builds it. The page's scripts come straight
 * from there, since that is where they look for the changes that reload them.
 */
export class DevelopmentFiles {
  constructor(private readonly origin: string) {}

  async text(path: string): Promise<string | null> {
    const answer = await fetch(`${this.origin}/${path === "index.html" ? "" : path}`);
    if (!answer.ok) {
      return null;
    }
    return (await answer.text()).replace(/(<script[^>]* src=")\//g, `$1${this.origin}/`);
  }

  async serve(_path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const answer = await fetch(this.origin + request.url);
    const type = answer.headers.get("content-type") ?? "application/octet-stream";
    // For every path that it doesn't know the bundler answers with the app's page.
    if (!answer.ok || type.startsWith("text/html")) {
      return false;
    }
    const body = Buffer.from(await answer.arrayBuffer());
    send(response, 200, type, body, { "Cache-Control": "no-cache" });
    return true;
  }

  /** Hands on the sockets over which the page hears of changes. */
  passOn(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const { hostname, port, host } = new URL(this.origin);
    const server = connect(Number(port), hostname, () => {
      const headers = Object.entries({ ...request.headers, host, origin: this.origin });
      const lines = headers.map(([name, value]) => `${name}: ${value}`);
      server.write(`GET ${request.url} HTTP/1.1\r\n${lines.join("\r\n")}\r\n\r\n`);
      server.write(head);
      server.pipe(socket).pipe(server);
    });
    server.on("error", () => socket.destroy());
    socket.on("close", () => server.destroy());
  }
}
