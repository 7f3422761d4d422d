/*
 * Centres a title, an optional intro and the ways to go on in the standalone page, without the
 * story panel that the sign-in screens have beside them.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ReactNode } from 'react';

import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import type { StandaloneWidth } from '@/components/app-shell/standalone/StandalonePage';

import { useSteadyTop } from './useSteadyTop';

type AuthStatusLayoutProps = {
  title: string;
  intro?: string;
  /**
   * Also decides how wide the children get: at 'medium', the default, they are held to max-w-sm so
   * that buttons do not grow with the page, at any other width they fill the room they are given.
   */
  width?: StandaloneWidth;
  children?: ReactNode;
};

/** What came of a link from an e-mail, and how to go on. */
export function AuthStatusLayout({ title, intro, width = 'medium', children }: AuthStatusLayoutProps) {
  const headerRef = useSteadyTop(title);
  return (
    <StandaloneLayout width={width}>
      <header ref={headerRef} className="flex flex-col items-center gap-2 text-center">
        <h1 lang="de" className="type-page-title text-balance wrap-break-word">
          {title}
        </h1>
        {intro && <p className="type-lead text-balance">{intro}</p>}
      </header>
      {children && (
        <div
          className={mergeClassNames('mx-auto flex w-full flex-col gap-3', width === 'medium' && 'max-w-sm')}
        >
          {children}
        </div>
      )}
    </StandaloneLayout>
  );
}
