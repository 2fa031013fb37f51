type Level = 'info' | 'log' | 'warn' | 'error';

/** Passes on to whatever the console does by now: the debug mode may silence it, or send it elsewhere too. */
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

// For whoever looks for a mistake from the browser's console.
Object.assign(globalThis, { CVSDK });
