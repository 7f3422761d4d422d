import type { ComponentProps } from 'react';

import { useDetailLayoutStore } from '@/stores/caseDetail.store';

import { SplitView } from './SplitView';

type ResizableColumnsProps = Omit<
  ComponentProps<typeof SplitView>,
  'firstColumnWidth' | 'onFirstColumnWidthChange'
>;

/** A split view as wide as it was last drawn. It alone knows the width, so that dragging the divider renders no text. */
export function ResizableColumns(props: ResizableColumnsProps) {
  const firstColumnWidth = useDetailLayoutStore((state) => state.firstColumnWidth);
  const setFirstColumnWidth = useDetailLayoutStore((state) => state.setFirstColumnWidth);
  return (
    <SplitView
      firstColumnWidth={firstColumnWidth}
      onFirstColumnWidthChange={setFirstColumnWidth}
      {...props}
    />
  );
}
