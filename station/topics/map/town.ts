/*
 * Makes up a town that covers the whole earth as a grid of blocks. readPoint admits a position,
 * placesAround turns it into the places nearby, and regionAt borrows the names of the region from
 * the nearest station. No place is stored: its block's row and column seed the random numbers, so
 * the same position gives the same places again.
 */
import { minBy, range, sortBy } from 'es-toolkit';
import type { Database } from '@/station/plumbing/database';
import { Random } from '@/station/plumbing/random';

export interface Point {
  lat: number;
  lng: number;
}

/** Undefined for what is no position on earth. */
export function readPoint(lat = '', lng = ''): Point | undefined {
  // The pattern is needed because Number alone would take an empty text as 0 and accept 1e1. It
  // turns down 1.2.3, +5 and .5 as well.
  const isWithin = (text: string, limit: number) => /^-?\d+(\.\d+)?$/.test(text) && Math.abs(Number(text)) <= limit;
  return isWithin(lat, 90) && isWithin(lng, 180) ? { lat: Number(lat), lng: Number(lng) } : undefined;
}

const metresPerDegree = 111_000;
/**
 * Treats the ground as flat and shrinks degrees of longitude by the cosine of the latitude: at 60
 * degrees one counts 55,500 metres instead of 111,000.
 */
const metresBetween = (one: Point, other: Point) =>
  Math.round(
    Math.hypot(one.lat - other.lat, (one.lng - other.lng) * Math.cos((one.lat * Math.PI) / 180)) * metresPerDegree,
  );

/** That of the nearest station. */
export function regionAt(db: Database, point: Point) {
  // Adding 0 makes SQLite return numbers. Stations without a position are left out, as an empty
  // text would count as 0 and place them on the equator.
  const stations = db.all<Point & Record<'province' | 'city' | 'district', string>>(
    `SELECT provinceName AS province, cityName AS city, areaName AS district, lat + 0 AS lat, lng + 0 AS lng
     FROM station WHERE lat <> '' AND lng <> '' AND provinceName <> ''`,
  );
  // With no usable station minBy gives undefined, and the three names become empty texts.
  const { province = '', city = '', district = '' } = minBy(stations, each => metresBetween(point, each)) ?? {};
  return { province, city, district };
}

/**
 * The length and order of these lists decide what each block is called, so a change renames places
 * everywhere.
 */
const streets = ['文华路', '学院路', '桂花路', '朝阳街', '建设路', '梧桐巷', '迎宾路', '新民街', '青年路'];
const names = ['锦绣', '阳光', '金桂', '翠苑', '和平', '星洲', '康乐', '紫荆', '东方', '嘉绿', '春晓'];
const kinds = ['花园', '大厦', '超市', '小学', '公寓', '药房', '菜市场', '银行', '公园'];

/** The made-up town is a grid of blocks, each some fifty metres wide and with one place. */
const blocksPerDegree = 2000;

/**
 * Rows and columns are negative in the south and west. The remainder keeps that sign, and at()
 * counts it from the end: row -10 gives -1, the last street. House numbers use the absolute value,
 * so column -301 gives 2. The order of the random draws matters too, as each one depends on those
 * before.
 */
function placeIn(row: number, column: number) {
  const random = new Random(row * 7919 + column * 104_729);
  return {
    id: `${row}:${column}`,
    title: random.pick(names) + random.pick(kinds),
    street: `${streets.at(row % streets.length)}${Math.abs(column % 300) + 1}号`,
    location: { lat: (row + random.next()) / blocksPerDegree, lng: (column + random.next()) / blocksPerDegree },
  };
}

/** The places up to so many blocks away, the nearest first. */
export function placesAround(point: Point, blocks: number) {
  // Counts blocks around the one that holds the position: 30.00025 degrees is 60000.5, so with
  // blocks 1 the rows are 59999 to 60001. Rounding down, not towards zero, keeps this right for
  // negative degrees.
  const around = (degrees: number) =>
    range(-blocks, blocks + 1).map(step => Math.floor(degrees * blocksPerDegree) + step);
  const places = around(point.lat).flatMap(row => around(point.lng).map(column => placeIn(row, column)));
  return sortBy(
    places.map(place => ({ ...place, _distance: metresBetween(point, place.location) })),
    ['_distance'],
  );
}
