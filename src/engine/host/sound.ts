import type { HostApi } from './HostApi.ts';

/** Web Audio as pages have it. A host without it stays silent, and the game does not mind. */
export function makeSound(host: HostApi) {
  const context = host.createWebAudioContext?.() ?? makeSilence();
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
    ...(canWiden(context) && {
      DelayNode: function DelayNode(_: unknown, { delayTime }: { delayTime: number }) {
        const node = context.createDelay();
        node.delayTime.value = delayTime;
        return node;
      },
      ChannelMergerNode: function ChannelMergerNode() {
        return context.createChannelMerger(2);
      },
    }),
  };
}

/** Some hosts have only the simplest parts. */
const canWiden = (context: object): context is AudioContext =>
  'createDelay' in context && 'createChannelMerger' in context;

function makeSilence() {
  // One node plays every part of the silent context, so values set on it are shared.
  const node = {
    context: {},
    gain: { value: 1, setTargetAtTime() {}, cancelScheduledValues() {} },
    // Returns its argument as the real one does, so chains like a.connect(b).connect(c) work.
    connect: (next: unknown) => next,
    addEventListener() {},
    start() {},
    stop() {},
  };
  const context = {
    state: 'suspended',
    currentTime: 0,
    destination: node,
    resume: async () => {},
    suspend: async () => {},
    decodeAudioData: () => Promise.reject(new Error('this host has no sound')),
    createBuffer: () => {
      throw new Error('this host has no sound');
    },
    createGain: () => node,
    createBufferSource: () => node,
  };
  // Node and context refer to each other, so this link can only be set once both exist.
  node.context = context;
  return context;
}
