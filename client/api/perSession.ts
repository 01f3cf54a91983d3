import { Session } from "./Session";

/** What outlives its page, but not the member's stay. Whoever signs in next begins with another one. */
export function perSession<Value extends object>(make: (session: Session) => Value): () => Value {
  const known = new WeakMap<Session, Value>();
  return () => {
    const session = Session.current;
    const value = known.get(session) ?? make(session);
    known.set(session, value);
    return value;
  };
}
