/** Asks the page to run a script of ours that comes later. */
export function loadJs(url: string, onLoad: () => void, isAnonymous = false) {
  const script = document.createElement('script');
  Object.assign(script, { src: url, defer: true, onload: onLoad });
  if (isAnonymous) script.crossOrigin = 'anonymous';
  document.head.append(script);
}

/** What the page's address says, such as `?name=value`. */
export function getQueryString(name: string) {
  return new URLSearchParams(globalThis.location?.search).get(name);
}
