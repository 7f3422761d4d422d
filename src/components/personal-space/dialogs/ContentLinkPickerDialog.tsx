/*
 * Lets somebody choose several cases or articles of the library and creates a link for each in one
 * collection. The store says which type is being picked; a small component per type loads its
 * contents and passes them to a shared form. The form turns the contents into options, keeps the
 * chosen ids, and sends all links in one mutation, after which the dialog closes.
 */
import { Button } from '@veltrana/design-system/button';
import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { type ReactNode, useId, useRef, useState } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { PageLoading } from '@/components/page/PageLoading';
import { useLastDefined } from '@/hooks/useLastDefined';
import type { Loadable } from '@/lib/api/loadable';
import { useArticles, useCases } from '@/lib/library/queries';
import { useCreateCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { useLinkPickerStore } from '@/stores/personal-space/linkPicker.store';

/**
 * The keys double as the link types, so a new entry here widens LinkType. The choice of picker and
 * the shape of the created link then need a branch for it too, as both treat whatever is not a
 * case as an article.
 */
const LINK_PICKER_TEXTS = {
  case: {
    title: 'Fälle verknüpfen',
    description: 'Wähle einen oder mehrere Fälle für diese Collection.',
    label: 'Fälle',
    placeholder: 'Fälle wählen',
    search: 'Fälle durchsuchen',
    empty: 'Kein Fall gefunden.',
    untitled: 'Unbenannter Fall',
  },
  article: {
    title: 'Artikel verknüpfen',
    description: 'Wähle einen oder mehrere Artikel für diese Collection.',
    label: 'Artikel',
    placeholder: 'Artikel wählen',
    search: 'Artikel durchsuchen',
    empty: 'Kein Artikel gefunden.',
    untitled: 'Unbenannter Artikel',
  },
};

type LinkType = keyof typeof LINK_PICKER_TEXTS;

type ContentLinkPickerDialogProps = {
  /** Where the links go; null for the top level. */
  collectionId: string | null;
};

/** Links cases or articles of the library. Opened through its store. */
export function ContentLinkPickerDialog({ collectionId }: ContentLinkPickerDialogProps) {
  const { close, type } = useLinkPickerStore();
  // The store says null for closed, but useLastDefined skips undefined, hence the conversion.
  const shown = useLastDefined(type ?? undefined); // while it fades
  // Each picker calls its own query hook, so only the library list that is needed gets asked for.
  // Before the first opening this names ArticlePicker, but nothing is rendered until a type is
  // known.
  const Picker = shown === 'case' ? CasePicker : ArticlePicker;

  return (
    <Dialog open={type !== null} onOpenChange={(isOpen) => !isOpen && close()}>
      <DialogContent size="sm">{shown && <Picker collectionId={collectionId} />}</DialogContent>
    </Dialog>
  );
}

function CasePicker(props: ContentLinkPickerDialogProps) {
  return <LinkForm type="case" contents={useCases()} {...props} />;
}

function ArticlePicker(props: ContentLinkPickerDialogProps) {
  return <LinkForm type="article" contents={useArticles()} {...props} />;
}

type LinkFormProps = ContentLinkPickerDialogProps & {
  type: LinkType;
  contents: Loadable<readonly { id?: string | null; title?: string | null }[]>;
};

function LinkForm({ collectionId, contents, type }: LinkFormProps) {
  const texts = LINK_PICKER_TEXTS[type];
  const [chosen, setChosen] = useState<string[]>([]);
  // Also tells whether this form is still mounted: React sets the ref to null when the element
  // goes.
  const body = useRef<HTMLDivElement>(null);
  const { close } = useLinkPickerStore();
  const { isPending, mutate } = useCreateCollectionItemsMutation({
    onSuccess() {
      // Somebody may have closed it meanwhile, and opened another.
      if (body.current) close();
    },
  });
  const fieldId = useId();
  // Contents without an id cannot be linked and are left out. An empty title falls back like a
  // missing one: a case with id "a" and title "" is offered as "Unbenannter Fall".
  const options = (contents.data ?? []).flatMap(({ id, title }) =>
    id ? [{ value: id, label: title || texts.untitled }] : [],
  );

  function link() {
    // Only ids are kept as the choice, so the names are looked up at the click. An id that has
    // meanwhile left the options still gets linked, under the untitled text.
    const names = new Map(options.map(({ label, value }) => [value, label]));
    // One call carries all links. With "a" and "b" chosen in collection "c", it gets two entries,
    // both with "c" as parent; at the top level the parent is null.
    mutate(
      chosen.map((id) => {
        const place = { name: names.get(id) ?? texts.untitled, parentId: collectionId };
        return type === 'case'
          ? { itemType: 'caseLink', caseId: id, ...place }
          : { itemType: 'articleLink', articleId: id, ...place };
      }),
    );
  }

  // Wraps the loading placeholder and the finished combobox alike, so label and count keep their
  // place when the contents arrive.
  const field = (control: ReactNode) => (
    <Field>
      <FieldLabel htmlFor={fieldId}>{texts.label}</FieldLabel>
      {control}
      <FieldDescription aria-live="polite">
        {chosen.length === 0 ? 'Noch nichts ausgewählt.' : `${chosen.length} ausgewählt`}
      </FieldDescription>
    </Field>
  );

  return (
    <>
      <DialogIntro title={texts.title}>{texts.description}</DialogIntro>
      <DialogBody ref={body}>
        <Loaded
          query={contents}
          loading={field(<PageLoading height="h-10" label={`${texts.label} laden`} />)}
          failure={`${texts.label} konnten nicht geladen werden`}
        >
          {() =>
            field(
              <Combobox
                multiple
                searchable
                label={texts.label}
                phone="fullscreen"
                searchPlaceholder={texts.search}
                emptyText={texts.empty}
                options={options}
                value={chosen}
                onValueChange={setChosen}
              >
                <ComboboxTrigger id={fieldId} placeholder={texts.placeholder} />
              </Combobox>,
            )
          }
        </Loaded>
      </DialogBody>
      <DialogOutro>
        <Button type="button" disabled={chosen.length === 0} loading={isPending} onClick={link}>
          Verknüpfen
        </Button>
      </DialogOutro>
    </>
  );
}
