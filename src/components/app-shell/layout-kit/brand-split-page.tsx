/*
 * Lays out a page with a brand panel beside a main column, or the main column alone on narrower
 * windows. `BrandSplitPage` picks the classes for one breakpoint and hands them down by context.
 * Panel, main column, header and logo take their own entry from it, so that the panel appears at
 * the very width at which the brand in the header goes. Content and actions follow `width` instead
 * and line up when they are given the same one.
 */
import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentProps, createContext, type ReactNode, use } from 'react';

type ContentWidth = 'form' | 'step' | 'wide';

/** What changes from the breakpoint on at which the brand panel stands beside the form. */
const besidePanel = {
  lg: {
    page: 'lg:grid-cols-[max(380px,34vw)_minmax(0,1fr)]',
    panel: 'lg:flex',
    main: 'lg:h-[calc(100dvh-var(--app-title-bar-height,0px))] lg:overflow-y-auto',
    brand: 'lg:hidden',
  },
  xl: {
    page: 'xl:grid-cols-[max(440px,31vw)_minmax(0,1fr)]',
    panel: 'xl:flex',
    main: 'xl:h-[calc(100dvh-var(--app-title-bar-height,0px))] xl:overflow-y-auto',
    brand: 'xl:hidden',
  },
};

/**
 * Parts that stand outside a `BrandSplitPage` get the classes for `lg`.
 */
const BesidePanelContext = createContext(besidePanel.lg);

export function BrandSplitPage({
  panelFrom = 'lg',
  className,
  ...props
}: ComponentProps<'div'> & { panelFrom?: keyof typeof besidePanel }) {
  return (
    <BesidePanelContext value={besidePanel[panelFrom]}>
      <div
        data-slot="brand-split-page"
        data-panel-from={panelFrom}
        className={mergeClassNames(
          'grid min-h-[calc(100dvh-var(--app-title-bar-height,0px))] grid-cols-[minmax(0,1fr)] bg-page',
          besidePanel[panelFrom].page,
          className,
        )}
        {...props}
      />
    </BesidePanelContext>
  );
}

export function BrandPanel({
  logo,
  className,
  children,
  ...props
}: ComponentProps<'aside'> & { logo?: ReactNode }) {
  const classes = use(BesidePanelContext);
  // `hidden` holds until the context's class turns it into `flex`. `isolate` gives the panel its
  // own stacking order: without it, the rings at `-z-10` could slip behind the panel's background.
  return (
    <aside
      data-slot="brand-panel"
      className={mergeClassNames(
        'relative isolate hidden h-[calc(100dvh-var(--app-title-bar-height,0px))] flex-col overflow-clip',
        'bg-brand-panel p-10 text-inverse xl:p-12',
        classes.panel,
        className,
      )}
      {...props}
    >
      <Rings />
      {logo && (
        <div aria-hidden className="[&_img]:brightness-0 [&_img]:invert [&_path]:fill-current">
          {logo}
        </div>
      )}
      {children}
    </aside>
  );
}

/** Like the stamp on a deed, half off the sheet. */
function Rings() {
  // Both circles share a centre, 75px inside the corner: the large one has a radius of 215px and
  // hangs 140px over the edge, the small one 105px and 30px. Whoever changes a size must change
  // its offset by half as much. The panel clips what hangs over.
  return (
    <div aria-hidden className="text-inverse/12 absolute right-0 bottom-0 -z-10">
      <div className="absolute -right-35 -bottom-35 size-[430px] rounded-full border border-current" />
      <div className="absolute -right-7.5 -bottom-7.5 size-[210px] rounded-full border border-current" />
    </div>
  );
}

/**
 * The native `title` is a plain string and would clash with the node that is wanted here, so it is
 * taken out first.
 */
type BrandSplitPagePanelProps = Omit<ComponentProps<typeof BrandPanel>, 'title'> & {
  eyebrow: ReactNode;
  title: ReactNode;
  description: ReactNode;
  /**
   * The note appears only if both its title and its text are given.
   */
  noteTitle?: ReactNode;
  noteText?: ReactNode;
  footer?: ReactNode;
};

/** What the house says of itself beside the form. Decoration, so only the footer is read aloud. */
export function BrandSplitPagePanel({
  eyebrow,
  title,
  description,
  noteTitle,
  noteText,
  footer,
  ...props
}: BrandSplitPagePanelProps) {
  // `aria-hidden` on the panel would silence everything in it, also the footer. With a footer it
  // therefore sits on the text block alone.
  return (
    <BrandPanel aria-hidden={footer ? undefined : true} {...props}>
      <div aria-hidden className="my-auto flex max-w-[460px] flex-col gap-5 py-8">
        <p className="type-eyebrow text-inverse-muted">{eyebrow}</p>
        <h2 className="type-page-title xl:type-display max-w-[420px] text-balance">{title}</h2>
        <p className="text-inverse-muted max-w-[380px] text-lg">{description}</p>
        {noteTitle && noteText && (
          <div className="bg-inverse-muted mt-3 max-w-[360px] rounded-lg px-5 py-4 text-sm">
            <p className="font-bold">{noteTitle}</p>
            <p className="text-inverse-muted">{noteText}</p>
          </div>
        )}
      </div>
      {footer && <div data-slot="brand-panel-footer">{footer}</div>}
    </BrandPanel>
  );
}

/** Scrolls by itself once the panel stands beside it. */
export function BrandSplitPageMain({ className, ...props }: ComponentProps<'main'>) {
  // Below the breakpoint the minimum height lets the column grow and the page scrolls. From there
  // on the height is fixed, so long content scrolls in here and the panel stays where it is.
  const classes = use(BesidePanelContext);
  return (
    <main
      data-slot="brand-split-page-main"
      className={mergeClassNames(
        'flex min-h-[calc(100dvh-var(--app-title-bar-height,0px))] min-w-0 flex-col',
        'pt-[env(safe-area-inset-top,0px)]',
        classes.main,
        className,
      )}
      {...props}
    />
  );
}

/**
 * At the usual 16px per rem, `form` is 480px wide, and 560px from `2xl` on.
 */
const contentWidths: Record<ContentWidth, string> = {
  form: 'max-w-[30rem] 2xl:max-w-[35rem]',
  step: 'max-w-[51rem]',
  wide: 'max-w-[66rem]',
};

export function BrandSplitPageHeader({
  persistent = false,
  width,
  className,
  children,
  ...props
}: ComponentProps<'header'> & {
  /** Stays beside the panel, which otherwise carries the brand. */
  persistent?: boolean;
  /**
   * Puts the children in a centred column, in line with content of the same width. Without it they
   * span the header.
   */
  width?: ContentWidth;
}) {
  const classes = use(BesidePanelContext);
  return (
    <header
      data-slot="brand-split-page-header"
      className={mergeClassNames(
        'flex min-h-16 shrink-0 items-center px-4 sm:px-8',
        !persistent && classes.brand,
        className,
      )}
      {...props}
    >
      {width ? (
        <div className={mergeClassNames('mx-auto flex w-full items-center', contentWidths[width])}>
          {children}
        </div>
      ) : (
        children
      )}
    </header>
  );
}

/**
 * Goes when the panel appears, whatever the header does: a persistent header keeps its other
 * children and loses just the logo.
 */
export function BrandSplitPageLogo({ className, ...props }: ComponentProps<'div'>) {
  const classes = use(BesidePanelContext);
  return (
    <div data-slot="brand-split-page-logo" className={mergeClassNames(classes.brand, className)} {...props} />
  );
}

/** Sits a little above the middle, where the eye expects it, with at least `--space-above` over it. */
export function BrandSplitPageContent({
  width = 'form',
  className,
  children,
  ...props
}: ComponentProps<'div'> & { width?: ContentWidth }) {
  // The empty space is shared by the two pseudo-elements at 2 to 3: of 500px left over, 200 go
  // above and 300 below. When the content fills the column, both shrink, but the upper one not
  // below `--space-above`.
  return (
    <div
      data-slot="brand-split-page-content"
      className={mergeClassNames(
        'flex flex-1 flex-col px-4 py-8 before:min-h-(--space-above,0px) before:flex-2 after:flex-3 sm:px-8',
        className,
      )}
      {...props}
    >
      <div data-width={width} className={mergeClassNames('mx-auto w-full', contentWidths[width])}>
        {children}
      </div>
    </div>
  );
}

/**
 * `hyphens-auto` breaks words by the rules of the element's language, so it needs `lang`.
 */
export const BrandSplitPageTitle = part(
  'h1',
  { 'data-slot': 'brand-split-page-title', lang: 'de' },
  'type-page-title hyphens-auto wrap-break-word md:text-balance',
);

/** Stays in reach at the foot of the column while a long step scrolls. */
export function BrandSplitPageActions({
  width = 'form',
  className,
  children,
  ...props
}: ComponentProps<'div'> & { width?: ContentWidth }) {
  // Sticks to whatever scrolls: the main column beside the panel, otherwise the page. Its
  // background covers the content passing underneath, and the lower padding adds the device's safe
  // area to 1rem.
  return (
    <div
      data-slot="brand-split-page-actions"
      className={mergeClassNames(
        'sticky bottom-0 z-10 border-t bg-page px-4 pt-4 sm:px-8',
        'pb-[calc(1rem+env(safe-area-inset-bottom,0px))]',
        className,
      )}
      {...props}
    >
      <div
        className={mergeClassNames(
          'mx-auto flex w-full items-center justify-between gap-3',
          contentWidths[width],
        )}
      >
        {children}
      </div>
    </div>
  );
}
