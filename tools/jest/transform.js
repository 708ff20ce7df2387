// babel-jest with one cache for all projects. Jest keeps one for each, and would compile the whole app three times.
const { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const babelJest = require('babel-jest');

exports.createTransformer = config => {
  const babel = babelJest.createTransformer(config);
  return {
    ...babel,
    process(source, name, options) {
      const folder = path.join(options.config.cacheDirectory, 'all-projects');
      const file = path.join(folder, babel.getCacheKey(source, name, { ...options, configString: '' }));
      if (existsSync(file)) return JSON.parse(readFileSync(file, 'utf8'));
      const { code, map } = babel.process(source, name, options);
      mkdirSync(folder, { recursive: true });
      writeFileSync(`${file}.${process.pid}`, JSON.stringify({ code, map }));
      renameSync(`${file}.${process.pid}`, file); // no other worker reads half a file
      return { code, map };
    },
  };
};
