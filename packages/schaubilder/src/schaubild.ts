/** The diagram kit: all that a diagram is made of. */
export {
  Schaubild,
  SchaubildBand,
  SchaubildBox,
  SchaubildHeaderBox,
  SchaubildMarker,
  SchaubildResult,
  SchaubildText,
} from './kit/box';
export { SchaubildBranch } from './kit/branch';
export { SchaubildCanvas, SchaubildCanvasConnector, SchaubildCanvasItem } from './kit/canvas';
export { SchaubildConnector } from './kit/connector';
export { SchaubildHub } from './kit/hub';
export { SchaubildArrow } from './kit/line';
export { SchaubildPerson } from './kit/person';
export { SchaubildSchema, SchaubildStep } from './kit/schema';
export {
  SchaubildTimeline,
  SchaubildTimelineMarker,
  SchaubildTimelinePoint,
  SchaubildTimelineSpan,
} from './kit/timeline';
export type { SchaubildIntensity, SchaubildTone } from './kit/tones';
