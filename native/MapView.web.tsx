/*
 * Draws one repeating tile as a map and shifts it under the finger. The start centre is read from
 * the JSON in `location`; each finger movement turns pixels into degrees and stores a new centre,
 * from which the background offset follows. The device event "mapCenter" goes out on mounting and
 * on release, not during the drag.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type ViewProps } from 'react-native';
import { phone } from './browser/phoneInUse';

/** Degrees that one unit of the screen covers: a few streets across. */
const degreesPerUnit = 0.00001;
const tileSize = 320;
const streets = `<svg xmlns="http://www.w3.org/2000/svg" width="${tileSize}" height="${tileSize}">
<rect width="100%" height="100%" fill="#f4f1ea"/>
<rect x="190" y="24" width="104" height="92" rx="8" fill="#d5e8c8"/><path d="M0 262c90-34 150 26 320 0v44c-170 26-230-34-320 0z" fill="#c2dcef"/>
<g fill="#e6e0d3"><path d="M26 26h52v34H26zM96 26h60v34H96zM26 78h40v40H26zM84 78h72v40H84zM26 158h60v56H26zM104 158h52v24h-52zM104 194h52v22h-52zM192 158h44v60h-44zM254 158h42v60h-42z"/></g>
<g stroke="#fff" stroke-width="14"><path d="M0 137h320M173 0v320"/></g><g stroke="#fff" stroke-width="6"><path d="M0 8h320M8 0v320M90 64v60M245 140v90"/></g></svg>`;
const ground = `url("data:image/svg+xml,${encodeURIComponent(streets)}")`;

interface Centre {
  latitude: number;
  longitude: number;
}

/**
 * Accepts numbers or numeric text. Empty input, absent fields and text that is no number give 0,
 * while malformed JSON throws.
 */
function readCentre(location: string): Centre {
  const { latitude = 0, longitude = 0 } = JSON.parse(location || '{}') as Partial<
    Record<keyof Centre, string | number>
  >;
  return { latitude: Number(latitude) || 0, longitude: Number(longitude) || 0 };
}

/**
 * The ground goes with the finger, so the centre goes the other way: 100 units to the right lower
 * the longitude by 0.001, 100 units down raise the latitude by 0.001.
 */
const moved = ({ latitude, longitude }: Centre, right: number, down: number): Centre => ({
  latitude: latitude + down * degreesPerUnit,
  longitude: longitude - right * degreesPerUnit,
});

const report = ({ latitude, longitude }: Centre) =>
  phone.emit('mapCenter', { lat: latitude.toFixed(6), lng: longitude.toFixed(6) });

/** A drawn town to drag about. It tells its centre at the start and after each drag. */
export function QmapView({ location, style, ...rest }: ViewProps & { location: string }) {
  // Read once, so a later change of `location` doesn't move the map.
  const [start] = useState(() => readCentre(location));
  const [centre, setCentre] = useState(start);
  const finger = useRef({ x: 0, y: 0 });

  useEffect(() => report(start), [start]);

  function follow({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
    // Measured from the previous point, not from where the drag began, because `centre` already
    // holds the earlier steps.
    const next = moved(centre, x - finger.current.x, y - finger.current.y);
    finger.current = { x, y };
    setCentre(next);
  }

  // The tile repeats, so the remainder is enough: 0.005 degrees are 500 units and shift the ground
  // by 180px.
  const offset = (degrees: number) => `${(degrees / degreesPerUnit) % tileSize}px`;
  const map = {
    backgroundImage: ground,
    backgroundPosition: `${offset(-centre.longitude)} ${offset(centre.latitude)}`,
  };
  return (
    <View
      {...rest}
      style={[styles.map, style, map as object]}
      onStartShouldSetResponder={() => true}
      onResponderGrant={({ nativeEvent: { pageX: x, pageY: y } }) => {
        finger.current = { x, y };
      }}
      onResponderMove={follow}
      onResponderRelease={() => report(centre)}
    />
  );
}

const styles = StyleSheet.create({ map: { flex: 1, cursor: 'grab' as 'pointer' } });
