const nobody = { addEventListener() {} };

/** The game asks for these as soon as it is loaded. A month of numbers needs no more of a browser. */
Object.assign(globalThis, nobody, {
  document: nobody,
  navigator: { userAgent: '' },
  AudioContext: class {},
  localStorage: { getItem: () => null, setItem() {}, removeItem() {} },
});
