/*
 * Draws a timeline of four successive stages, each with a bracket naming the stage and a wider box
 * stating the standard of care and its statutes. Points carry no position of their own; spans
 * refer to them by number, counted from 0 in the order in which the points are written. The stages
 * switch sides along the line, which gives each box the room of two sections although its stage
 * covers just one. Tones tie a bracket to its box.
 */
import {
  Schaubild,
  SchaubildBox,
  SchaubildResult,
  SchaubildTimeline,
  SchaubildTimelinePoint,
  SchaubildTimelineSpan,
} from '../schaubild';

export const designWidth = 700;

/**
 * Five points bound the four stages, so the brackets run 0 to 1, 1 to 2, 2 to 3 and 3 to 4. The
 * box in lane 2 reaches half a section further at both ends: stage 1 to 2 gets a box from 0.5 to
 * 2.5. Boxes on the same side then just touch, as with -0.5 to 1.5 and 1.5 to 3.5. Two
 * neighbouring stages on one side would overlap by a whole section, so a new stage has to keep the
 * alternation. Each point is written before the stage that starts there, which keeps the source in
 * the order of time.
 */
export default function DutiesOfCareBeforeRestitution() {
  return (
    <Schaubild title="Welche Sorgfaltspflichten hat der Rückgewährschuldner im Rahmen von §&nbsp;346&nbsp;IV&nbsp;BGB je nach Zeitpunkt der Pflichtverletzung?">
      <SchaubildTimeline labels="none">
        <SchaubildTimelinePoint />
        <SchaubildTimelineSpan from={0} to={1} bracket tone="apricot" intensity="light">
          <SchaubildResult tone="apricot" intensity="light" className="grow px-1.5">
            Vor Kenntnis vom Rücktritts&shy;grund
          </SchaubildResult>
        </SchaubildTimelineSpan>
        <SchaubildTimelineSpan from={-0.5} to={1.5} lane={2}>
          <SchaubildBox tone="apricot" intensity="light" contrast="fixed" className="grow">
            <em>Der Berechtigte steht beim gesetzlichen Rücktritt nur für eigenübliche Sorgfalt ein</em>
            <br />
            §§&nbsp;346&nbsp;III&nbsp;1&nbsp;Nr.&nbsp;3,&nbsp;277&nbsp;BGB
          </SchaubildBox>
        </SchaubildTimelineSpan>

        <SchaubildTimelinePoint />
        <SchaubildTimelineSpan from={1} to={2} side="above" bracket tone="slate" intensity="light">
          <SchaubildResult tone="slate" intensity="light" className="grow px-1.5">
            <em>Ab Kenntnis vom Rücktritts&shy;grund</em>
          </SchaubildResult>
        </SchaubildTimelineSpan>
        <SchaubildTimelineSpan from={0.5} to={2.5} side="above" lane={2}>
          <SchaubildBox tone="slate" intensity="light" contrast="fixed" className="grow">
            <em>Rücksicht auf das Interesse an unversehrter Rückgabe (streitig)</em>
            <br />
            §§&nbsp;280&nbsp;I,&nbsp;241&nbsp;II&nbsp;BGB
          </SchaubildBox>
        </SchaubildTimelineSpan>

        <SchaubildTimelinePoint />
        <SchaubildTimelineSpan from={2} to={3} bracket tone="slate" intensity="light">
          <SchaubildResult tone="slate" intensity="light" className="grow px-1.5">
            <em>Ab Erklärung des Rücktritts</em>
          </SchaubildResult>
        </SchaubildTimelineSpan>
        <SchaubildTimelineSpan from={1.5} to={3.5} lane={2}>
          <SchaubildBox tone="slate" intensity="light" contrast="fixed" className="grow">
            <em>Pflicht zum sorgfältigen Umgang; Haftung für Vorsatz und jede Fahrlässigkeit</em>
            <br />
            §§&nbsp;346&nbsp;IV,&nbsp;280&nbsp;I,&nbsp;276&nbsp;I&nbsp;BGB
          </SchaubildBox>
        </SchaubildTimelineSpan>

        <SchaubildTimelinePoint />
        <SchaubildTimelineSpan from={3} to={4} side="above" bracket tone="cobalt" intensity="light">
          <SchaubildResult tone="cobalt" intensity="light" className="grow px-1.5">
            <em>Ab Verzug mit der Rückgewähr</em>
          </SchaubildResult>
        </SchaubildTimelineSpan>
        <SchaubildTimelineSpan from={2.5} to={4.5} side="above" lane={2}>
          <SchaubildBox tone="cobalt" intensity="light" contrast="fixed" className="grow">
            <em>Haftung grundsätzlich auch für Zufall</em>
            <br />
            §§&nbsp;286,&nbsp;287&nbsp;S.&nbsp;2&nbsp;BGB
          </SchaubildBox>
        </SchaubildTimelineSpan>
        <SchaubildTimelinePoint />
      </SchaubildTimeline>
    </Schaubild>
  );
}
