/*
 * Shows the page header in four arrangements: title only, with every part filled, with a
 * breadcrumb, and in a narrow column. Each example composes the parts of the layout kit by hand,
 * and two small helpers supply the back button and the actions where they recur. Nothing is wired
 * up, so the buttons do nothing when pressed.
 */
import { Badge } from '@veltrana/design-system/badge';
import {
  Breadcrumb,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { Button } from '@veltrana/design-system/button';
import { ArrowLeft } from 'lucide-react';

import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';

import type { GalleryPage } from '../page';

/**
 * The examples use BackButton and Actions, which are declared below the default export; hoisted
 * function declarations make that order work.
 */
const page: GalleryPage = {
  title: 'Seitenkopf',
  sections: [
    {
      title: 'Nur der Titel',
      Example: () => (
        <PageHeader>
          <PageHeaderContent>
            <PageHeaderTitle>Benachrichtigungen</PageHeaderTitle>
          </PageHeaderContent>
        </PageHeader>
      ),
    },
    {
      title: 'Mit Überzeile, Marke und Zurück-Knopf',
      note: 'Der Knopf steht auf der Höhe des Titels.',
      // The back button and the actions are siblings of the content block and not part of it, so
      // the header can place them beside the text. The badge goes in through the title's own prop,
      // which keeps it with the heading instead of making it another line of the content.
      Example: () => (
        <PageHeader>
          <BackButton />
          <PageHeaderContent>
            <PageHeaderEyebrow>Schuldrecht</PageHeaderEyebrow>
            <PageHeaderTitle badge={<Badge variant="clover">Gelöst</Badge>}>
              Der verkaufte Oldtimer
            </PageHeaderTitle>
            <PageHeaderDescription>
              Gewährleistung beim Gebrauchtwagenkauf, etwa 40 Minuten.
            </PageHeaderDescription>
          </PageHeaderContent>
          <Actions />
        </PageHeader>
      ),
    },
    {
      title: 'Mit Pfad',
      // The breadcrumb takes the place that the eyebrow has in the example above. The title is
      // deliberately long, made of two compound words that are hard to break, so it shows how the
      // heading wraps next to the back button.
      Example: () => (
        <PageHeader>
          <BackButton />
          <PageHeaderContent>
            <Breadcrumb>
              <BreadcrumbList>
                <BreadcrumbItem>
                  <BreadcrumbLink href="#">Bibliothek</BreadcrumbLink>
                </BreadcrumbItem>
                <BreadcrumbSeparator />
                <BreadcrumbItem>
                  <BreadcrumbPage>Zivilrecht</BreadcrumbPage>
                </BreadcrumbItem>
              </BreadcrumbList>
            </Breadcrumb>
            <PageHeaderTitle>Rechtsgeschäftslehre und Stellvertretungsrecht</PageHeaderTitle>
          </PageHeaderContent>
        </PageHeader>
      ),
    },
    {
      title: 'In schmaler Spalte',
      note: 'Die Breite des Kopfes entscheidet, nicht die des Fensters.',
      // The wrapper caps the header at 591 pixels however wide the window is: in a window of 1400
      // pixels the header still gets at most 591. A layout that followed the window's breakpoints
      // would look wide here, so this is the example to check after changing the header's
      // responsive rules.
      Example: () => (
        <div className="w-full max-w-[591px]">
          <PageHeader divider={false}>
            <PageHeaderContent>
              <PageHeaderTitle>Meine Fragen</PageHeaderTitle>
            </PageHeaderContent>
            <Actions />
          </PageHeader>
        </div>
      ),
    },
  ],
};

export default page;

/**
 * The icon carries no text, so the aria-label is the button's only name. PageHeaderNav has to stay
 * around it, as the header's parts are arranged by their slot.
 */
function BackButton() {
  return (
    <PageHeaderNav>
      <Button variant="ghost" size="icon-sm" aria-label="Zurück">
        <ArrowLeft />
      </Button>
    </PageHeaderNav>
  );
}

/**
 * Shared by the full example and the narrow one, so that the same two buttons can be compared in
 * both widths. A change to phone="below" affects both.
 */
function Actions() {
  return (
    <PageHeaderActions phone="below">
      <Button variant="subtle">Teilen</Button>
      <Button>Frage stellen</Button>
    </PageHeaderActions>
  );
}
