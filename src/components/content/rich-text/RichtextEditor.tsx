import { mergeClassNames } from '@veltrana/design-system/utils';
import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { awaitedPart } from '@/components/page/awaitedPart';

/** The field for formatted text. The editor behind it is loaded where somebody writes, and only there. */
export function RichtextEditor(props: RichtextEditorProps) {
  return (
    <ErrorBoundary name="editor">
      <LoadedEditor {...props} />
    </ErrorBoundary>
  );
}

const LoadedEditor = awaitedPart(
  () => import('@veltrana/rich-text/RichtextEditor').then(({ RichtextEditor: editor }) => editor),
  EditorFrame,
);

/** As high as the editor, so that nothing moves when it comes. */
function EditorFrame({ className, minHeightClassName = 'min-h-24' }: RichtextEditorProps) {
  return (
    <div aria-busy className={mergeClassNames('rounded-md border border-input bg-background', className)}>
      <div className="h-11.25 border-b" />
      <div className={minHeightClassName} />
    </div>
  );
}
