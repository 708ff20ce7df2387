import { StationEvent } from '@/station/plumbing/events';

/** Also when a follower scans the code again. Reactions add to `gifts` what the customer gets for it. */
export const shopFollowed = new StationEvent<{ stationId: number; mobile: string; gifts: string[] }>();
