/** A goal keeps its colour's key; the keys stand in the order in which new goals take them. */
export const GOAL_COLORS = {
  blau: '#5B74C7',
  braun: '#7A5230',
  gelb: '#B08A1E',
  grau: '#6B7280',
  gruen: '#2F8F5B',
  orange: '#C7791F',
  petrol: '#3A8FA1',
  pink: '#B8477F',
  rot: '#8E0D25',
  violett: '#7A4FB0',
} as const;
