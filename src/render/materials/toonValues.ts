import { value } from './withValues.ts';

const { color, from0To1 } = value;

/** How surfaces take the light: shade, a gleam, light from behind, and light along the edges. */
export const BANDS = {
  shadowColor: color('u_ShadowColor', 0.6663285, 0.6544118),
  shadowRange: from0To1('u_ShadowRange', 0.002),
  shadowIntensity: from0To1('u_ShadowIntensity', 0.98),
  shadowBoundary: from0To1('u_ShadowBoundary', 0.015),
  specularRange: from0To1('u_SpecularRange', 0.99),
  specularIntensity: from0To1('u_SpecularIntensity', 0.09),
  specularColor: color('u_SpecularColor'),
  secondShadowColor: color('u_Second_ShadowColor'),
  secondShadowRange: from0To1('u_Second_ShadowRange'),
  secondShadowIntensity: from0To1('u_Second_ShadowIntensity', 0.98),
  secondShadowBoundary: from0To1('u_Second_ShadowBoundary'),
  EdgeHightColor: color('u_Edge_HighlightColor', 0, 1, 0),
  EdgeHightRange: from0To1('u_Edge_HighlightRange'),
  EdgeHightIntensity: from0To1('u_Edge_HighlightIntensity', 0.98),
  EdgeHightBoundary: from0To1('u_Edge_HighlightBoundary'),
} as const;
