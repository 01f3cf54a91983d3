/// <reference types="expo/types/metro-require" />
import type { ComponentType } from "react";

interface SectionFile {
  readonly default: ComponentType;
}

export interface Section {
  readonly title: string;
  readonly Content: ComponentType;
}

/** Finds every file `sections/<Title>Section.tsx`, so a new one needs no change here. */
export function findSections(): Section[] {
  const files = require.context("./sections", false, /Section\.tsx$/);
  return files.keys().map((path) => ({
    title: path.replace(/^.*\/(.+)Section\.tsx$/, "$1"),
    Content: (files(path) as SectionFile).default,
  }));
}
