import { Utils } from "../core/Utils";
import type { FieldType, ValueOf } from "../model/fieldTypes";
import { Parser } from "../model/Parser";
import type { CacheEntry } from "./cache/CacheEntry";
import { callServer, type FieldTypes, type ServerCall } from "./callServer";
import { orWhenTaken } from "./orWhenTaken";
import { RunningRead } from "./RunningRead";
import { Session } from "./Session";
import type { StoreSlice } from "./store/StoreSlice";
import { endsBeforeSignOut } from "./underWay";

/** After this time the member is told of a failure rather than kept waiting for another try. */
const RETRY_WITHIN_MS = 8_000;

interface Write<Returns extends FieldType, Types extends FieldTypes>
  extends ServerCall<Returns, Types> {
  /**
   * What follows when the answer says `success`: first drop what has become stale, then read again.
   * The server has done its part by then, so a failure here is logged and the answer stands.
   */
  readonly onSuccess?: (answer: ValueOf<Returns>) => Promise<unknown>;
  /**
   * Finds out from the server whether it has done a call whose answer was lost. If so, the call
   * ends with `success`.
   */
  readonly isTaken?: () => Promise<boolean>;
  /**
   * For a call that does the same however often it is sent, such as to hide a member: it is sent
   * once more when its answer was lost.
   */
  readonly isRepeatable?: boolean;
}

interface Read<Returns extends FieldType, Types extends FieldTypes, Kept extends FieldType>
  extends ServerCall<Returns, Types> {
  /** Answers while it is fresh, and takes the server's answer. */
  readonly cache?: CacheEntry<Kept>;
  /** Asks the server whatever the cache holds. */
  readonly force?: boolean;
  /** Shows the answer to the screens that watch it. */
  readonly slice?: StoreSlice<ValueOf<Kept>>;
  /** The answer is the same whoever is signed in, so that a sign-in meanwhile doesn't spoil it. */
  readonly isForAnyone?: boolean;
}

const tellsSuccess = (answer: unknown) =>
  typeof answer === "object" && answer !== null && "success" in answer && answer.success === true;

/** Runs a step whose failure must not reach the caller. */
async function tryStep<Result>(
  method: string,
  step: () => Promise<Result> | undefined,
): Promise<Result | null> {
  try {
    return (await step()) ?? null;
  } catch (error) {
    console.error(`A step beside ${method} failed`, error);
    return null;
  }
}

async function ask<Returns extends FieldType, Types extends FieldTypes>({
  onSuccess,
  isTaken,
  isRepeatable,
  ...call
}: Write<Returns, Types>): Promise<ValueOf<Returns> | null> {
  const session = await Session.now();
  const send = () => session.call(() => callServer(call));
  const findOut = isRepeatable ? async () => tellsSuccess(await send()) : isTaken;
  const success = () => Parser.fromValueToType(call.returns, { success: true }) ?? null;
  const answer = await (findOut ? orWhenTaken(send(), findOut, success) : send());
  if (onSuccess && answer !== null && tellsSuccess(answer) && session.isCurrent) {
    await tryStep(call.method, () => onSuccess(answer));
  }
  return answer;
}

/** The base of all API modules. */
export class BaseApiModule {
  /** Asks the server. For writes, and for reads whose answers aren't kept. */
  protected static _api<Returns extends FieldType, Types extends FieldTypes>(
    call: Write<Returns, Types>,
  ): Promise<ValueOf<Returns> | null> {
    return endsBeforeSignOut(ask(call));
  }

  /** Answers from the cache or else from the server, whose answer it keeps and shows. */
  protected static _call<Returns extends FieldType, Types extends FieldTypes>(
    read: Read<Returns, Types, Returns>,
  ): Promise<ValueOf<Returns> | null> {
    return this._callAndConvert(read, (answer) => answer);
  }

  /** Like `_call`, but converts the server's answer before it is kept and returned. */
  protected static async _callAndConvert<
    Returns extends FieldType,
    Types extends FieldTypes,
    Kept extends FieldType,
  >(
    options: Read<Returns, Types, Kept>,
    convert: (answer: ValueOf<Returns>) => ValueOf<Kept>,
  ): Promise<ValueOf<Kept> | null> {
    const { cache, force, slice, isForAnyone, ...call } = options;
    const session = await Session.now();
    const read = new RunningRead(slice?.key ?? call.method + JSON.stringify(call.params));
    const deletions = cache?.deletions;
    /** Whether the answer may be kept and shown: not over a newer one, nor for the next member. */
    const isWelcome = () => (isForAnyone || session.isCurrent) && !read.isOutdated;
    /** Fails after a sign-out: the caller would use the answer from the next member's account. */
    const check = () => isForAnyone || session.check();
    const hasEntryStayed = () => isForAnyone || cache?.deletions === deletions;
    try {
      const cached = force ? null : await tryStep(call.method, () => cache?.get());
      check();
      if (cached !== null) {
        return slice && isWelcome() ? slice.success(cached) : cached;
      }
      if (isWelcome()) {
        slice?.loading();
      }
      const caller = isForAnyone ? await Session.now() : session;
      const raw = await caller.call(() => callServer(call));
      check();
      const answer = raw === null ? null : convert(raw);
      read.outdateOlder();
      if (read.isOutdatedByChange) {
        return this._callAndConvert({ ...options, force: true }, convert);
      }
      if (answer !== null && isWelcome() && hasEntryStayed()) {
        await tryStep(call.method, () => cache?.set(answer));
      }
      return slice && isWelcome() ? slice.success(answer) : answer;
    } catch (error) {
      if (isWelcome()) {
        await tryStep(call.method, () => cache?.delete());
        slice?.failed(error);
      }
      throw error;
    } finally {
      read.end();
    }
  }

  /** Runs an operation until it succeeds, with a pause after its first failure only. */
  protected static async _retry<Result>(
    attempts: number,
    operation: () => Promise<Result>,
    pauseMs = 0,
  ): Promise<Result> {
    const startMs = Date.now();
    for (let attempt = 1; ; attempt++) {
      try {
        return await operation();
      } catch (error) {
        if (attempt >= attempts || Date.now() - startMs > RETRY_WITHIN_MS) {
          throw error;
        }
      }
      if (attempt === 1 && pauseMs > 0) {
        await Utils.sleep(pauseMs);
      }
    }
  }
}
