/** No answer came: no connection, or none in time. It has no `code`, unlike an error of the server. */
export class NetworkError extends Error {
  name = "NetworkError";
}
