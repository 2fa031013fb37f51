import { feature } from '../../ui/feature.ts';

/** High above the terrace, the heroine practises magic and draws figures of stars. */
export default feature({
  doors: {
    buttonInteractionMagic: {
      game: 'magic',
      opens: 'PanelInteractionPractice',
      sky: { fov: 60, distance: 2.7, rotation: [-12, 0, 0], offset: [0, 9.29, 0] },
      comesBackAs: 'bFromPractice',
      says: 'PanelMian.clickButtonMagic',
      way: 12,
    },
  },
});
