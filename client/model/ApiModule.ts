import { ApplicationConstants, DeviceConstants } from "../platform/constants";
import { ApplicationModule } from "../platform/host";
import { type FormField, postForm } from "../platform/http";
import { md5 } from "../platform/md5";
import { isIos } from "../platform/system";
import type { ApiRequest } from "./ApiRequest";
import { ApiResponseError } from "./ApiResponseError";
import { ErrorCode } from "./ErrorCode";
import { NativeCallProcessor } from "./NativeCallProcessor";
import { ServerClock } from "./ServerClock";
import { ServerErrorCodes } from "./ServerErrorCodes";

/** The key under which the server's envelope holds the answer to the call. */
const ANSWER_KEY = "clb";
const CODE_SUCCESS = 200;
const CODE_UNAUTHORIZED = 401;
/** The server expects it for every file, for videos too. */
const FILE_TYPE = "image/jpeg";
/**
 * Areas of the API, the first part of a method's name, whose answers may sign the member in at the
 * partner service.
 */
const SIGN_IN_AREAS = ["register", "auth"];

/** Where the signed request finds the tokens that the member's sign-in left. */
interface TokenReader {
  getLoginToken(): Promise<string | null | undefined>;
  getLogoutToken(): Promise<string | null | undefined>;
}

interface Answer {
  readonly [key: string]: unknown;
}

const isAnswer = (value: unknown): value is Answer =>
  typeof value === "object" && value !== null && !Array.isArray(value);

function headers(): Record<string, string> {
  const { appType, buildType, buildVersion, buildId, environment } = ApplicationConstants;
  const { manufacturer, model, osVersion, uuid, isTablet, locale } = DeviceConstants;
  const device = `${manufacturer} ${model}`;
  const system = `${isIos() ? "iOS" : "Android"}/${osVersion}`;
  const values = {
    "User-Agent": `${appType} ${buildType}/${buildVersion} ${system} Model/${device} DeviceId/${uuid}`,
    "X-System": isIos() ? "ios" : "ANDROID",
    "X-Device-Model": device,
    "X-Device-Id": uuid,
    // The server expects the build's environment here, not the version of the system.
    "X-Os-Version": environment,
    "X-Device-Type": isTablet ? "tablet" : "phone",
    "Accept-Language": locale,
    "X-App-Version": buildVersion,
    "X-App-Build": buildId,
  };
  // The system refuses headers with letters outside ASCII, and the names of some phones have one.
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, value.replace(/[^ -~]/g, "?")]),
  );
}

const codeOf = (refusal: unknown) =>
  ServerErrorCodes.getErrorFromCode(isAnswer(refusal) ? refusal.code : undefined);

function textOf(response: unknown): string {
  if (response == null) {
    return "";
  }
  return typeof response === "string" ? response : "The server refused the call";
}

/** Why the server did not take the call at all. */
function envelopeError(method: string, answer: Answer): Error {
  const envelope = isAnswer(answer[ANSWER_KEY]) ? answer[ANSWER_KEY] : {};
  if (envelope.code === CODE_UNAUTHORIZED) {
    return Object.assign(new Error("Unauthorized"), { code: ErrorCode.ERROR_UNAUTHORIZED });
  }
  const { response } = envelope;
  const error =
    response == null
      ? Object.assign(new Error(textOf(answer.response)), { code: answer.code })
      : Object.assign(new Error(textOf(response)), { code: codeOf(response) });
  console.log("API ERROR", method, error.code, error.message);
  return error;
}

/** A call that the server took may still have been refused, for one reason or for several. */
function responseError(method: string, response: unknown): ApiResponseError | null {
  // `error: null` is a success: as a refusal it would make the app undo what the server has done.
  if (!isAnswer(response) || (response.error == null && response.errors == null)) {
    return null;
  }
  const refusal = isAnswer(response.error) ? response.error : {};
  const reason = typeof refusal.reason === "string" ? refusal.reason : "";
  const error = new ApiResponseError(reason || "API 200OK with Error");
  error.call = method;
  if (refusal.code) {
    error.code = codeOf(refusal);
  } else {
    const codes = Array.isArray(response.errors) ? response.errors : [];
    error.code = ErrorCode.ERROR_MULTIPLE_ERRORS;
    error.errorCodes = codes.map(ServerErrorCodes.getErrorFromCode);
  }
  if (response.error) {
    error.data = response.error;
  }
  error.productId = refusal.productid;
  error.itemId = refusal.itemid;
  return error;
}

/**
 * Signs the member in at the partner service. If that fails, it is only logged: raised, the failure
 * would cost the member the tokens of a sign-in that the server has accepted.
 */
async function handOverConnectCode(method: string, response: unknown): Promise<void> {
  const area = method.split(".", 1)[0]?.toLowerCase() ?? "";
  const connectCode = isAnswer(response) ? response.connectCode : null;
  const { authorizationCode, userId } = isAnswer(connectCode) ? connectCode : {};
  if (!SIGN_IN_AREAS.includes(area) || !authorizationCode || !userId) {
    return;
  }
  try {
    await ApplicationModule.setVanduConnectCredentials(String(authorizationCode), String(userId));
  } catch {
    // The failure itself stays out of the log: it may repeat the code.
    console.warn("The host did not take the partner credentials", method);
  }
}

/** The one road to the server's API: signed, with the member's token, and read as plain JSON. */
export class ApiModule {
  private static tokens: TokenReader | null = null;

  /** The tokens are kept in `api/`, which this folder may not import: it hands them in at start. */
  static setTokenReader(tokens: TokenReader): void {
    ApiModule.tokens = tokens;
  }

  /** The server checks the signature over the very text that is sent. */
  static getSignature(requestText: string, requestId: string): string {
    return md5(requestText + requestId + ApplicationConstants.appSecret);
  }

  /** `timeoutMs`: how long the server may stay silent, if not as long as usual. */
  static async DoRequest(request: ApiRequest, timeoutMs?: number): Promise<unknown> {
    const method = request.method ?? "";
    const answer = await ApiModule.send(request, timeoutMs);
    const envelope = answer[ANSWER_KEY];
    if (!isAnswer(envelope) || envelope.code !== CODE_SUCCESS) {
      throw NativeCallProcessor.processError(envelopeError(method, answer));
    }
    const { response } = envelope;
    const refusal = responseError(method, response);
    if (refusal) {
      throw NativeCallProcessor.processError(refusal);
    }
    await handOverConnectCode(method, response);
    return response === undefined ? NativeCallProcessor.noResult() : response;
  }

  private static async send(
    { method, params, files }: ApiRequest,
    timeoutMs: number | undefined,
  ): Promise<Answer> {
    if (!ApiModule.tokens) {
      throw new Error("ApiModule.setTokenReader has to be called before the first request");
    }
    const loginToken = await ApiModule.tokens.getLoginToken();
    const token = loginToken || (await ApiModule.tokens.getLogoutToken());
    const requestText = JSON.stringify([{ params: params ?? {}, method, key: ANSWER_KEY }]);
    const requestId = String(Date.now());
    const [file] = Object.entries(files ?? {});

    const fields: FormField[] = [
      { name: "appid", value: ApplicationConstants.appId },
      { name: "request", value: requestText },
    ];
    if (token) {
      fields.push({ name: "token", value: token });
    }
    if (file?.[1]) {
      fields.push({ name: "file", file: { name: file[0], path: file[1], type: FILE_TYPE } });
    }
    fields.push(
      { name: "requestid", value: requestId },
      { name: "sig", value: ApiModule.getSignature(requestText, requestId) },
    );
    const { text, date } = await postForm({
      url: ApplicationConstants.apiUrl,
      headers: headers(),
      fields,
      timeoutMs,
    });
    ServerClock.hear(date);
    const answer: unknown = JSON.parse(text);
    return isAnswer(answer) ? answer : {};
  }
}
