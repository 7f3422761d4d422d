import {
  SidebarGroup,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuBadge,
  SidebarMenuEmpty,
  SidebarMenuSkeleton,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { Bookmark, Folder, MessagesSquare, Pencil, School, LockOpen, UserRound } from 'lucide-react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { isAwaited } from '@/lib/api/loadable';
import { useForumOverview } from '@/lib/forum/queries';
import { useActiveForumScope } from '@/lib/forum/scope';
import { useForumLegalFields } from '@/lib/forum/subjects';
import { universityShortName } from '@/lib/forum/texts';

export function ForumSidebar() {
  return (
    <LevelTwoSidebar title="Forum" firstStepsSection="forum">
      <ForumSidebarMenu />
    </LevelTwoSidebar>
  );
}

const ENTRIES = [
  { scope: 'all', icon: MessagesSquare, label: 'Alle Fragen', to: '/forum' },
  { scope: 'mine', icon: UserRound, label: 'Meine Fragen', to: '/forum/meine-fragen' },
  { scope: 'answeredByMe', icon: Pencil, label: 'Meine Antworten', to: '/forum/meine-antworten' },
  { scope: 'bookmarked', icon: Bookmark, label: 'Gemerkt', to: '/forum/gemerkt' },
] as const;

/** Also the content of the section bar's sheet. */
export function ForumSidebarMenu() {
  const scope = useActiveForumScope();
  const isActive = (type: NonNullable<typeof scope>['type']) => scope?.type === type;

  return (
    <>
      <SidebarGroup>
        <SidebarMenu>
          {ENTRIES.map(({ scope: type, ...entry }) => (
            <SidebarNavLink key={type} {...entry} isActive={isActive(type)}>
              {type === 'mine' && <UnreadAnswersBadge />}
            </SidebarNavLink>
          ))}
        </SidebarMenu>
      </SidebarGroup>
      <SidebarSeparator />
      <SidebarGroup>
        <SidebarGroupLabel>Meine Uni</SidebarGroupLabel>
        <SidebarMenu>
          <UniversityEntry active={isActive('university')} />
        </SidebarMenu>
      </SidebarGroup>
      <LegalFieldsGroup activeId={scope?.type === 'legalField' ? scope.legalFieldId : undefined} />
    </>
  );
}

function UnreadAnswersBadge() {
  const { data: overview } = useForumOverview();
  const count = overview?.unreadAnswerNotificationsCount ?? 0;
  if (count <= 0) return null;
  return (
    <SidebarMenuBadge variant="unread">
      {count > 99 ? '99+' : count}
      <span className="sr-only"> ungelesene Antworten</span>
    </SidebarMenuBadge>
  );
}

function UniversityEntry({ active }: { active: boolean }) {
  const query = useForumOverview();
  const overview = query.data;
  if (isAwaited(query)) return <SidebarMenuSkeleton width="55%" />;

  const university = overview?.viewer.university;
  const labelWithout = overview ? 'Uni angeben' : 'Uni-Forum';
  return (
    <SidebarNavLink
      icon={School}
      label={university ? universityShortName(university) : labelWithout}
      title={university ?? undefined}
      to="/forum/uni"
      isActive={active}
    >
      {university && (
        <SidebarMenuBadge role="img" aria-label="Nur deine Uni">
          <LockOpen aria-hidden />
        </SidebarMenuBadge>
      )}
    </SidebarNavLink>
  );
}

const SKELETON_WIDTHS = ['60%', '75%', '55%'];

function LegalFieldsGroup({ activeId }: { activeId: string | undefined }) {
  const { legalFields, isError, isLoading } = useForumLegalFields();

  return (
    <SidebarGroup>
      <SidebarGroupLabel>Rechtsgebiete</SidebarGroupLabel>
      <SidebarMenu aria-busy={isLoading}>
        {isError && <SidebarMenuEmpty>Rechtsgebiete konnten nicht geladen werden.</SidebarMenuEmpty>}
        {isLoading && legalFields.length === 0
          ? SKELETON_WIDTHS.map((width) => <SidebarMenuSkeleton key={width} width={width} />)
          : legalFields.map(({ id, name, counts }) => (
              <SidebarNavLink
                key={id}
                icon={Folder}
                label={name}
                to="/forum/rechtsgebiet/$legalFieldId"
                params={{ legalFieldId: id }}
                isActive={id === activeId}
              >
                {counts && (
                  <SidebarMenuBadge>
                    {counts.questionsCount}
                    <span className="sr-only"> Fragen</span>
                  </SidebarMenuBadge>
                )}
              </SidebarNavLink>
            ))}
      </SidebarMenu>
    </SidebarGroup>
  );
}
