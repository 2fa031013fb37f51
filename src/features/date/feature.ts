import { feature } from '../../ui/feature.ts';

/** An outing with a neighbour, who has wishes of his own. */
export default feature({
  doors: {
    buttonInteractionDate: { game: 'date', opens: 'PanelInteractionDateMain', way: 15 },
  },
});
