/*
 * Renders the editing form of a foldable part: a bar with label, hint and remove button, a title
 * field, and the content below. It holds no state of its own, so the title, the selection and the
 * removal are all in the caller's hands.
 */
import { Button } from '@veltrana/design-system/button';
import { Input } from '@veltrana/design-system/input';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronRight, PanelTopClose, Trash2 } from 'lucide-react';
import type { ComponentProps } from 'react';

type DisclosureEditorBlockProps = ComponentProps<'div'> & {
  hint?: string;
  label?: string;
  /**
   * Pressing the button only calls this; the caller has to take the block out of the text.
   */
  onRemove: () => void;
  removeLabel?: string;
  selected?: boolean;
  /**
   * Spread last onto the field, so these override the defaults such as the placeholder. The
   * title's value and change handler come in here.
   */
  titleInputProps?: ComponentProps<typeof Input>;
};

/** A folded part of a text while it is written: always open, with its title in a field. */
export function DisclosureEditorBlock({
  children,
  className,
  hint = 'Im Editor immer offen',
  label = 'Aufklappbereich',
  onRemove,
  removeLabel = 'Entfernen',
  selected = false,
  titleInputProps,
  ...props
}: DisclosureEditorBlockProps) {
  // The two upper rows are not contentEditable, which keeps the surrounding editor's caret out of
  // them, while the children remain editable. An unselected block passes undefined for
  // data-selected because false would still write the attribute, and the outline style goes by its
  // presence.
  return (
    <div
      data-slot="disclosure-editor"
      data-selected={selected || undefined}
      className={mergeClassNames(
        'rounded-lg border border-dashed border-secondary outline-offset-2 outline-ring data-selected:outline-2',
        className,
      )}
      {...props}
    >
      <div contentEditable={false} className="flex items-center gap-2 py-1 pr-1 pl-3 text-sm select-none">
        <DisclosureIcon aria-hidden className="text-icon size-4 shrink-0" />
        <span className="text-foreground-secondary font-semibold">{label}</span>
        <span className="text-muted-foreground min-w-0 truncate max-sm:hidden">{hint}</span>
        <Button type="button" variant="ghost" size="sm" className="ml-auto" onClick={onRemove}>
          <Trash2 aria-hidden />
          {removeLabel}
        </Button>
      </div>
      <div contentEditable={false} className="flex items-center gap-2 px-3">
        <ChevronRight aria-hidden className="text-icon size-4 shrink-0 rotate-90" />
        <Input
          variant="inline"
          aria-label="Titel des Aufklappbereichs (optional)"
          autoComplete="off"
          placeholder="Titel (optional)"
          {...titleInputProps}
        />
      </div>
      <div data-slot="disclosure-editor-body" className="py-3 pr-3 pl-9">
        {children}
      </div>
    </div>
  );
}

/** Stands for folded parts, also on the button that adds one. */
export const DisclosureIcon = PanelTopClose;
