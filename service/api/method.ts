import type { Account } from "../world/members";
import type { Session } from "../world/Sessions";
import type { World } from "../world/World";
import type { Parameters, Shape } from "./parameters";

interface AnyCall<S extends Shape> {
  params: Parameters<S>;
  world: World;
  /** Names the phone or browser, also before anybody has signed in. */
  deviceId: string;
  /** Tells whoever runs the service what the real one would send by mail. */
  mail: (text: string) => void;
}

/** A call of a signed-in member. */
interface MemberCall<S extends Shape> extends AnyCall<S> {
  me: Account;
  session: Session;
}

/** A call that works without an account; `session` may be that of a half-registered member. */
interface OpenCall<S extends Shape> extends AnyCall<S> {
  me: Account | null;
  session: Session | null;
}

interface UploadCall<S extends Shape> extends MemberCall<S> {
  file: Buffer;
}

export interface Method {
  shape: Shape;
  access: "member" | "open" | "upload";
  handle(call: UploadCall<Shape> | MemberCall<Shape> | OpenCall<Shape>): unknown;
}

/** Server methods by the exact name that the client sends. */
export type Methods = Record<string, Method>;

// The cast is safe, because `handleCall` gives each handler the kind of call that belongs to its
// `access`.
const define = <C>(
  access: Method["access"],
  shape: Shape,
  handle: (call: C) => unknown,
): Method => ({
  shape,
  access,
  handle: handle as Method["handle"],
});

/** Answers a signed-in member; everybody else is told to sign in. */
export const method = <S extends Shape>(shape: S, handle: (call: MemberCall<S>) => unknown) =>
  define("member", shape, handle);

/** Answers anybody. */
export const openMethod = <S extends Shape>(shape: S, handle: (call: OpenCall<S>) => unknown) =>
  define("open", shape, handle);

/** Answers a signed-in member who sent a photo or a video along. */
export const uploadMethod = <S extends Shape>(shape: S, handle: (call: UploadCall<S>) => unknown) =>
  define("upload", shape, handle);
