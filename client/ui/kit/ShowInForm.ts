import { createContext } from "react";
import type { View } from "react-native";

export type FormPart = Pick<View, "measureInWindow">;

/** Scrolls the form until this part of it is in sight. Outside of forms, nothing moves. */
export const ShowInForm = createContext<(part: FormPart | null) => void>(() => {});
