/*
 * Frames content of the second column in a small titled card; the icon has to render a bare svg,
 * as the title styles only direct svg children.
 */
import { Card, CardContent, CardHeader, CardTitle } from '@veltrana/design-system/card';
import type { ReactNode } from 'react';

type SecondColumnCardProps = { icon: ReactNode; title: string; children: ReactNode };

export function SecondColumnCard({ icon, title, children }: SecondColumnCardProps) {
  return (
    <Card size="sm">
      <CardHeader>
        <CardTitle className="[&>svg]:text-icon flex items-center gap-2 [&>svg]:size-5">
          {icon}
          {title}
        </CardTitle>
      </CardHeader>
      <CardContent>{children}</CardContent>
    </Card>
  );
}
