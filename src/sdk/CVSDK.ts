type Level = 'info' | 'log' | 'warn' | 'error';

/** Asks the console each time, for the debug mode may have silenced it since. */
const print =
  (level: Level) =>
  (...values: unknown[]) => {
    if (CVSDK.console.allowConsole) console[level](...values);
  };

/** What the SDK has to say about itself, with one switch for all of it. */
export const CVSDK = {
  console: {
    allowConsole: true,
    info: print('info'),
    log: print('log'),
    warn: print('warn'),
    error: print('error'),
  },
};

// For developers, in the browser's console.
Object.assign(globalThis, { CVSDK });
