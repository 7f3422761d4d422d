/*
 * Holds the choices that the onboarding survey offers, with their German texts, and the places it
 * can lead to at the end. Most lists are constant, so their literal values can serve as types. The
 * answers for skipping the survey pick from these lists by position, which makes the order of some
 * entries matter.
 */
import { UNIVERSITY_NAMES } from '@veltrana/shared/account/universityNames';
import { ONBOARDING_START_ACTIONS } from '@veltrana/shared/events';
import type { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';
import {
  BookOpen,
  CalendarDays,
  FolderOpen,
  GalleryVerticalEnd,
  type LucideIcon,
  Route,
  Scale,
  Star,
} from 'lucide-react';

const OTHER_UNIVERSITY_LABEL = 'Andere Universität';

/**
 * The catch-all stands first, so index 1 is the first real university. ONBOARDING_SKIP_ANSWERS
 * relies on that.
 */
export const UNIVERSITY_OPTIONS = [OTHER_UNIVERSITY_LABEL, ...UNIVERSITY_NAMES].map((name) => ({
  label: name,
  value: name,
}));

/**
 * These stand in for a semester. chooseStudyStage compares with "referendariat" and then sets the
 * semester to 0; "sonstiges" leaves it null.
 */
export const STUDY_STAGE_OPTIONS = [
  { label: 'Referendariat', value: 'referendariat' },
  { label: 'Sonstiges', value: 'sonstiges' },
] as const;

/**
 * The text itself is the answer, so new wording also changes the value that gets saved. The first
 * entry is the one used for skipping.
 */
export const ONBOARDING_FOCUS_AREAS = [
  'Wirtschaft & Unternehmen',
  'Strafrechtspflege',
  'Staat & Verwaltung',
  'Europa & Völkerrecht',
  'Arbeit & Soziales',
  'Noch unentschlossen',
] as const;

/**
 * As with the focus areas, value is both the answer and a German text. Answers saved under an
 * older wording would no longer match an entry.
 */
export const ONBOARDING_LEARNING_GOALS = [
  {
    value: 'Struktur im Semester',
    description: 'Dranbleiben, planen und den Überblick behalten.',
    icon: CalendarDays,
  },
  {
    value: 'Klausuren vorbereiten',
    description: 'Relevanten Stoff sicher verstehen und anwenden.',
    icon: BookOpen,
  },
  {
    value: 'Examen systematisch angehen',
    description: 'Lücken erkennen und langfristig schließen.',
    icon: Star,
  },
  {
    value: 'Materialien organisieren',
    description: 'Notizen, Dokumente und Karteikarten verbinden.',
    icon: FolderOpen,
  },
] as const;

/** With this one, people may say it in their own words. */
export const OTHER_REFERRAL_SOURCE = 'Sonstige';

/**
 * The group is labelled "Sonstiges", while the option that allows free text is
 * OTHER_REFERRAL_SOURCE, "Sonstige". Compare with the constant, not with the label.
 */
export const ONBOARDING_REFERRAL_SOURCES = [
  { label: 'Persönlich', options: ['Freunde', 'Fachschaft'] },
  { label: 'Social Media', options: ['Instagram', 'TikTok', 'YouTube', 'LinkedIn', 'Reddit'] },
  { label: 'Suche & KI', options: ['Google', 'ChatGPT', 'Claude', 'Gemini'] },
  { label: 'Sonstiges', options: ['LTO', 'Plakat/Flyer', OTHER_REFERRAL_SOURCE] },
] as const;

export type OnboardingStartAction = (typeof ONBOARDING_START_ACTIONS)[number];
export type OnboardingDestination = { to: string; search?: { kind: 'article' | 'case' } };
export type OnboardingStartOption = {
  title: string;
  description: string;
  icon: LucideIcon;
  destination: OnboardingDestination;
};

/**
 * Needs an entry for each action in the shared list, or it doesn't compile. Cases and articles
 * both lead to the library and differ in the kind they search for.
 */
const START_OPTIONS: Readonly<Record<OnboardingStartAction, OnboardingStartOption>> = {
  'learning-paths': {
    title: 'Lernpfade',
    description: 'Lerne ein Rechtsgebiet Schritt für Schritt, mit Lektionen und Tests.',
    icon: Route,
    destination: { to: '/learning-paths' },
  },
  flashcards: {
    title: 'Karteikarten',
    description: 'Lege eigene Karten an und wiederhole dein Wissen regelmäßig.',
    icon: GalleryVerticalEnd,
    destination: { to: '/flashcards' },
  },
  cases: {
    title: 'Fälle',
    description: 'Löse interaktive Fälle und vergleiche deine Lösung mit der Musterlösung.',
    icon: Scale,
    destination: { to: '/library', search: { kind: 'case' } },
  },
  articles: {
    title: 'Artikel',
    description: 'Lies Artikel zu allen Rechtsgebieten, von den Grundlagen bis zur Vertiefung.',
    icon: BookOpen,
    destination: { to: '/library', search: { kind: 'article' } },
  },
};

/**
 * The order on screen comes from ONBOARDING_START_ACTIONS; reordering the record above changes
 * nothing.
 */
export const ONBOARDING_START_OPTIONS = ONBOARDING_START_ACTIONS.map((id) => ({ id, ...START_OPTIONS[id] }));

/** What a developer answers who is in a hurry. */
export const ONBOARDING_SKIP_ANSWERS: OnboardingSurveyAnswers = {
  focusArea: ONBOARDING_FOCUS_AREAS[0],
  learningGoals: [ONBOARDING_LEARNING_GOALS[0].value],
  referralSource: ONBOARDING_REFERRAL_SOURCES[0].options[0],
  semester: 1,
  university: UNIVERSITY_OPTIONS[1]?.value ?? OTHER_UNIVERSITY_LABEL,
};
