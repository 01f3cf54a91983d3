export * from "./videoCompression.web";
