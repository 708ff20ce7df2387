// Asks a practice station that has worked for a year what phones ask it all day, since each answer holds up the others.
import { require } from 'tsx/cjs/api';
import { median } from '../measuring.mjs';

const rounds = 15;
const goal = 50;

/**
 * Each entry is a list of requests that are timed together, as one question.
 */
const questionsOf = ({ mailNo, companyId, recipientTail }) => ({
  'a phone tail among the waiting': [
    ['parcelApi/queryParcelByType.do', { combinedNo: recipientTail, type: '2', parcelStatus: '0' }],
  ],
  "a scan's check, with its courier": [
    ['parcelApi/checkMailNo.do', { mailNo }],
    ['expressApi/getCooperationCourier.do', { companyId }],
  ],
  "the home screen's counters": [['dataApi/getTodayPacelCount.do'], ['dataApi/getTodayNoticeCount.do']],
});

/** The demo's parcels once more for each day before, all of them handed out. */
const addYear = ({ db }) =>
  db.run(`
    WITH RECURSIVE past (days) AS (SELECT 330 UNION ALL SELECT days - 1 FROM past WHERE days > 1)
    INSERT INTO parcel (stationId, mailNo, companyId, expId, frameCode, num, recipientName, recipientMobile, parcelStatus,
      arriveTimestamp, arriveDay, placedAtMs, outTimestamp, lastTimestamp)
    SELECT stationId, mailNo || days, companyId, expId, frameCode, num, recipientName, recipientMobile, 1,
      arriveTimestamp - days * 86400, strftime('%Y%m%d', arriveTimestamp - days * 86400, 'unixepoch', 'localtime'),
      placedAtMs, lastTimestamp - days * 86400, lastTimestamp - days * 86400
    FROM past CROSS JOIN parcel WHERE stationId = 1001`).changes;

/**
 * Sends a question's requests one after another, so a round's time is their sum; the median of 15
 * rounds keeps single outliers out of the figure.
 */
async function timeAnswers(station, requests) {
  const times = [];
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    for (const [path, body] of requests) await station.call(path, body);
    times.push(performance.now() - start);
  }
  return median(times);
}

export default async function measure() {
  const { TestStation } = require('../../station/testing.ts', import.meta.url);
  const station = await new TestStation().start();
  const { platform } = station;
  // Picked once, before the year is added, so both measurements ask about the same waiting parcel.
  const questions = questionsOf(platform.db.get('SELECT * FROM parcel WHERE stationId = 1001 AND parcelStatus = 0'));
  const timeAll = async () => {
    const times = [];
    for (const requests of Object.values(questions)) times.push(await timeAnswers(station, requests));
    return times;
  };
  try {
    await station.signIn();
    // Has to run before `addYear`, which enlarges the very database that the station answers from.
    const small = await timeAll();
    // The number of rows inserted: 330 for each parcel of the station, so 100 parcels would give
    // 33,000. Each copy has its day count appended to its mail number and its times moved back by
    // as many days.
    const parcels = addYear(platform);
    const large = await timeAll();
    // Both lists of times follow the key order of `questions`, so one index fits all three.
    return Object.keys(questions).map((question, index) => ({
      figure: `${parcels.toLocaleString('en')} parcels on the server: ${question}`,
      ours: large[index],
      other: small[index],
      beside: "the demo's parcels",
      goal: `under ${goal} ms`,
      isGood: large[index] < goal,
    }));
  } finally {
    // Runs after a failed request as well, so the station doesn't outlive the measurement.
    await station.stop();
  }
}
