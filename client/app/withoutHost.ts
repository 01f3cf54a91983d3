import { type ComponentType, createElement, useEffect, useState } from "react";
import { startProperties } from "../platform/startLink";

type StartProperties = Awaited<ReturnType<typeof startProperties>>;

/**
 * For an app without a host application: the phone or the browser tells with which link it starts.
 */
export function withoutHost(Root: ComponentType<StartProperties>): ComponentType {
  return function RootWithoutHost() {
    const [properties, setProperties] = useState<StartProperties | null>(null);
    useEffect(() => {
      startProperties().then(setProperties);
    }, []);
    return properties && createElement(Root, properties);
  };
}
