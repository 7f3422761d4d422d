/*
 * Shows the promotion code in large type with a button that copies it. copyText receives the title
 * for success and the advice to copy by hand, and void marks its promise as one that nobody waits
 * for.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Copy } from 'lucide-react';

import { CardHeading } from '@/components/page/CardHeading';
import { copyText } from '@/lib/copyText';

export function AffiliatePromotionCodeCard({ code }: { code: string }) {
  // break-all lets a long code wrap at any character, since it has no spaces to break at.
  return (
    <Card>
      <CardHeading title="Dein Promotion-Code" />
      <CardContent className="@page-sm/page:flex-row @page-sm/page:items-center @page-sm/page:justify-between flex flex-col items-start gap-3">
        <p className="font-mono text-2xl tracking-widest break-all">{code}</p>
        <Button
          type="button"
          variant="secondary"
          onClick={() =>
            void copyText(code, {
              title: 'Code kopiert',
              byHand: 'Markiere den Code und kopiere ihn von Hand.',
            })
          }
        >
          <Copy />
          Kopieren
        </Button>
      </CardContent>
    </Card>
  );
}
