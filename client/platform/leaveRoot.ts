/** The host itself closes a root that it has mounted. */
export async function leaveRoot(): Promise<void> {}
