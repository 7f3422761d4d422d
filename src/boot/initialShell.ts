// Runs in the head before the first paint: picks the skeleton of the frame that the address will get.
import { INITIAL_SHELL_CONFIG as config } from '@/utils/shellKind';

const root = document.documentElement;

const bridge = (window as { veltranaDesktop?: { platform?: { platform?: string } } }).veltranaDesktop;
if (bridge?.platform?.platform === 'darwin') root.setAttribute('data-app-title-bar', '');

const segment = location.pathname.split('/')[1] ?? '';
const kind = Object.hasOwn(config.shellBySegment, segment) ? config.shellBySegment[segment]! : 'none';
root.setAttribute('data-initial-shell', kind);

if (kind === 'app' && config.sidebarSegments.includes(segment)) showSidebar();

function showSidebar() {
  let isOpen: string | null = null;
  let width = 0;
  try {
    isOpen = localStorage.getItem(config.storageKey);
    width = Number(localStorage.getItem(config.widthStorageKey));
  } catch {
    // Blocked storage: the sidebar opens at its default width.
  }
  if (isOpen === 'false') return;
  root.setAttribute('data-initial-sidebar', 'open');
  if (width > 0) root.style.setProperty('--sidebar-width', `${width}px`);
}
