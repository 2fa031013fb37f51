interface Host {
  getSystemInfoSync(): { appName?: string };
}

/** The app in which the game is played, as the game calls it. Nothing in a page. */
export function hostName(): string | undefined {
  const { tt, wx } = globalThis as { tt?: Host; wx?: Host };
  // Two apps have the same interface.
  if (tt) return /toutiao/i.test(tt.getSystemInfoSync().appName ?? '') ? 'toutiao' : 'douyin';
  return wx && 'weixin';
}
