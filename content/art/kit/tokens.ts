/** Every number and colour of the look. Pictures and screens both read them from here. */

export const STAGE = { w: 576, h: 1024, maxW: 768, maxH: 1252 };

/** Strong colours for things that can be touched, each with its text outline. */
export const TONE = {
  rose: { base: '#ff7199', edge: '#c42d68' },
  honey: { base: '#ffb930', edge: '#c8680c' },
  mint: { base: '#3fcfab', edge: '#0d8a77' },
  lilac: { base: '#a48afa', edge: '#6a45c0' },
  mist: { base: '#cfc3d6', edge: '#8d7a99' },
} as const;
export type Tone = keyof typeof TONE;
/** Edge for white numbers that stand on bars. */
export const PLUM = '#8f4478';

export interface Theme {
  ink: string;
  inkSoft: string;
  inkFaint: string;
  paper: string;
  blush: string;
  line: string;
  frame: string;
  glass: string;
  veil: string;
  sky: string[];
}
export const DAY: Theme = {
  ink: '#6d3a58',
  inkSoft: '#a2688a',
  inkFaint: '#cda1b8',
  paper: '#fffaf5',
  blush: '#ffeaee',
  line: '#ffc6d5',
  frame: '#ff93b2',
  glass: '#fffaf7',
  veil: '#451848',
  sky: ['#8fd0ff', '#c9e7ff', '#ffe9e4', '#ffd9e4'],
};
export const NIGHT: Theme = {
  ink: '#fff2fb',
  inkSoft: '#cfbcf2',
  inkFaint: '#9c88cc',
  paper: '#5a4790',
  blush: '#4a3a7e',
  line: '#8a74cf',
  frame: '#a58cf2',
  glass: '#3d2f6e',
  veil: '#1a1238',
  sky: ['#2c2667', '#5a46a0', '#a071c4', '#f0a3c4'],
};

/** One colour per star of quality, plain to precious. */
export const QUALITY = ['#8fd6a6', '#7fc0ff', '#b79bff', '#ff8fb8', '#ffbf3d'] as const;

/** Corners: small controls, wells, cards and tiles, dialogs. */
export const RADIUS = { s: 13, m: 20, l: 25, xl: 42 };
export const SHADOW = {
  color: '#6d2a58',
  low: [0, 3, 3, 0.22],
  mid: [0, 6, 7, 0.24],
  high: [0, 7, 6, 0.36],
} as const;

/** Letters: play for titles and buttons, read for sentences. Sizes in design pixels. */
export const TYPE = {
  play: ['LookNumber', 'LookPlay', 'sans-serif'],
  read: ['LookNumber', 'LookRead', 'PingFang SC', 'Noto Sans SC', 'sans-serif'],
  size: { title: 36, head: 28, button: 28, label: 22, body: 20, note: 18 },
};
