import { feature } from '../../ui/feature.ts';

/** Above the terrace, drawings free a fairy from her dark mood. In the woods, the heroine juggles with a ball. */
export default feature({
  doors: {
    buttonInteractionPurify: {
      game: 'purify',
      opens: 'PanelInteractionPurify',
      sky: { fov: 55, distance: 2.45, rotation: [-12, 0, 0], offset: [0.05, 9.1, 0] },
      comesBackAs: 'bFromPurify',
      way: 13,
    },
    buttonInteractionFlower: { game: 'ball', opens: 'PanelInteractionBall', way: 14 },
  },
});
