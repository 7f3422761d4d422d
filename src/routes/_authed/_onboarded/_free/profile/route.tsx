import { createFileRoute } from '@tanstack/react-router';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile')();
