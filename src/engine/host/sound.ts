import type { HostApi } from './HostApi.ts';

/** Web Audio as pages have it. A host without it stays silent, and the game does not mind. */
export function makeSound(host: HostApi) {
  const context = host.createWebAudioContext?.() ?? silence;
  return {
    AudioContext: function AudioContext() {
      return context;
    },
    GainNode: function GainNode(_: unknown, { gain = 1 } = {}) {
      const node = context.createGain();
      node.gain.value = gain;
      return node;
    },
    AudioBufferSourceNode: function AudioBufferSourceNode(_: unknown, options: object) {
      return Object.assign(context.createBufferSource(), options);
    },
  };
}

const node = {
  gain: { value: 1, setTargetAtTime() {} },
  connect: (next: unknown) => next,
  addEventListener() {},
  start() {},
  stop() {},
};
const silence = {
  state: 'suspended',
  currentTime: 0,
  destination: node,
  resume: async () => {},
  suspend: async () => {},
  decodeAudioData: () => Promise.reject(new Error('this host has no sound')),
  createGain: () => node,
  createBufferSource: () => node,
};
