import { environment } from '@/lib/environment';

export const ONBOARDING_CALL_SETTINGS = {
  /** The event's page at the scheduling service. */
  address: environment.NEXT_PUBLIC_WEBAPP_ONBOARDING_CALL_URL,
  pageColours: { background: '#ffffff', primary: '#A90000' },
  campaign: {
    utmCampaign: 'onboarding',
    utmContent: 'onboarding-flow',
    utmMedium: 'onboarding',
    utmSource: 'veltrana',
  },
} as const;

type Guest = {
  id: string;
  email: string;
  displayName?: string | null;
  firstName?: string | null;
  lastName?: string | null;
};

/** The event's page for this guest, whose form is filled in already. The service reads the keys in this order. */
export function buildSchedulingAddress({ address, campaign, pageColours }: Settings, guest?: Guest) {
  const { displayName, email, firstName, id, lastName } = guest ?? {};
  const name = firstName && lastName ? `${firstName} ${lastName}` : firstName || displayName;
  const keys = Object.entries({
    background_color: pageColours.background.slice(1),
    primary_color: pageColours.primary.slice(1),
    name,
    first_name: firstName,
    last_name: lastName,
    email,
    utm_campaign: campaign.utmCampaign,
    utm_content: campaign.utmContent,
    utm_medium: campaign.utmMedium,
    utm_source: campaign.utmSource,
    embed_type: 'Inline',
    embed_domain: '1',
    a2: id, // the answer to the event's own question
  }).flatMap(([key, value]) => (value ? `${key}=${encodeURIComponent(value)}` : []));
  return `${address}${address.includes('?') ? '&' : '?'}${keys.join('&')}`;
}

type Settings = Pick<typeof ONBOARDING_CALL_SETTINGS, 'campaign' | 'pageColours'> & { address: string };

type PostedMessage = { data: unknown; origin: string };

/** The address under which a booking can be found, when the message is the scheduling page's word of one. */
export function readBookedInvitee({ data, origin }: PostedMessage, address: string) {
  if (origin !== new URL(address).origin) return;
  const message = data as { event?: unknown; payload?: { invitee?: { uri?: unknown } } } | null;
  if (message?.event !== 'calendly.event_scheduled') return;
  const uri = message.payload?.invitee?.uri;
  return typeof uri === 'string' && uri ? uri : undefined;
}
