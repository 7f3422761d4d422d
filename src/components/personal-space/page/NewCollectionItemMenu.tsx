/*
 * Offers the ways to add something to a collection: upload, document, subcollection and links to
 * cases or articles. One list of entries feeds each layout: a dropdown beside the upload button on
 * larger screens, a floating button with a sheet on phones, or a single plain button where only
 * files are wanted. Choosing an entry creates nothing here; it opens a dialog through a store, and
 * the dialogs themselves must be mounted elsewhere on the page.
 */
import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import { ChevronDown, type LucideIcon, Plus, Upload } from 'lucide-react';
import { Fragment } from 'react';

import { MenuSheet } from '@/components/page/MenuSheet';
import { useIsMobile } from '@/hooks/use-mobile';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { COLLECTION_ITEM_KIND_DISPLAY } from '@/lib/personal-space/collectionItemKinds';
import { useLinkPickerStore } from '@/stores/personal-space/linkPicker.store';
import { useNameDialogActions } from '@/stores/personal-space/nameDialog.store';

import { UploadFilesButton, useOpenUploadDialog } from './UploadFilesButton';

type NewCollectionItemMenuProps = {
  /** Where the new item goes; null for the top level. */
  collectionId: string | null;
  /**
   * Leaves only uploading and writing a document, for lists that show neither folders nor links.
   */
  filesOnly?: boolean;
  /** On phones the button floats over the list, and gives way to what can be done with chosen items. */
  hideFloating?: boolean;
};

export function NewCollectionItemMenu({
  collectionId,
  filesOnly = false,
  hideFloating = false,
}: NewCollectionItemMenuProps) {
  const isMobile = useIsMobile();
  // With filesOnly, four entries shrink to the one with id 'document', so renaming that id would
  // leave the list empty.
  const entries = useNewItemEntries(collectionId).filter(({ id }) => !filesOnly || id === 'document');
  // On the top level collectionId is null, and so is the second hint, which leaves
  // 'collections-new' alone.
  const hint = firstStepsHint(['collections-new', collectionId && 'collection-add']);

  // Phones get no separate upload button, as the sheet has its own upload entry. It shows five
  // entries in all, or two with filesOnly.
  if (isMobile) return hideFloating ? null : <FloatingMenu entries={entries} hint={hint} />;
  return (
    <>
      <UploadFilesButton size="md" />
      {filesOnly ? (
        entries.map(({ id, onSelect }) => (
          <Button key={id} type="button" onClick={onSelect}>
            <Plus aria-hidden />
            Dokument erstellen
          </Button>
        ))
      ) : (
        <NewMenu entries={entries} hint={hint} />
      )}
    </>
  );
}

type NewItemMenuEntry = {
  /**
   * Serves as React key and as what filesOnly filters by, so it must be unique within the list.
   */
  id: string;
  title: string;
  description: string;
  icon: LucideIcon;
  tone?: Tone;
  /** Begins a new group. */
  separated?: boolean;
  onSelect: () => void;
};

/**
 * The order here is the order on screen. Icons and tones come from the shared display table, so an
 * entry looks like the kind of item it creates.
 */
function useNewItemEntries(parentId: string | null): NewItemMenuEntry[] {
  const { openCreateDialog } = useNameDialogActions();
  const openLinkPicker = useLinkPickerStore(({ open }) => open);
  const { articleLink, caseLink, document, folder } = COLLECTION_ITEM_KIND_DISPLAY;
  return [
    {
      id: 'document',
      title: 'Dokument',
      description: 'Notizen mit dem Editor schreiben',
      icon: document.icon,
      // The parent travels with the request, because the name dialog is mounted without a
      // collection of its own.
      onSelect: () => openCreateDialog({ itemType: 'document', parentId }),
    },
    {
      id: 'collection',
      title: 'Collection',
      description: 'Dateien und Verknüpfungen ordnen',
      icon: folder.icon,
      onSelect: () => openCreateDialog({ itemType: 'folder', parentId }),
    },
    {
      id: 'case-link',
      title: 'Fall verknüpfen',
      description: 'Fälle aus der Bibliothek ablegen',
      icon: caseLink.icon,
      tone: caseLink.tone,
      separated: true,
      // Only the kind of link is passed on. Its destination is the collectionId given to the link
      // picker dialog, which has to match the one given to this menu.
      onSelect: () => openLinkPicker('case'),
    },
    {
      id: 'article-link',
      title: 'Artikel verknüpfen',
      description: 'Artikel aus der Bibliothek ablegen',
      icon: articleLink.icon,
      tone: articleLink.tone,
      onSelect: () => openLinkPicker('article'),
    },
  ];
}

/**
 * The hint is spread onto the trigger button, so it marks the closed menu and not a single entry.
 */
type MenuProps = { entries: readonly NewItemMenuEntry[]; hint: ReturnType<typeof firstStepsHint> };

function NewMenu({ entries, hint }: MenuProps) {
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button type="button" {...hint}>
          Neu
          <ChevronDown aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-72">
        {entries.map((entry) => (
          <Fragment key={entry.id}>
            {entry.separated && <DropdownMenuSeparator />}
            <DropdownMenuItem className="gap-3" onSelect={entry.onSelect}>
              <EntryContent {...entry} />
            </DropdownMenuItem>
          </Fragment>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

function FloatingMenu({ entries, hint }: MenuProps) {
  // Built during render because useOpenUploadDialog is a hook; inside getEntries it would run
  // outside the render and break the rules of hooks.
  const upload = {
    id: 'upload',
    title: 'Dateien hochladen',
    description: 'PDFs und Bilder',
    icon: Upload,
    onSelect: useOpenUploadDialog(),
  };

  return (
    <MenuSheet
      trigger={
        <Button
          type="button"
          className="fixed right-4 bottom-[calc(var(--app-bottom-bar-height,0px)+1rem)] z-20 shadow-lg"
          {...hint}
        >
          <Plus aria-hidden />
          Neu
        </Button>
      }
      label="Neu"
      title="Neu"
      description="Was möchtest du hinzufügen?"
      getEntries={() => [upload, ...entries]}
      renderEntry={(entry) => <EntryContent {...entry} />}
    />
  );
}

/**
 * Shared by dropdown and sheet, so an entry reads the same in both. An entry without a tone, such
 * as the upload, leaves the choice to IconChip.
 */
function EntryContent({ description, icon: Icon, title, tone }: NewItemMenuEntry) {
  return (
    <>
      <IconChip size="compact" tone={tone}>
        <Icon />
      </IconChip>
      <span className="flex flex-col">
        <span className="font-medium">{title}</span>
        <span className="text-muted-foreground text-xs">{description}</span>
      </span>
    </>
  );
}
