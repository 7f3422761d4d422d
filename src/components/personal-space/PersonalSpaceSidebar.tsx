/*
 * Offers the personal space's navigation in two forms, a sidebar and a bar for narrow pages whose
 * sheet holds the same content as the sidebar. Both take their sections from one list and ask the
 * same hook which section or collection is open, so they mark the same place.
 */
import { SidebarGroup, SidebarMenu, SidebarSeparator } from '@veltrana/design-system/sidebar';
import { Files, Folders, House, type LucideIcon, Trash2 } from 'lucide-react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { isProduction } from '@/lib/environment';
import { linkToView } from '@/lib/personal-space/breadcrumbs';

import { CollectionTestDataEntry } from './sidebar/CollectionTestDataEntry';
import { PersonalSpaceCollectionTree } from './sidebar/PersonalSpaceCollectionTree';
import { type PersonalSpaceArea, usePersonalSpaceSection } from './sidebar/usePersonalSpaceSection';

/**
 * Each `type` is the key, the target of the link and what is compared with the open section. Only
 * views that need nothing but a type fit here; a single collection, which needs an id, is reached
 * through the tree.
 */
const PERSONAL_SPACE_SECTIONS: readonly { type: PersonalSpaceArea; label: string; icon: LucideIcon }[] = [
  { type: 'root', label: 'Hauptcollection', icon: House },
  { type: 'allUsersFiles', label: 'Deine Dateien', icon: Files },
  { type: 'trashRoot', label: 'Papierkorb', icon: Trash2 },
];

/**
 * Null and leaving it out are not the same: null names the top level, undefined names no place at
 * all.
 */
type ActiveCollection = {
  /** Of what is open outside the personal space's own page: a document's folder, null at the top level. */
  activeCollectionId?: string | null;
};

export function PersonalSpaceSidebar({ activeCollectionId }: ActiveCollection) {
  return (
    <LevelTwoSidebar title="Collections" firstStepsSection="personal_space">
      <PersonalSpaceSidebarContent activeCollectionId={activeCollectionId} />
    </LevelTwoSidebar>
  );
}

/** The same navigation at the top of a page, where the sidebar has no room. */
export function PersonalSpaceMobileNav({ activeCollectionId }: ActiveCollection) {
  // The hook gets the same argument here as in the sheet's content, so that bar and sheet agree.
  // With a collection open its id is not null, and the button for the tree is marked as active.
  const { collectionId, section } = usePersonalSpaceSection(activeCollectionId);
  return (
    <MobileSectionNav
      ariaLabel="Bereiche der Collections"
      firstStepsSection="personal_space"
      sheetTitle="Collections"
      treeLabel="Collections"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={Folders}
      isTreeActive={collectionId !== null}
      sheetContent={<PersonalSpaceSidebarContent activeCollectionId={activeCollectionId} />}
    >
      {PERSONAL_SPACE_SECTIONS.map(({ label, type }) => (
        <MobileSectionNavLink
          key={type}
          {...linkToView({ type })}
          label={label}
          isActive={type === section}
        />
      ))}
    </MobileSectionNav>
  );
}

/**
 * Used by the sidebar and by the sheet, so a change here shows in both. The entry for test data is
 * left out in production, and the tree gets the id from the hook and not the property, which may
 * be undefined.
 */
function PersonalSpaceSidebarContent({ activeCollectionId }: ActiveCollection) {
  const { collectionId, section } = usePersonalSpaceSection(activeCollectionId);
  return (
    <>
      <SidebarGroup>
        <SidebarMenu>
          {PERSONAL_SPACE_SECTIONS.map(({ icon, label, type }) => (
            <SidebarNavLink
              key={type}
              {...linkToView({ type })}
              icon={icon}
              label={label}
              isActive={type === section}
            />
          ))}
          {!isProduction && <CollectionTestDataEntry />}
        </SidebarMenu>
      </SidebarGroup>
      <SidebarSeparator />
      <PersonalSpaceCollectionTree activeId={collectionId} />
    </>
  );
}
