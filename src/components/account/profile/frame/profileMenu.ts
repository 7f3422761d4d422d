/*
 * Defines the sections and entries of the profile menu as plain data and narrows them down for a
 * user. Two conditions apply at different times: the deployment environment is checked once, when
 * the module loads, and the affiliate flag on each call.
 */
import type { LinkProps } from '@tanstack/react-router';
import {
  Award,
  Coins,
  Download,
  FlaskConical,
  History,
  KeyRound,
  type LucideIcon,
  Mail,
  Shield,
  SunMoon,
  UserRound,
  Users,
} from 'lucide-react';

import { isDeploymentEnvironment } from '@/lib/environment';

type ProfileMenuSection = { label: string; entries: readonly ProfileMenuEntry[] };
type ProfileMenuEntry = {
  icon: LucideIcon;
  label: string;
  /**
   * Only paths the router knows and that begin with /profile are accepted, so a renamed route
   * shows up as a type error here.
   */
  to: Extract<LinkProps['to'], `/profile${string}`>;
  isAffiliateOnly?: boolean;
};

/**
 * Builds new sections and leaves the constant untouched. A section would stay even if the filter
 * emptied it; with the present entries none is, as 'Mehr' goes from three to two.
 */
export function getProfileMenuSections(isAffiliate: boolean): ProfileMenuSection[] {
  return PROFILE_MENU_SECTIONS.map(({ label, entries }) => ({
    label,
    entries: entries.filter(({ isAffiliateOnly }) => isAffiliate || !isAffiliateOnly),
  }));
}

const DEVELOPMENT_SECTION: ProfileMenuSection = {
  label: 'Entwicklung',
  entries: [{ icon: FlaskConical, label: 'Demo-Daten', to: '/profile/demo-data' }],
};

/**
 * The order here is the order on screen. The spread adds one section or nothing, so no empty place
 * is left in the array.
 */
const PROFILE_MENU_SECTIONS: readonly ProfileMenuSection[] = [
  {
    label: 'Konto',
    entries: [
      { icon: UserRound, label: 'Persönliche Daten', to: '/profile' },
      { icon: Mail, label: 'E-Mail ändern', to: '/profile/change-email' },
      { icon: KeyRound, label: 'Passwort ändern', to: '/profile/change-password' },
    ],
  },
  {
    label: 'Aktivität',
    entries: [
      { icon: History, label: 'Verlauf', to: '/profile/history' },
      { icon: Award, label: 'Badges', to: '/profile/badges' },
    ],
  },
  {
    label: 'Mehr',
    entries: [
      { icon: Users, label: 'Freunde werben', to: '/profile/referral' },
      { icon: Download, label: 'Datenexport', to: '/profile/data-export' },
      { icon: Coins, label: 'Affiliate', to: '/profile/affiliate', isAffiliateOnly: true },
    ],
  },
  ...(isDeploymentEnvironment('localhost', 'development') ? [DEVELOPMENT_SECTION] : []),
  {
    label: 'Einstellungen',
    entries: [
      { icon: SunMoon, label: 'Darstellung', to: '/profile/appearance' },
      { icon: Shield, label: 'Datenschutz', to: '/profile/privacy' },
    ],
  },
];
