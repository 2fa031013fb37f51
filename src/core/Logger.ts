let logLevel = 3;

/** Where everything that happens behind the screen is told. The console keeps the line of whoever called. */
export const Logger = {
  // Asked each time, for the publisher may silence the console later.
  get log() {
    return console.log;
  },
  get debug() {
    return console.log;
  },
  get warn() {
    return console.warn;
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

  /** 0 for errors, 1 for warnings too, 2 for notes, 3 for whatever helps to find a fault. */
  setLogLevel(level: number) {
    logLevel = level;
  },

  isDebugLevel: () => logLevel === 3,
};
