import type { Player } from './Player.ts';

/** What the channel can be asked for, and how it answers. */
const ANSWERS = { '/c/openAdv': '/c/openAdvResult', '/c/openPay': '/c/payResult' };

/**
 * From now on the channel hears nothing of these requests, until the answer is called. It tells how many there
 * were, and may refuse them.
 */
export function holdBack({ game }: Player, wanted: keyof typeof ANSWERS) {
  const bridge = game.SDKBridge;
  const send = bridge.sendToSdk.bind(bridge);
  const held: object[] = [];
  bridge.sendToSdk = (cmd, data) => (cmd === wanted ? held.push(data) > 0 : send(cmd, data));
  return (isGranted = true) => {
    const requests = held.splice(0);
    for (const data of requests) {
      if (isGranted) send(wanted, data);
      else bridge.recieveFromSdk({ cmd: ANSWERS[wanted], data: { ...data, code: 0 } });
    }
    return requests.length;
  };
}
