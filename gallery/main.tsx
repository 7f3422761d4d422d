/*
 * Renders the gallery into the element with the id root, under StrictMode and one shared tooltip
 * provider; without that element nothing is mounted.
 */
import './gallery.css';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';

import { Gallery } from './Gallery';

const root = document.getElementById('root');
if (root) {
  createRoot(root).render(
    <StrictMode>
      <TooltipProvider>
        <Gallery />
      </TooltipProvider>
    </StrictMode>,
  );
}
