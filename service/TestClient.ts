import { createHash } from "node:crypto";
import { isMap } from "./api/parameters";
import { callControl } from "./control/callControl";
import { emailOf } from "./scenarios";
import { serviceSettings } from "./settings";
import type { RunningService } from "./startService";

/** The `error` or `errors` of an answer, or the envelope's own refusal. */
export class RefusedCall extends Error {
  constructor(
    method: string,
    readonly refusal: unknown,
  ) {
    super(`${method}: ${JSON.stringify(refusal)}`);
  }

  get code(): unknown {
    return isMap(this.refusal) ? this.refusal.code : undefined;
  }
}

let joined = 0;

/** Calls a running service as the app would, with signed requests of its own making. */
export class TestClient {
  token: string | null = null;
  rememberToken: string | null = null;

  constructor(
    private readonly service: RunningService,
    private readonly deviceId = "test-device",
  ) {}

  /** The whole body of the answer, refusals too. */
  async send(
    method: string,
    params: Record<string, unknown> = {},
    { file, change = (form) => form }: { file?: Blob; change?: (form: FormData) => FormData } = {},
  ): Promise<unknown> {
    const request = JSON.stringify([{ params, method, key: "clb" }]);
    const requestId = String(Date.now());
    const signed = request + requestId + this.service.appSecret;
    const form = new FormData();
    form.set("appid", this.service.appId);
    form.set("request", request);
    if (this.token) {
      form.set("token", this.token);
    }
    if (file) {
      form.set("file", file, "upload.jpg");
    }
    form.set("requestid", requestId);
    form.set("sig", createHash("md5").update(signed, "utf8").digest("hex"));
    const answer = await fetch(this.service.apiUrl, {
      method: "POST",
      headers: { "X-Device-Id": this.deviceId },
      body: change(form),
    });
    return answer.json();
  }

  /** The answer of a call that succeeds; a refusal is thrown as `RefusedCall`. */
  // biome-ignore lint/suspicious/noExplicitAny: each test knows the form of its answers.
  async call(method: string, params: Record<string, unknown> = {}, file?: Blob): Promise<any> {
    const body = await this.send(method, params, { file });
    const envelope = isMap(body) && isMap(body.clb) ? body.clb : null;
    if (envelope?.code !== 200) {
      throw new RefusedCall(method, envelope ?? body);
    }
    const { response } = envelope;
    if (isMap(response) && ("error" in response || "errors" in response)) {
      throw new RefusedCall(method, response.error ?? response.errors);
    }
    return response;
  }

  /** Signs in a new account of its own and answers its id; the service needs its test control. */
  async join(scenario = "member"): Promise<number> {
    const name = `somebody-${++joined}`;
    const { userid } = await callControl(this.service, "account", {
      email: emailOf(name),
      scenario,
    });
    await this.signIn(name);
    return userid;
  }

  /** Signs in the demo account of a scenario. */
  async signIn(scenario = "member"): Promise<void> {
    const login = await this.call("auth.logInByUserPass", {
      email: emailOf(scenario),
      password: serviceSettings.demoPassword,
      reactivate: false,
    });
    this.token = login.token;
    this.rememberToken = login.rememberToken;
  }
}
