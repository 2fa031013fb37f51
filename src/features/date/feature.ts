import { feature } from '../../ui/feature.ts';

/** Screens that the game does not have yet. Each takes its line along into its own file. */
declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionDateMain: void;
  }
}

/** An outing with a neighbour, who has wishes of his own. */
export default feature({
  doors: {
    buttonInteractionDate: { game: 'date', opens: 'PanelInteractionDateMain', way: 15 },
  },
});
