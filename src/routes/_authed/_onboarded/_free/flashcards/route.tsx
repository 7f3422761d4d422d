import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsLayout } from '@/components/flashcards/FlashcardsLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards')({ component: FlashcardsLayout });
