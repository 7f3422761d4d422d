/*
 * Shows the frames used outside the app: two pages split beside a brand panel, two standalone
 * layouts, and the logo in several forms. The page object refers to one component per section, and
 * the first four wrap their layout in a FrameWindow. The buttons have no handlers and the fields
 * no state, so the examples show layout and not behaviour. Two logo elements are shared by both
 * split pages.
 */
import { Alert, AlertDescription } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { TextField } from '@veltrana/design-system/TextField';
import { Hourglass } from 'lucide-react';

import {
  BrandSplitPage,
  BrandSplitPageActions,
  BrandSplitPageContent,
  BrandSplitPageHeader,
  BrandSplitPageLogo,
  BrandSplitPageMain,
  BrandSplitPagePanel,
  BrandSplitPageTitle,
} from '@/components/app-shell/layout-kit/brand-split-page';
import { LegalFooterLinks } from '@/components/app-shell/standalone/LegalFooterLinks';
import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';
import { VeltranaLogo } from '@/components/app-shell/VeltranaLogo';

import { FrameWindow } from '../FrameWindow';
import type { GalleryPage } from '../page';

/**
 * The components named here are declared further down, which works because function declarations
 * are hoisted. The logo constants are not: they are read only inside SignIn and Survey, which run
 * when the page renders, after the whole module has been evaluated. Using them directly in this
 * object would throw a ReferenceError on import.
 */
const page: GalleryPage = {
  title: 'Rahmen außerhalb der App',
  sections: [
    { title: 'Neben der Marke', note: 'Anmeldung und Registrierung.', Example: SignIn },
    { title: 'Neben der Marke, Schritt für Schritt', note: 'Onboarding.', Example: Survey },
    { title: 'Für sich', note: 'Statusseiten und Bestätigungen.', Example: Status },
    { title: 'Für sich, mit Aktionen', Example: WithActions },
    { title: 'Logo', Example: Logos },
  ],
};

export default page;

/**
 * One element is enough for both split pages, since a React element is only a description and each
 * use mounts its own copy. The image role and label give the graphic a name for screen readers,
 * and its height grows from h-5 to h-6 at the sm breakpoint.
 */
const logo = (
  <VeltranaLogo
    withTitle
    svgProps={{ className: 'h-5 w-auto sm:h-6', role: 'img', 'aria-label': 'Veltrana' }}
  />
);
/**
 * Goes into the brand panel of the same pages that show the logo above in their header. It passes
 * no label of its own and keeps one height at every width.
 */
const panelLogo = <VeltranaLogo withTitle svgProps={{ className: 'h-6 w-auto' }} />;

/**
 * Here the header holds the logo directly and the panel fills its note slots, whereas Survey wraps
 * the logo, adds text beside it and gives the panel a footer instead. The field's id has to differ
 * from the one in WithActions, because labels are tied to fields by id and both can stand in one
 * document.
 */
function SignIn() {
  return (
    <FrameWindow>
      <BrandSplitPage>
        <BrandSplitPagePanel
          logo={panelLogo}
          eyebrow="Jura online lernen"
          title="Vom ersten Semester bis zum Examen"
          description="Fälle lösen, Definitionen behalten, den Überblick nicht verlieren."
          noteTitle="Heute dran"
          noteText="27 Karteikarten und ein Fall im Schuldrecht."
        />
        <BrandSplitPageMain>
          <BrandSplitPageHeader>{logo}</BrandSplitPageHeader>
          <BrandSplitPageContent>
            <div className="flex flex-col gap-6">
              <BrandSplitPageTitle>Willkommen zurück</BrandSplitPageTitle>
              <TextField id="email" label="E-Mail-Adresse" type="email" />
              <Button>Weiter</Button>
            </div>
          </BrandSplitPageContent>
          <LegalFooterLinks />
        </BrandSplitPageMain>
      </BrandSplitPage>
    </FrameWindow>
  );
}

/**
 * Header, content and actions are all given width="step"; change the three together, or the title
 * and buttons no longer share the measure of the step counter above them. panelFrom="xl" is set
 * here only, so this page can be compared with SignIn, which leaves the panel's breakpoint at its
 * default.
 */
function Survey() {
  return (
    <FrameWindow>
      <BrandSplitPage panelFrom="xl">
        <BrandSplitPagePanel
          logo={panelLogo}
          eyebrow="Jura online lernen"
          title="Jura lernen, wie du es brauchst"
          description="Drei kurze Fragen, dann ist deine Bibliothek eingerichtet."
          footer={<p className="text-inverse-muted text-sm">Noch etwa eine Minute</p>}
        />
        <BrandSplitPageMain>
          <BrandSplitPageHeader persistent width="step">
            <BrandSplitPageLogo>{logo}</BrandSplitPageLogo>
            <p className="type-meta">Schritt 1 von 3</p>
          </BrandSplitPageHeader>
          <BrandSplitPageContent width="step">
            <BrandSplitPageTitle>In welchem Semester bist du?</BrandSplitPageTitle>
          </BrandSplitPageContent>
          <BrandSplitPageActions width="step">
            <Button variant="ghost">Zurück</Button>
            <Button>Weiter</Button>
          </BrandSplitPageActions>
        </BrandSplitPageMain>
      </BrandSplitPage>
    </FrameWindow>
  );
}

/**
 * The title is requested as an h3, so that the panel can sit below other headings on the gallery
 * page instead of claiming a higher level in its outline.
 */
function Status() {
  return (
    <FrameWindow>
      <StandaloneLayout width="medium">
        <StatusPanel
          icon={<Hourglass />}
          title="Wartungsarbeiten"
          titleAs="h3"
          description="Wir sind gleich wieder da. Deine Daten sind sicher."
          actions={<Button>Erneut versuchen</Button>}
        />
      </StandaloneLayout>
    </FrameWindow>
  );
}

/**
 * The actions prop takes a single node, so the two buttons are grouped in a fragment, which adds
 * no element around them and leaves their arrangement to the layout. The children are a field and
 * a hint, passed as siblings without a wrapper, so the spacing between them is the layout's
 * concern too.
 */
function WithActions() {
  return (
    <FrameWindow>
      <StandaloneLayout
        headerEnd={<Button variant="ghost">Abmelden</Button>}
        actions={
          <>
            <Button variant="ghost">Abbrechen</Button>
            <Button>Speichern</Button>
          </>
        }
      >
        <TextField id="new-password" label="Neues Passwort" type="password" />
        <Alert>
          <AlertDescription>Mindestens acht Zeichen.</AlertDescription>
        </Alert>
      </StandaloneLayout>
    </FrameWindow>
  );
}

/**
 * Compares the logo with and without its title, and with and without a given size: the second one
 * passes no svgProps and shows the component's own dimensions. The white version stands on a
 * brand-coloured tile of its own, while the other three share the inverse background.
 */
function Logos() {
  return (
    <div className="bg-inverse flex flex-wrap items-center gap-10 rounded-xl p-8">
      <VeltranaLogo withTitle svgProps={{ className: 'h-14 w-auto' }} />
      <VeltranaLogo withTitle />
      <VeltranaLogo svgProps={{ className: 'size-14' }} />
      <span className="bg-brand-panel rounded-lg p-3">
        <VeltranaLogo color="white" svgProps={{ className: 'size-8' }} />
      </span>
    </div>
  );
}
