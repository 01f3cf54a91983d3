import type { ViewProps } from "react-native";

/** The toolkit draws this role as a label element, which its types don't know. */
export const fieldWithLabel = { accessibilityRole: "label" } as unknown as ViewProps;
