import { mergeClassNames } from '@veltrana/design-system/utils';
import { Children, type ComponentProps, isValidElement, type ReactNode } from 'react';

import { SchaubildRelationText, SchaubildStem, SchaubildTip } from './line';
import { diagramText } from './looks';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

export type SchaubildBranchArm = { tone?: SchaubildTone; intensity?: SchaubildIntensity };

type SchaubildBranchProps = ComponentProps<'div'> & {
  parent?: ReactNode;
  /** `rail`: the children hang on a line down the left. `tree`: they stand side by side under the parent. */
  layout?: 'rail' | 'tree';
  arrows?: boolean;
  /** What stands on each child's arm. */
  labels?: readonly ReactNode[];
  /** Colours of their own for single arms. */
  arms?: readonly SchaubildBranchArm[];
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
  /** Where an arm of a rail meets its child: at its middle, or at its first line. */
  anchor?: 'center' | 'top';
  relation?: string;
};

/** One box, and arms from it to several others. */
export function SchaubildBranch({
  parent,
  layout = 'rail',
  arrows = false,
  labels = [],
  arms = [],
  tone,
  intensity = 'deep',
  anchor = 'center',
  relation = 'führt zu',
  className,
  children,
  ...props
}: SchaubildBranchProps) {
  const targets = Children.toArray(children);
  const isTree = layout === 'tree';
  const Arm = isTree ? TreeArm : RailArm;
  const columns = COLUMNS[Math.min(Math.max(targets.length, 2), MAX_COLUMNS)];

  return (
    <div data-slot="schaubild-branch" className={mergeClassNames('flex flex-col', className)} {...props}>
      {parent}
      {isTree && (
        <SchaubildStem className={mergeClassNames('h-3 self-center', lineColorFor(tone, intensity))} />
      )}
      <ul className={isTree ? mergeClassNames('grid items-start gap-x-3', columns) : 'ml-6 flex flex-col'}>
        {targets.map((target, index) => {
          const own = arms[index]?.tone ? arms[index] : undefined;
          const armTone = own?.tone ?? tone;
          const label = labels[index];

          return (
            <Arm
              key={isValidElement(target) ? target.key : index}
              index={index}
              count={targets.length}
              color={lineColorFor(armTone, own?.intensity ?? intensity)}
              hasTip={arrows}
              anchor={anchor}
              label={
                label && (
                  // Always in the deepest shade, or nobody could read it.
                  <div
                    data-slot="schaubild-branch-label"
                    className={mergeClassNames(diagramText(), 'italic', lineColorFor(armTone))}
                  >
                    {label}
                    <SchaubildRelationText>{relation}</SchaubildRelationText>
                  </div>
                )
              }
            >
              {target}
            </Arm>
          );
        })}
      </ul>
    </div>
  );
}

type ArmProps = {
  index: number;
  count: number;
  color: string;
  hasTip: boolean;
  anchor: 'center' | 'top';
  label: ReactNode;
  children: ReactNode;
};

const MAX_COLUMNS = 4;
const COLUMNS: Record<number, string> = { 2: 'grid-cols-2', 3: 'grid-cols-3', 4: 'grid-cols-4' };

/**
 * Its piece of the bar reaches to the middle of the gap on either side, where it meets its neighbour's.
 * At both ends of a row the bar turns down into the arm.
 */
function TreeArm({ index, count, color, hasTip, label, children }: ArmProps) {
  const isFirst = index % MAX_COLUMNS === 0;
  const isLast = index % MAX_COLUMNS === MAX_COLUMNS - 1 || index === count - 1;
  const tip = hasTip ? 'down' : undefined;

  return (
    <li className="relative flex flex-col pt-3">
      <span aria-hidden className={color}>
        {isFirst ? (
          <span className={`${TURN} -right-[7px] left-[calc(50%-1px)] rounded-tl-[6px] border-l-2`} />
        ) : isLast ? (
          <span className={`${TURN} right-[calc(50%-1px)] -left-1.5 rounded-tr-[6px] border-r-2`} />
        ) : (
          <>
            <span className="absolute top-0 -right-[7px] -left-1.5 border-t-2 border-current" />
            <span className="absolute top-0 left-[calc(50%-1px)] h-[13px] border-l-2 border-current" />
          </>
        )}
      </span>
      {label ? (
        <>
          <SchaubildStem className={mergeClassNames('h-2 self-center', color)} />
          <div className="py-0.5 text-center">{label}</div>
          <SchaubildStem tip={tip} className={mergeClassNames('h-3 self-center', color)} />
        </>
      ) : (
        <SchaubildStem tip={tip} className={mergeClassNames('h-4 self-center', color)} />
      )}
      {children}
    </li>
  );
}

/* Pieces of a line reach a pixel into each other, or a scaled diagram would show where they meet. */
const TURN = 'absolute top-0 h-[13px] border-t-2 border-current';

/** `--arm` is the height at which the arm leaves the rail; the last piece of rail ends there. */
function RailArm({ index, count, color, hasTip, anchor, label, children }: ArmProps) {
  const atFirstLine = anchor === 'top' ? '[--arm:30px]' : '[--arm:calc(50%+4px)]';
  const isLast = index === count - 1;

  return (
    <li className={mergeClassNames('relative pt-2 pl-6', label ? '[--arm:18px]' : atFirstLine)}>
      <span aria-hidden className={color}>
        <span
          className={mergeClassNames(
            'absolute top-0 left-0 border-l-2 border-current',
            isLast ? 'h-[calc(var(--arm)+1px)]' : 'h-[calc(100%+1px)]',
          )}
        />
        <span className="absolute top-[calc(var(--arm)-6px)] left-0 h-3 w-5">
          <span className="absolute inset-x-0 top-[calc(50%-1px)] border-t-2 border-current" />
          {hasTip && <SchaubildTip direction="right" className="top-0 right-0" />}
        </span>
      </span>
      {label && <div className="pb-1">{label}</div>}
      {children}
    </li>
  );
}
