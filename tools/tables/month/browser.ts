/** The game asks for these as soon as it is loaded. A month of numbers needs no more of a browser. */
Object.assign(globalThis, { navigator: { userAgent: '' }, AudioContext: class {} });
