import { useState } from "react";
import { MovingValue } from "./movement";

/** One value for as long as the component is there. */
export const useMovingValue = (at: number): MovingValue => useState(() => new MovingValue(at))[0];
