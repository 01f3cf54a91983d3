import { Session } from "./Session";

/** What a page leaves behind for its next visit. Whoever signs in next begins with another one. */
export function perSession<Value>(make: () => Value): () => Value {
  const known = new WeakMap<Session, { readonly value: Value }>();
  return () => {
    const session = Session.current;
    const kept = known.get(session) ?? { value: make() };
    known.set(session, kept);
    return kept.value;
  };
}
