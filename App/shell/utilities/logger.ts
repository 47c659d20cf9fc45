function silent(..._details: readonly unknown[]): void {}

/** Diagnostics of the root services, switched off. */
export const logger = { log: silent, warn: silent, error: silent } as const
