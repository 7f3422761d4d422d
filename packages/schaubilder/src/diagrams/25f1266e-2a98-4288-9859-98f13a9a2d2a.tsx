/*
 * Draws a decision tree of two levels: a first question splits the cases in two, and each half
 * names its result, asks a second question and splits again into two final boxes. The tree is
 * built by nesting, as each child of the outer branch is itself a branch whose parent holds both
 * the interim result and the next question. One pair of labels, yes before no, serves all three
 * branches, so the order of the children carries the meaning.
 */
import { Schaubild, SchaubildBox, SchaubildBranch, SchaubildResult, SchaubildText } from '../schaubild';

export const designWidth = 620;

/**
 * React wants a key on each element of an array. The same two elements can be shown in several
 * branches, since React elements are not changed by rendering.
 */
const ANSWERS = [<strong key="yes">(+)</strong>, <strong key="no">(−)</strong>];

/**
 * The yes case has to come first among the children and the arms, to agree with the labels.
 * Someone who does not want to act for another takes (−) to the second child; if he knows that the
 * business is not his, (+) leads to its first box, § 687 II BGB, and if he does not, (−) leads to
 * § 687 I BGB. Swapping two children without their arms and labels would turn the legal answer
 * round. Equal min-h classes give boxes of one level the same least height, even where their texts
 * differ in length.
 */
export default function FormsOfAgencyWithoutMandate() {
  return (
    <Schaubild title="Welche Formen der Geschäftsführung ohne Auftrag werden unterschieden?">
      <SchaubildBranch
        layout="tree"
        arrows
        labels={ANSWERS}
        arms={[
          { tone: 'lagoon', intensity: 'deep' },
          { tone: 'apricot', intensity: 'light' },
        ]}
        parent={
          <SchaubildText align="center" weight="bold">
            <em>Will der Geschäftsführer das Geschäft für einen anderen führen?</em>
          </SchaubildText>
        }
      >
        <SchaubildBranch
          layout="tree"
          arrows
          labels={ANSWERS}
          arms={[
            { tone: 'lagoon', intensity: 'deep' },
            { tone: 'slate', intensity: 'medium' },
          ]}
          parent={
            <div className="flex flex-col gap-4">
              <SchaubildResult tone="slate" intensity="medium" className="min-h-20">
                <em>Echte</em> Geschäftsführung ohne Auftrag
                <br />
                §§&nbsp;677&nbsp;ff.&nbsp;BGB
              </SchaubildResult>
              <SchaubildText align="center" weight="bold">
                <em>
                  Entspricht die Übernahme dem Interesse und dem wirklichen oder mutmaßlichen Willen des
                  Geschäftsherrn, §§&nbsp;683,&nbsp;679&nbsp;BGB?
                </em>
              </SchaubildText>
            </div>
          }
        >
          <SchaubildBox tone="slate" intensity="medium" weight="bold" className="min-h-24">
            <em>Berechtigte</em> GoA
            <br />
            §&nbsp;683&nbsp;BGB
          </SchaubildBox>
          <SchaubildBox tone="slate" intensity="light" contrast="fixed" weight="bold" className="min-h-24">
            <em>Unberech&shy;tigte</em> GoA
            <br />
            §&nbsp;684&nbsp;S.&nbsp;1&nbsp;BGB
          </SchaubildBox>
        </SchaubildBranch>
        <SchaubildBranch
          layout="tree"
          arrows
          labels={ANSWERS}
          arms={[
            { tone: 'apricot', intensity: 'light' },
            { tone: 'apricot', intensity: 'light' },
          ]}
          parent={
            <div className="flex flex-col gap-4">
              <SchaubildResult tone="apricot" intensity="light" className="min-h-20">
                <em>Unechte</em> Geschäftsführung ohne Auftrag
                <br />
                §&nbsp;687&nbsp;BGB
              </SchaubildResult>
              <SchaubildText align="center" weight="bold">
                <em>
                  Weiß der Geschäftsführer, dass das Geschäft ein fremdes ist und er es nicht als eigenes
                  führen darf?
                </em>
              </SchaubildText>
            </div>
          }
        >
          <SchaubildBox tone="apricot" intensity="light" contrast="fixed" weight="bold" className="min-h-24">
            <em>Angemaßte</em> Eigen&shy;geschäfts&shy;führung
            <br />
            §&nbsp;687&nbsp;II&nbsp;BGB
          </SchaubildBox>
          <SchaubildBox tone="apricot" intensity="tint" contrast="fixed" weight="bold" className="min-h-24">
            <em>Irrtümliche</em> Eigen&shy;geschäfts&shy;führung
            <br />
            §&nbsp;687&nbsp;I&nbsp;BGB
          </SchaubildBox>
        </SchaubildBranch>
      </SchaubildBranch>
    </Schaubild>
  );
}
