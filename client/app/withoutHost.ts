import { type ComponentType, createElement, useEffect, useState } from "react";
import { startProperties } from "../platform/startLink";

type StartProperties = Awaited<ReturnType<typeof startProperties>>;

/** A root that asks the phone or the browser what it starts with, since no host application tells it. */
export function withoutHost(Root: ComponentType<StartProperties>): ComponentType {
  return function RootWithoutHost() {
    const [properties, setProperties] = useState<StartProperties | null>(null);
    useEffect(() => {
      startProperties().then(setProperties);
    }, []);
    return properties && createElement(Root, properties);
  };
}
