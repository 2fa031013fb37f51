import type { Payload } from './CVEvent.ts';
import { CVSDK } from './CVSDK.ts';
import { theSdk } from './theSdk.ts';

/**
 * Where each channel lays its own controls over the game: parts of the screen's width from the left
 * and of its height from the bottom, then width and height in stage pixels.
 */
const MASKS: Record<string, [x: number, y: number, width: number, height: number][]> = {
  headline: [[0.97, 0.97, 140, 70]],
  weixin: [[0.97, 0.97, 140, 70]],
  kuaishou: [
    [0.97, 0.97, 140, 70],
    [0.05, 0.97, 70, 70],
  ],
  oppo: [
    [0.8, 0.98, 60, 60],
    [0.97, 0.98, 60, 60],
  ],
  vivo: [
    [0.97, 0.97, 140, 70],
    [0, 0.5, 60, 60],
    [1, 0.5, 60, 60],
  ],
};

/** Shows where a real channel would lay something over the game. Its upper left corner is where `style` says. */
export function showMark(name: string, style: unknown, ...size: [width: number, height: number]) {
  const { x, y } = { x: 0, y: 0, ...(style as object | undefined) };
  checker().showReferenceRect(name, x, y, ...size, 0, 1);
}

export function hideMark(name: string) {
  checker().hideReferenceRect(name);
}

export function showMasks({ channel }: Payload) {
  for (const [name, mask] of masksOf(channel)) {
    const [x, y] = mask;
    // The same point of the mask as of the screen, so that it always stays within.
    checker().showReferenceRect(name, ...mask, x, y);
  }
}

export function hideMasks({ channel }: Payload) {
  for (const [name] of masksOf(channel)) hideMark(name);
}

function masksOf(channel: unknown) {
  const wanted = String(channel || 'all');
  const channels = Object.entries(MASKS).filter(([name]) => wanted === 'all' || wanted === name);
  if (channels.length === 0) CVSDK.console.log('cvsdkDemo ChannelMask channel 错误:', wanted);
  return channels.flatMap(([name, masks]) =>
    masks.map((mask, index) => [name + index, mask] as const),
  );
}

function checker() {
  return theSdk.manager.moduleCheckerManager;
}
