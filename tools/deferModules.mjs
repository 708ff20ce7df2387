/**
 * A phone runs bytecode and pays nothing for a module until it is used; a browser parses a whole script first. So the
 * browser's script carries its modules as texts, and Metro's runtime asks for each when it is first required.
 * Every module runs on its line of Metro's bundle, so that the source map fits the stack traces.
 */
export function deferModules(bundle) {
  // Metro's runtime, then a `__d(…, id, [needs]);` for each module, then the `__r(id)` that starts the app.
  const [runtime, ...parts] = bundle.replace(/^\/\/# sourceMappingURL=.*/m, '').split(/^(?=__[dr]\()/m);
  const linesOf = text => text.split('\n').length - 1;
  const modules = {};
  let line = linesOf(runtime);
  let start = '';
  for (const part of parts) {
    if (part.startsWith('__r(')) start += part;
    else modules[/,(\d+),\[[^\]]*\]\);\s*$/.exec(part)[1]] = [line, part];
    line += linesOf(part);
  }
  const origin = JSON.stringify('\n//# sourceURL=modules.js\n//# sourceMappingURL=main.js.map');
  return `${runtime}(modules => {
  globalThis.nativeRequire = id => (0, eval)('\\n'.repeat(modules[id][0]) + modules[id][1] + ${origin});
})(${JSON.stringify(modules)});
${start}`;
}
