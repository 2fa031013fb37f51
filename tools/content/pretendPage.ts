/**
 * Gives the interface's code what it asks of a page, so that it can build screens in Node, where
 * nobody sees them. It must be imported before that code.
 */

/** Letters that were drawn, by the fonts in which they were wanted. */
export const written = new Map<string, Set<string>>();

const pen = patient({
  font: '',
  measureText(text: string) {
    const fonts = this.font.replace(/^.*px /, '');
    const letters = written.get(fonts) ?? new Set();
    written.set(fonts, letters);
    for (const letter of text) letters.add(letter);
    return { width: 20 * text.length };
  },
});
const element = patient({ style: {}, getContext: () => pen });

Object.assign(globalThis, {
  window: globalThis,
  self: globalThis,
  navigator: { userAgent: '', platform: '' },
  location: new URL('http://localhost/'),
  addEventListener() {},
  AudioContext: class {},
  document: patient({
    createElement: () => element,
    fonts: { check: () => true },
    body: element,
  }),
});

/** Whatever else one asks of a thing, it does nothing. */
function patient<Thing extends object>(thing: Thing): Thing {
  return new Proxy(thing, { get: (own, name) => Reflect.get(own, name) ?? (() => undefined) });
}
