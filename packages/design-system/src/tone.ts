/** The colours that content wears. What a tone means is the caller's; how it looks, each primitive's. */
export type Tone = 'neutral' | ColouredTone;

export type ColouredTone =
  | 'apricot'
  | 'carmine'
  | 'clover'
  | 'iris'
  | 'lagoon'
  | 'mustard'
  | 'pine'
  | 'scarlet'
  | 'slate';
