/** What the station's console lists. Nothing while the station can't be reached. */
export const readRows = <Row>(name: string) =>
  fetch(`/console/api/${name}`).then(
    response => response.json() as Promise<Row[]>,
    () => [],
  );

/** Only the rows of the station that is signed in: the app finds nothing of any other. */
export const ownRows = <Row extends { stationId: number }>(rows: Row[], stationId?: string | number) =>
  stationId === undefined ? rows : rows.filter(row => String(row.stationId) === String(stationId));
