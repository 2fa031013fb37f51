import picture from '../../content/channel/flower.svg';
import texts from '../../content/channel/samples.json';

/** Whom and what the simulated channel shows, where a real one would know players and ads. */
export const samples = {
  user: { avatarUrl: picture, ...texts.user },
  rank: texts.rank.map((player) => ({ headUrl: picture, ...player })),
  native: { url: picture, ...texts.native },
  nativeView: { icon: picture, url: picture, ...texts.nativeView },
};
