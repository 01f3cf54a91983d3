import { runInThisContext } from "node:vm";

// Lets a test that draws as a phone reach the embedded service: import this before all else. What
// speaks to a phone's network and facts is replaced by its twin for Node, and Node's own `fetch` is
// taken back from the dead one that the toolkit puts in its place.

jest.mock("../platform/appState", () => jest.requireActual("../platform/appState.node"));
jest.mock("../platform/deviceFacts", () => jest.requireActual("../platform/deviceFacts.node"));
jest.mock("../platform/http", () => jest.requireActual("../platform/http.node"));
jest.mock("../platform/secrets", () => jest.requireActual("../platform/secrets.node"));

Object.assign(globalThis, runInThisContext("({ AbortController, Blob, fetch, FormData })"));

/** There each call is told, which would bury what a test reports. */
console.debug = () => {};
