/**
 * No answer has come: there is no connection, or the server took
 * too long. Unlike an error of the server, it has no `code`.
 */
export class NetworkError extends Error {
  name = "NetworkError";
}
