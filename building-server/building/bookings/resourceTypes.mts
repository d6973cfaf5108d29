const labels = (en: string, fr: string, de: string, es: string, it: string, pt: string) => ({
  'value-en': en,
  'value-fr': fr,
  'value-de': de,
  'value-es': es,
  'value-it': it,
  'value-pt': pt,
});

/** The kinds of resources, by language. */
export const resourceTypes: Record<string, ReturnType<typeof labels>> = {
  workstation: labels(
    'Desk',
    'Poste de travail',
    'Arbeitsplatz',
    'Puesto de trabajo',
    'Postazione',
    'Estação de trabalho',
  ),
  meeting: labels(
    'Meeting room',
    'Salle de réunion',
    'Besprechungsraum',
    'Sala de reuniones',
    'Sala riunioni',
    'Sala de reuniões',
  ),
  office: labels('Office', 'Bureau', 'Büro', 'Despacho', 'Ufficio', 'Escritório'),
  coworking: labels('Coworking', 'Coworking', 'Coworking', 'Coworking', 'Coworking', 'Coworking'),
  auditorium: labels('Auditorium', 'Auditorium', 'Veranstaltungssaal', 'Auditorio', 'Auditorium', 'Auditório'),
  equipment: labels('Equipment', 'Équipement', 'Ausstattung', 'Equipamiento', 'Attrezzatura', 'Equipamento'),
  edl: labels('Moving in or out', 'État des lieux', 'Ein- und Auszug', 'Mudanza', 'Trasloco', 'Mudança'),
  other: labels('Other places', 'Autres lieux', 'Weitere Orte', 'Otros lugares', 'Altri spazi', 'Outros espaços'),
};
