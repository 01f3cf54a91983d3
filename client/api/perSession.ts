import { Session } from "./Session";

/** Keeps one value for as long as a member is signed in. For the next one it makes a new value. */
export function perSession<Value extends object>(make: (session: Session) => Value): () => Value {
  const known = new WeakMap<Session, Value>();
  return () => {
    const session = Session.current;
    const value = known.get(session) ?? make(session);
    known.set(session, value);
    return value;
  };
}
