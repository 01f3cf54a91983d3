/*
 * Runs `ApiModule` against a real HTTP server on this machine and checks both directions: the form
 * and headers it sends, and how it turns an answer into a value or an error. A test sets `answer`
 * and perhaps `tokens`, then makes a `call`, and the server leaves what it got in `received`.
 * These variables are shared, so the tests rely on running one after another. The last test puts
 * the embedded service in the place of the local server.
 */
import { mkdtempSync, writeFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { ApplicationConstants } from "../platform/constants";
import { ApplicationModule } from "../platform/host";
import { md5 } from "../platform/md5";
import { ApiModule } from "./ApiModule";
import { ApiRequest } from "./ApiRequest";
import { LoginSuccess } from "./signIns";

/**
 * Changes the shared constants in place, and nothing here puts them back. What the last test sets
 * stays, so a test added after it must set the host again.
 */
const setHost = (host: object) => Object.assign(ApplicationConstants, host);

/** What the server got last, and what it answers next. */
let received: { fields: [string, FormDataEntryValue][]; headers: Record<string, unknown> };
let answer = "";

const server = createServer(async (request, response) => {
  const chunks: Buffer[] = [];
  for await (const chunk of request) {
    chunks.push(chunk);
  }
  const contentType = request.headers["content-type"] ?? "";
  // `Response` serves as a parser: given the request's own content type, which names the boundary
  // between the parts, it can take the multipart form to pieces.
  const body = new Response(Buffer.concat(chunks), { headers: { "content-type": contentType } });
  // The type comes from React Native, whose forms can't be read.
  const form: unknown = await body.formData();
  const fields = [...(form as Iterable<[string, FormDataEntryValue]>)];
  received = { fields, headers: request.headers };
  // The status says nothing: only the body counts.
  response.writeHead(500).end(answer);
});

let tokens = { login: "", logout: "" };

beforeAll(async () => {
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const { port } = server.address() as AddressInfo;
  const build = { buildType: "staging", environment: "staging" };
  setHost({ apiUrl: `http://127.0.0.1:${port}/`, appId: "app", appSecret: "secret", ...build });
  // The readers look at `tokens` at each call, so a test can replace the whole object later.
  ApiModule.setTokenReader({
    getLoginToken: async () => tokens.login,
    getLogoutToken: async () => tokens.logout,
  });
});

beforeEach(() => {
  tokens = { login: "", logout: "" };
  for (const level of ["log", "debug", "warn"] as const) {
    jest.spyOn(console, level).mockImplementation();
  }
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => {
  server.close();
  server.closeAllConnections();
});

function call(method: string, fields: object = {}): Promise<unknown> {
  return ApiModule.DoRequest(Object.assign(new ApiRequest(), { method }, fields));
}

/**
 * `JSON.stringify` drops an undefined response, so `success(undefined)` is an answer with the code
 * 200 and no `response` field.
 */
const success = (response: unknown) => JSON.stringify({ clb: { code: 200, response } });

test("a call is sent signed, with its fields in order", async () => {
  answer = success({ done: true });
  tokens = { login: "in", logout: "out" };
  const params = { b: 'é "x"', a: null };
  expect(await call("user.vote", { params })).toEqual({ done: true });

  // The signature covers this exact text, followed by the request id and the secret, so even
  // another order of the keys would change it. The null is sent too, not dropped.
  const request = '[{"params":{"b":"é \\"x\\"","a":null},"method":"user.vote","key":"clb"}]';
  const requestId = String(Object.fromEntries(received.fields).requestid);
  expect(received.fields).toEqual([
    ["appid", "app"],
    ["request", request],
    ["token", "in"],
    ["requestid", expect.stringMatching(/^\d{13}$/)],
    ["sig", md5(`${request}${requestId}secret`)],
  ]);
  expect(received.headers).toMatchObject({
    "user-agent": expect.stringMatching(/^vandu staging\/1\.0\.0 Android\/\S+ Model\/Node Node /),
    "x-system": "ANDROID",
    "x-device-model": "Node Node",
    "x-os-version": "staging",
    "x-device-type": "phone",
    "accept-language": "en-US",
    "x-app-version": "1.0.0",
    "x-app-build": "1",
  });
});

test("without a log-in the logged-out token is sent, and a file stands between token and request id", async () => {
  answer = success(null);
  expect(await call("config.get")).toBeNull();
  expect(received.fields.map(([name]) => name)).toEqual(["appid", "request", "requestid", "sig"]);
  expect(received.fields[1]?.[1]).toBe('[{"params":{},"method":"config.get","key":"clb"}]');

  const path = join(mkdtempSync(join(tmpdir(), "vandu-")), "clip");
  writeFileSync(path, "moving pictures");
  tokens = { login: "", logout: "out" };
  // Two files are given but a single `file` field is expected, holding the first. Its type is
  // `image/jpeg` even though the name ends in mp4.
  await call("clip.upload", { files: { "video.mp4": path, "second.mp4": path } });
  expect(received.fields.map(([name]) => name)).toEqual([
    "appid",
    "request",
    "token",
    "file",
    "requestid",
    "sig",
  ]);
  expect(received.fields[2]?.[1]).toBe("out");
  const file = received.fields[3]?.[1] as File;
  expect([file.name, file.type, await file.text()]).toEqual([
    "video.mp4",
    "image/jpeg",
    "moving pictures",
  ]);
});

/**
 * The item id 0 is expected as undefined, while the product id 42 is kept. `data` holds the whole
 * record as it came.
 */
const CREDITS = { code: 510, reason: "No credits", productid: 42, itemid: 0 };

// The HTTP status is 500 in every row, so the body alone decides. The number 200 in it means
// success, but the text "200" is refused. Several errors keep their order and none is dropped:
// 122, "124" and 128 give three codes, the middle one `ERROR_UNKNOWN_CODE`.
test.each<[what: string, body: string, error: object]>([
  ["no JSON", "<html>", { name: "SyntaxError" }],
  ["null", "null", { name: "Error", code: undefined, message: "" }],
  [
    "an expired token",
    '{"clb":{"code":401}}',
    { code: "ERROR_UNAUTHORIZED", message: "Unauthorized" },
  ],
  [
    "a refused call",
    '{"clb":{"code":500,"response":{"code":410}}}',
    { name: "NativeError", code: "ERROR_PROFILE_USERNOTFOUND" },
  ],
  [
    "a refused call with a text",
    '{"clb":{"code":"200","response":"Down"}}',
    { name: "NativeError", code: "ERROR_UNKNOWN_CODE", message: "Down" },
  ],
  [
    "a refusal by name",
    '{"code":"ERROR_PHOTOLIKE_NOT_ALLOWED","response":"Not allowed"}',
    { name: "NativeError", code: "ERROR_PHOTOLIKE_NOT_ALLOWED", message: "Not allowed" },
  ],
  [
    "one error",
    success({ error: CREDITS }),
    {
      name: "NativeError",
      code: "ERROR_CREDITS_NOTENOUGHCREDITS",
      message: "No credits",
      productId: 42,
      itemId: undefined,
      data: CREDITS,
    },
  ],
  [
    "several errors",
    success({ errors: [122, "124", 128] }),
    {
      name: "NativeError",
      code: "ERROR_MULTIPLE_ERRORS",
      message: "API 200OK with Error",
      errorCodes: [
        "ERROR_REGISTRATION_FIRSTNAME_EMPTY",
        "ERROR_UNKNOWN_CODE",
        "ERROR_REGISTRATION_PASSWORD_TOOSHORT",
      ],
      data: [],
    },
  ],
  [
    "errors of no known shape",
    success({ error: "broken", errors: 7 }),
    { code: "ERROR_MULTIPLE_ERRORS", errorCodes: [] },
  ],
])("an answer with %s is rejected with the right error", async (_, body, error) => {
  answer = body;
  await expect(call("user.vote")).rejects.toMatchObject(error);
});

test("any other answer is handed on as it is", async () => {
  // Falsy values must not be taken for a missing answer, nor an `error` of null for a failure.
  for (const response of [0, false, "", [], { errorText: "no error", error: null }]) {
    answer = success(response);
    expect(await call("user.vote")).toEqual(response);
  }
  answer = success(undefined);
  expect(await call("user.vote")).toBeNull();
  expect(console.debug).toHaveBeenCalledTimes(1);
});

test("the partner's credentials reach the host, whose failure doesn't undo the sign-in", async () => {
  const connect = jest.spyOn(ApplicationModule, "setVanduConnectCredentials");
  const response = { token: "t", connectCode: { authorizationCode: "hidden", userId: 7 } };
  answer = success(response);
  // The same response to another method must leave the host alone, so it is the method, not the
  // `connectCode` in the answer, that decides.
  await call("user.vote");
  expect(connect).not.toHaveBeenCalled();

  connect.mockRejectedValueOnce(new Error("hidden is no code"));
  expect(await call("Auth.login")).toEqual(response);
  expect(connect).toHaveBeenCalledWith("hidden", "7");
  // The host's error repeats the code, so a warning that logged this error's message would fail
  // here.
  expect(JSON.stringify(jest.mocked(console.warn).mock.calls)).not.toContain("hidden");
});

test("the embedded service takes the signature, and its answer fits the records", async () => {
  // No plain import: the service is checked with the types of Node, not with those of a phone.
  const folder = "../../service";
  const { startService } = await import(`${folder}/startService`);
  const { serviceSettings } = await import(`${folder}/settings`);
  const service = await startService({ port: 0, quiet: true });
  try {
    setHost(service);
    const params = { email: "member@demo.example", password: serviceSettings.demoPassword };
    const answer = LoginSuccess.fromJson(await call("auth.logInByUserPass", { params }));
    expect(answer?.user?.firstName).toBe("Emma");

    tokens.login = answer?.token ?? "";
    expect(await call("user.self")).toMatchObject({ userid: answer?.user?.userid });
    // Another secret gives another signature, so the service must refuse the very call that it has
    // just answered.
    setHost({ appSecret: "another" });
    await expect(call("user.self")).rejects.toThrow();
  } finally {
    await service.stop();
  }
});
