import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { ExternalLink } from 'lucide-react';

import { AUTH_PATHS } from '@/lib/appPaths';

export function IntroSignUpCard() {
  return (
    <Card className="print:hidden">
      <CardHeader>
        <CardTitle>Fall abgeschlossen</CardTitle>
        <CardDescription className="max-w-[36rem]">
          Mit einem kostenlosen Konto schreibst du zu diesem Fall dein eigenes Gutachten und vergleichst es
          mit der Musterlösung. Den Fortschritt aus dieser Demo übernimmt dein Konto nicht.
        </CardDescription>
      </CardHeader>
      <CardContent className="@container">
        <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
          <Button asChild variant="brand" className="w-full @min-[26rem]:w-auto">
            <a href={AUTH_PATHS.register} target="_blank" rel="noopener noreferrer">
              Kostenlos registrieren
              <ExternalLink aria-hidden />
            </a>
          </Button>
          <span className="text-muted-foreground text-sm">Ohne Zahlungsdaten</span>
        </div>
      </CardContent>
    </Card>
  );
}
