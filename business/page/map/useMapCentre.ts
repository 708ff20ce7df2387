/*
 * Follows the point under the marker for the map pages. Reports from the map become a position of
 * two strings, which is kept and passed to onMove. Confirming sends the last position with an
 * address as a location event and closes the page.
 */
import { useState } from 'react';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { isNumberStr } from '@/app/format/validators';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector } from '@/app/store/hooks';
import type { MapPoint } from '@/business/domain/mapWebService';
import type { Position } from '@/business/domain/types/store';
import { emitDeviceEvent } from '@/native/events';

/**
 * Whatever isn't a number becomes '0', so a position always has two numeric strings.
 */
const degrees = (value: number | string = '') => (isNumberStr(String(value)) ? String(value) : '0');
const positionOf = ({ lat, lng }: Partial<MapPoint>): Position => ({ lat: degrees(lat), lng: degrees(lng) });

/** The point under the marker. It starts at the shop's position. */
export function useMapCentre(onMove: (centre: Position) => void) {
  const { lat, lng } = useAppSelector(({ user }) => user.userInfo);
  // Fixed at the first render: a later change of the shop's position in the store neither moves
  // the map nor shifts what hasMoved compares with.
  const [start] = useState(() => positionOf({ lat, lng }));
  const [centre, setCentre] = useState(start);
  const close = useClosePage();

  const onReport = (report: string | MapPoint) => {
    const reported = positionOf(formatObject(safeParseJSON<MapPoint>(report)));
    setCentre(reported);
    // Passed on directly, since the new state isn't readable until the next render.
    onMove(reported);
  };
  const confirm = useSubmit((detailAdress: string) => {
    // Sent before closing, with the centre of the latest render.
    emitDeviceEvent('location', { ...centre, detailAdress });
    close();
    return 'done';
  });

  // Compared as numbers, so '30.50' and '30.5' count as the same place.
  return {
    centre,
    hasMoved: Number(centre.lat) !== Number(start.lat) || Number(centre.lng) !== Number(start.lng),
    /** Hands the centre and its address to the page below, and closes. */
    confirm,
    frameProps: { start, onReport },
  };
}
