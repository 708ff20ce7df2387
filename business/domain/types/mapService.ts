export interface Region {
  province?: string;
  city?: string;
  district?: string;
}

export interface ServicePlace {
  title: string;
  _distance: number;
  address?: string;
  id: string;
}

/** A refused key gets a reply without these fields. */
export interface GeocoderReply {
  result?: { ad_info?: Region; formatted_addresses?: { recommend?: string }; pois?: ServicePlace[] };
}

export interface SuggestionReply {
  data?: (ServicePlace & Region)[];
}
