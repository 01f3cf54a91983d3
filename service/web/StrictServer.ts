import { type IncomingMessage, Server } from "node:http";

const hasAddress = ({ url }: IncomingMessage) => URL.canParse(url ?? "", "http://localhost");

/**
 * Refuses requests whose address can't be read, such as "//[", before anybody listens to them: the
 * socket library raises an error there that nobody can catch, and it would end the whole service.
 */
export class StrictServer extends Server {
  override emit(event: string, ...values: unknown[]): boolean {
    const [request] = values;
    if ((event === "request" || event === "upgrade") && !hasAddress(request as IncomingMessage)) {
      const { socket } = request as IncomingMessage;
      socket.on("error", () => socket.destroy());
      socket.end("HTTP/1.1 400 Bad Request\r\nConnection: close\r\n\r\n");
      return true;
    }
    return super.emit(event, ...values);
  }
}
