import './buildSettings';
import { startStation } from './server';
import { accountList } from '@/station/topics/accounts/seeds';

const { PORT = '8080', DATA_DIR = '.data', WEB_DIR = 'dist/web' } = process.env;

startStation({ port: Number(PORT), dataDir: DATA_DIR, webDir: WEB_DIR }).then(
  station => {
    console.log(
      `\n  ${station.address}\n\n${accountList(station.platform)}\n\n  短信验证码、打印和客户操作：${station.address}/console\n`,
    );
    for (const signal of ['SIGINT', 'SIGTERM'] as const)
      process.on(signal, () => void station.stop().then(() => process.exit()));
  },
  (failure: Error) => {
    console.error(failure.message);
    process.exitCode = 1;
  },
);
