/**
 * Has no store of pictures to empty, so it ends without work.
 */
export async function forgetImages(): Promise<void> {}
