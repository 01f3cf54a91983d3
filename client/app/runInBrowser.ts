/** On phones the host application mounts the roots. */
export function runInBrowser(): void {}
