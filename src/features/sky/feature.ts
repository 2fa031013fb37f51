import { feature } from '../../ui/feature.ts';

/** Screens that the game does not have yet. Each takes its line along into its own file. */
declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionBall: void;
    PanelInteractionPurify: void;
  }
}

/** Above the terrace, the fairy is cleansed of dark magic, and the heroine juggles with flowers. */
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
