/** Ids come as texts or numbers and are compared as texts. */
export type Id = string | number;

export const isSameId = (one?: Id | null, other?: Id | null) => String(one) === String(other);

/** The station's id is that of its user. */
export interface StationRequest {
  stationId: Id;
}

export interface UserRequest {
  userId: Id;
}

/** "1" on, "0" off. */
export type Switch = '1' | '0';
