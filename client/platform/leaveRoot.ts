/** A host takes away by itself what it has mounted. */
export async function leaveRoot(): Promise<void> {}
