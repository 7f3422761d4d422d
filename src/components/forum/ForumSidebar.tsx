import { Link, type LinkProps } from '@tanstack/react-router';
import {
  SidebarGroup,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuBadge,
  SidebarMenuButton,
  SidebarMenuItem,
  SidebarMenuSkeleton,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import {
  Bookmark,
  Folder,
  type LucideIcon,
  MessagesSquare,
  Pencil,
  School,
  LockOpen,
  UserRound,
} from 'lucide-react';
import type { ReactNode } from 'react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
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

/** Also the content of the section bar's sheet. */
export function ForumSidebarMenu() {
  const scope = useActiveForumScope();
  const isActive = (type: NonNullable<typeof scope>['type']) => scope?.type === type;

  return (
    <>
      <SidebarGroup>
        <SidebarMenu>
          <ForumSidebarEntry
            icon={MessagesSquare}
            label="Alle Fragen"
            link={{ to: '/forum' }}
            active={isActive('all')}
          />
          <ForumSidebarEntry
            icon={UserRound}
            label="Meine Fragen"
            link={{ to: '/forum/meine-fragen' }}
            active={isActive('mine')}
          >
            <UnreadAnswersBadge />
          </ForumSidebarEntry>
          <ForumSidebarEntry
            icon={Pencil}
            label="Meine Antworten"
            link={{ to: '/forum/meine-antworten' }}
            active={isActive('answeredByMe')}
          />
          <ForumSidebarEntry
            icon={Bookmark}
            label="Gemerkt"
            link={{ to: '/forum/gemerkt' }}
            active={isActive('bookmarked')}
          />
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
  const { data: overview, isPending } = useForumOverview();
  if (isPending) return <SidebarMenuSkeleton width="55%" />;

  const university = overview?.viewer.university;
  const labelWithout = overview ? 'Uni angeben' : 'Uni-Forum';
  return (
    <ForumSidebarEntry
      icon={School}
      label={university ? universityShortName(university) : labelWithout}
      title={university ?? undefined}
      link={{ to: '/forum/uni' }}
      active={active}
    >
      {university && (
        <SidebarMenuBadge role="img" aria-label="Nur deine Uni">
          <LockOpen aria-hidden />
        </SidebarMenuBadge>
      )}
    </ForumSidebarEntry>
  );
}

const SKELETON_WIDTHS = ['60%', '75%', '55%'];

function LegalFieldsGroup({ activeId }: { activeId: string | undefined }) {
  const { legalFields, isLoading } = useForumLegalFields();

  return (
    <SidebarGroup>
      <SidebarGroupLabel>Rechtsgebiete</SidebarGroupLabel>
      <SidebarMenu aria-busy={isLoading}>
        {isLoading && legalFields.length === 0
          ? SKELETON_WIDTHS.map((width) => <SidebarMenuSkeleton key={width} width={width} />)
          : legalFields.map(({ id, name, counts }) => (
              <ForumSidebarEntry
                key={id}
                icon={Folder}
                label={name}
                link={{ to: '/forum/rechtsgebiet/$legalFieldId', params: { legalFieldId: id } }}
                active={id === activeId}
              >
                {counts && (
                  <SidebarMenuBadge>
                    {counts.questionsCount}
                    <span className="sr-only"> Fragen</span>
                  </SidebarMenuBadge>
                )}
              </ForumSidebarEntry>
            ))}
      </SidebarMenu>
    </SidebarGroup>
  );
}

type ForumSidebarEntryProps = {
  active: boolean;
  icon: LucideIcon;
  label: string;
  link: Pick<LinkProps, 'to' | 'params'>;
  /** Shown on hover. */
  title?: string;
  /** A badge. */
  children?: ReactNode;
};

function ForumSidebarEntry({ active, icon: Icon, label, link, title, children }: ForumSidebarEntryProps) {
  return (
    <SidebarMenuItem>
      <SidebarMenuButton asChild isActive={active}>
        <Link
          {...link}
          title={title}
          activeOptions={{ exact: true }}
          aria-current={active ? 'page' : undefined}
        >
          <Icon aria-hidden />
          <span>{label}</span>
        </Link>
      </SidebarMenuButton>
      {children}
    </SidebarMenuItem>
  );
}
