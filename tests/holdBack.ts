import type { Player } from './Player.ts';

/**
 * From now on the channel hears nothing of these requests, until the answer is called. It tells how many there
 * were, and may refuse them.
 */
export function holdBack({ game }: Player, wanted: string) {
  const bridge = game.SDKBridge;
  const send = bridge.sendToSdk.bind(bridge);
  const held: Parameters<typeof send>[] = [];
  bridge.sendToSdk = (...request) =>
    request[0] === wanted ? held.push(request) > 0 : send(...request);
  return (isGranted = true) => {
    const requests = held.splice(0);
    for (const [cmd, data] of requests) {
      if (isGranted) send(cmd, data);
      else bridge.recieveFromSdk({ cmd: `${cmd}Result`, data: { ...data, code: 0 } });
    }
    return requests.length;
  };
}
