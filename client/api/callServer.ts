import { ApiModule } from "../model/ApiModule";
import { ApiRequest } from "../model/ApiRequest";
import type { FieldType, ValueOf } from "../model/fieldTypes";
import { Parser } from "../model/Parser";
import { QUICK_LIMIT_MS } from "../platform/httpLimits";
import { AuthCache } from "./cache/AuthCache";

export interface FieldTypes {
  readonly [name: string]: FieldType;
}

/** One call of a server method. The types of the values and of the answer follow from it. */
export interface ServerCall<Returns extends FieldType, Types extends FieldTypes> {
  readonly method: string;
  readonly returns: Returns;
  readonly types?: Types;
  /** Null is sent as null, undefined is left out. */
  readonly params?: { readonly [Name in keyof Types]: ValueOf<Types[Name]> | null | undefined };
  /** The member can't go on without the answer: a server that stays silent is given up sooner. */
  readonly isUrgent?: boolean;
  readonly file?: { readonly name: "upload.jpg" | "video.mp4"; readonly path: string };
}

// `get` answers null for a token that can't be read, and the call goes out without one: the log-in
// needs none. Other calls are refused then, and the session looks for the token once more.
ApiModule.setTokenReader({
  getLoginToken: () => AuthCache.loginToken.get(),
  getLogoutToken: () => AuthCache.logoutToken.get(),
});

function requestOf<Types extends FieldTypes>({
  method,
  types,
  params,
  file,
}: ServerCall<FieldType, Types>): ApiRequest {
  const request = new ApiRequest();
  request.method = method;
  request.params = {};
  for (const [name, type] of Object.entries(types ?? {})) {
    const value = Parser.fromTypeToValue(type, params?.[name]);
    if (value !== undefined) {
      request.params[name] = value;
    }
  }
  request.files = file ? { [file.name]: file.path } : null;
  return request;
}

/** Sends one request; null when the server has nothing to answer. Values never reach the log. */
export async function callServer<Returns extends FieldType, Types extends FieldTypes>(
  call: ServerCall<Returns, Types>,
): Promise<ValueOf<Returns> | null> {
  const request = requestOf(call);
  console.debug("call api", call.method);
  const answer = ApiModule.DoRequest(request, call.isUrgent ? QUICK_LIMIT_MS : undefined);
  return Parser.fromValueToType(call.returns, await answer) ?? null;
}
