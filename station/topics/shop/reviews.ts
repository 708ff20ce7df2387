import type { Database } from '@/station/plumbing/database';

interface Review {
  kind: 'shop' | 'template';
  id: number;
  stationName: string;
  text: string;
}

/** What stations have handed in and the platform has yet to judge: a new name and address, or a notice text. */
export const listReviews = (db: Database) =>
  db.all<Review>(
    `SELECT 'shop' AS kind, id, stationName, (wantedProfile ->> 'stationName') || ' ' || (wantedProfile ->> 'address') AS text
     FROM station WHERE wantedProfile <> ''
     UNION ALL
     SELECT 'template', templateId, stationName, templateContent FROM template JOIN station ON station.id = stationId WHERE templateStatus = 0`,
  );

/** Approves, or refuses when there is an `objection`. */
export function decideReview(db: Database, { kind, id }: Review, objection: string) {
  if (kind === 'template') {
    db.run(
      'UPDATE template SET templateStatus = ?, remarks = ? WHERE templateId = ?',
      objection ? 2 : 1,
      objection,
      id,
    );
    return;
  }
  const wanted = JSON.parse(db.one<string>('SELECT wantedProfile FROM station WHERE id = ?', id)!) as object;
  db.update('station', id, {
    ...(!objection && wanted),
    wantedProfile: '',
    chickResults: objection ? 3 : 2,
    chickWhy: objection,
  });
}
