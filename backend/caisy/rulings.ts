import { contentId } from './contentId';

/** Current law and the method school are of one kind to the CMS; their `type` tells them apart. */
export const recentRulings = [
  rulingOf('reservierungsgebuehr', 'rechtAktuell', 'Reservierungsgebühr des Maklers in den AGB'),
  rulingOf('einbau-fremder-teile', 'rechtAktuell', 'Gutgläubiger Erwerb beim Einbau fremder Teile'),
];

export const methodSchoolItems = [
  rulingOf('gutachtenstil', 'methodSchool', 'Der Gutachtenstil in vier Schritten'),
  rulingOf('zeitplan', 'methodSchool', 'Fünf Stunden Klausur: ein Zeitplan, der hält'),
];

function rulingOf(key: string, type: 'methodSchool' | 'rechtAktuell', title: string) {
  return { __typename: 'RecentRulingCase' as const, id: contentId('ruling', key), type, title };
}
