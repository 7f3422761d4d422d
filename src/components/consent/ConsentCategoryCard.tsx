import type { ReactNode } from 'react';

type ConsentCategoryCardProps = {
  title: string;
  description: string;
  toggle: ReactNode;
  children?: ReactNode;
};

export function ConsentCategoryCard({ title, description, toggle, children }: ConsentCategoryCardProps) {
  return (
    <section className="border-consent-line/50 rounded-lg border p-4">
      <div className="flex items-center justify-between gap-4">
        <h3 className="font-bold">{title}</h3>
        {toggle}
      </div>
      <p className="mt-1.5">{description}</p>
      {children}
    </section>
  );
}
