/*
 * Shows the sidebar parts in two examples: a panel that can be closed, with page content beside
 * it, and a still life of menu entries in their various states. In the first, the panel and the
 * page header sit under one provider and share its open state, which decides where the button for
 * opening and closing appears. The second uses sidebars that don't collapse, so it needs no such
 * button. The entries have no click handlers; what is chosen, disabled or loading is fixed in the
 * markup.
 */
import {
  Sidebar,
  SidebarContent,
  SidebarFooter,
  SidebarGroup,
  SidebarGroupAction,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarHeader,
  SidebarInset,
  SidebarMenu,
  SidebarMenuAction,
  SidebarMenuBadge,
  SidebarMenuButton,
  SidebarMenuEmpty,
  SidebarMenuItem,
  SidebarMenuSkeleton,
  SidebarProvider,
  SidebarSeparator,
  SidebarTrigger,
  useSidebar,
} from '@veltrana/design-system/sidebar';
import { BookOpen, Ellipsis, Inbox, Layers, Plus, Scale, Star } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * Both examples are named here before their definitions further down. That works because function
 * declarations are hoisted; as arrow functions in constants they would throw a ReferenceError when
 * the module loads, unless wrapped in a function as the inline examples of other pages are.
 */
const page: GalleryPage = {
  title: 'Seitenleiste',
  sections: [
    {
      title: 'Seitenleiste mit Inhalt daneben',
      note: 'Am rechten Rand ziehen, mit den Pfeiltasten verstellen oder doppelt klicken; der Knopf im Kopf schließt sie.',
      Example: CollapsibleExample,
    },
    {
      title: 'Zustände eines Menüs',
      Example: MenuStates,
    },
  ],
};

export default page;

/**
 * Builds a small window of fixed height inside the page, with the sidebar on the left and the
 * inset on the right. The box clips what reaches past its rounded edge, and the provider, the
 * sidebar and the box have to agree on the height: h-full passes the 34rem down, and min-h-0 keeps
 * a minimum height from pushing past it. The storage key belongs to this example alone, so its
 * state stays apart from that of a sidebar with another key. The second set has a long name to
 * show how a label behaves when space runs out beside the action button.
 */
function CollapsibleExample() {
  return (
    // The transform makes this box the window that the panel is fixed to.
    <div className="bg-page h-[34rem] transform-gpu overflow-clip rounded-xl border">
      <SidebarProvider storageKey="gallery-sidebar-open" className="h-full min-h-0">
        <Sidebar aria-label="Karteikarten" className="h-full">
          <SidebarHeader className="flex-row items-center justify-between py-4 pr-3 pl-5">
            <h3 className="type-card-title">Karteikarten</h3>
            <SidebarTrigger />
          </SidebarHeader>
          <SidebarContent>
            <SidebarGroup>
              <SidebarMenu>
                <SidebarMenuItem>
                  <SidebarMenuButton isActive>
                    <Inbox />
                    <span>Übersicht</span>
                  </SidebarMenuButton>
                </SidebarMenuItem>
                <SidebarMenuItem>
                  <SidebarMenuButton>
                    <Layers />
                    <span>Meine Karteikarten</span>
                  </SidebarMenuButton>
                  <SidebarMenuBadge>148</SidebarMenuBadge>
                </SidebarMenuItem>
                <SidebarMenuItem>
                  <SidebarMenuButton>
                    <Star />
                    <span>Gemerkt</span>
                  </SidebarMenuButton>
                </SidebarMenuItem>
              </SidebarMenu>
            </SidebarGroup>
            <SidebarSeparator />
            <SidebarGroup>
              <SidebarGroupHeader>
                <SidebarGroupLabel>Sets</SidebarGroupLabel>
                <SidebarGroupAction aria-label="Set erstellen">
                  <Plus />
                </SidebarGroupAction>
              </SidebarGroupHeader>
              <SidebarGroupContent>
                <SidebarMenu>
                  {['Schuldrecht AT', 'Rechtsgeschäftslehre und Stellvertretungsrecht', 'Grundrechte'].map(
                    (set) => (
                      <SidebarMenuItem key={set}>
                        <SidebarMenuButton>
                          <BookOpen />
                          <span>{set}</span>
                        </SidebarMenuButton>
                        <SidebarMenuAction showOnHover aria-label={`Mehr zu ${set}`}>
                          <Ellipsis />
                        </SidebarMenuAction>
                      </SidebarMenuItem>
                    ),
                  )}
                </SidebarMenu>
              </SidebarGroupContent>
            </SidebarGroup>
          </SidebarContent>
          <SidebarFooter>
            <p className="text-muted-foreground px-2 py-1 text-sm">Noch 23 Tage bis zum Examen</p>
          </SidebarFooter>
        </Sidebar>
        <SidebarInset>
          <PageHeader />
        </SidebarInset>
      </SidebarProvider>
    </div>
  );
}

/**
 * A component of its own because useSidebar has to be called below the provider.
 * CollapsibleExample renders that provider itself, so a call in its own body would sit above it
 * and miss its state.
 */
function PageHeader() {
  const { open } = useSidebar();
  // The panel's header already has a trigger, so this one is needed only while the panel is
  // closed. With open true the span is inert, and the inert variant hides it; with open false
  // React leaves the attribute out, and the button shows and takes focus again.
  return (
    <div className="flex items-center gap-2 p-6">
      <span inert={open} className="inert:hidden">
        <SidebarTrigger />
      </span>
      <p className="type-page-title">Übersicht</p>
    </div>
  );
}

/**
 * Sets two sidebars side by side under one provider, with wrapping so that the second can move
 * below the first in a narrow window. The first collects entry variants: active with an unread
 * badge, disabled, small with an action, large with two lines of text. Where a coloured dot stands
 * in for an icon, its wrapper carries the data-sidebar value menu-marker, so keep that attribute
 * when copying such an entry. The second sidebar holds the loading and the empty menu; the loading
 * one is marked busy and has a label, since its skeleton rows bring no text.
 */
function MenuStates() {
  return (
    <SidebarProvider className="min-h-0 flex-wrap gap-6">
      <Sidebar collapsible="none" aria-label="Zustände" className="rounded-xl border py-2">
        <SidebarGroup>
          <SidebarGroupLabel asChild>
            <button type="button">Rechtsgebiete</button>
          </SidebarGroupLabel>
          <SidebarMenu>
            <SidebarMenuItem>
              <SidebarMenuButton isActive>
                <Scale />
                <span>Gewählt</span>
              </SidebarMenuButton>
              <SidebarMenuBadge variant="unread">3</SidebarMenuBadge>
            </SidebarMenuItem>
            <SidebarMenuItem>
              <SidebarMenuButton disabled>
                <Scale />
                <span>Gesperrt</span>
              </SidebarMenuButton>
            </SidebarMenuItem>
            <SidebarMenuItem>
              <SidebarMenuButton>
                <span data-sidebar="menu-marker" className="flex items-center justify-center">
                  <span className="bg-clover-strong size-2 rounded-full" />
                </span>
                <span>Mit Farbpunkt</span>
              </SidebarMenuButton>
              <SidebarMenuBadge>12</SidebarMenuBadge>
            </SidebarMenuItem>
            <SidebarMenuItem>
              <SidebarMenuButton size="sm">
                <Scale />
                <span>Klein</span>
              </SidebarMenuButton>
              <SidebarMenuAction aria-label="Mehr">
                <Ellipsis />
              </SidebarMenuAction>
            </SidebarMenuItem>
            <SidebarMenuItem>
              <SidebarMenuButton size="lg">
                <span data-sidebar="menu-marker" className="flex items-center justify-center">
                  <span className="bg-iris-strong size-2 rounded-full" />
                </span>
                <span>
                  <span className="block truncate">Groß: Erstes Staatsexamen</span>
                  <span className="text-muted-foreground block text-xs font-normal">Noch 23 Tage</span>
                </span>
              </SidebarMenuButton>
            </SidebarMenuItem>
          </SidebarMenu>
        </SidebarGroup>
      </Sidebar>
      <Sidebar collapsible="none" aria-label="Leer und ladend" className="rounded-xl border py-2">
        <SidebarGroup>
          <SidebarGroupLabel>Lädt</SidebarGroupLabel>
          <SidebarMenu aria-busy="true" aria-label="Sets">
            <SidebarMenuSkeleton />
            <SidebarMenuSkeleton width="45%" />
            <SidebarMenuSkeleton width="60%" />
          </SidebarMenu>
        </SidebarGroup>
        <SidebarGroup>
          <SidebarGroupLabel>Leer</SidebarGroupLabel>
          <SidebarMenu>
            <SidebarMenuEmpty>Noch keine Sets.</SidebarMenuEmpty>
          </SidebarMenu>
        </SidebarGroup>
      </Sidebar>
    </SidebarProvider>
  );
}
