/*
 * Starts the station with port and folders from the environment, falling back to defaults, then
 * prints its address and accounts. A failed start prints the message alone and sets exit code 1.
 */
import './buildSettings';
import { startStation } from './server';
import { accountList } from '@/station/topics/accounts/seeds';

const { PORT = '8080', DATA_DIR = '.data', WEB_DIR = 'dist/web' } = process.env;

startStation({ port: Number(PORT), dataDir: DATA_DIR, webDir: WEB_DIR }).then(
  station => {
    console.log(`
  The app       ${station.address}
  The console   ${station.address}/console   (SMS codes, prints, customers, couriers, reviewers)

${accountList(station.platform)}

  The app speaks Chinese: README.md has a tour with the meaning of each label. Ctrl+C stops it.
`);
    // A handler replaces Node's default exit on these signals, so the process ends once stop() has
    // resolved.
    for (const signal of ['SIGINT', 'SIGTERM'] as const)
      process.on(signal, () => void station.stop().then(() => process.exit()));
  },
  (failure: Error) => {
    console.error(failure.message);
    process.exitCode = 1;
  },
);
