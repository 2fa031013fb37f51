let logLevel = 3;
const silence: typeof console.log = () => {};

/** Where everything that happens behind the screen is told. The console shows the caller's line. */
export const Logger = {
  // Asked each time, for the publisher may silence the console later.
  get log() {
    return logLevel >= 2 ? console.log : silence;
  },
  get debug() {
    return logLevel >= 3 ? console.log : silence;
  },
  get warn() {
    return logLevel >= 1 ? console.warn : silence;
  },
  get error() {
    return console.error;
  },

  /** Notes a failure that must not stop the others. */
  catchError(tag: string, error: unknown) {
    Logger.error(`[${tag} error]:\n${Logger.getErrorStr(error)}`);
  },

  getErrorStr(error: unknown): string {
    if (error instanceof Error) return `message:${error.message} stack:${error.stack}`;
    try {
      return (error ? JSON.stringify(error) : undefined) ?? String(error);
    } catch {
      // It holds itself.
      return String(error);
    }
  },

  /**
   * What is above the level is not told: 0 for errors, 1 for warnings too, 2 for notes, 3 for whatever helps to find a fault.
   * @public
   */
  setLogLevel(level: number) {
    logLevel = level;
  },

  isDebugLevel: () => logLevel === 3,
};
