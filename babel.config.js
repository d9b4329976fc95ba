module.exports = (api) => {
  const isTest = api.env('test');
  return { presets: ['babel-preset-expo'], plugins: isTest ? [importAtOnce] : [] };
};

/** Tests have all scripts at hand: `import(path)` becomes a `require` that answers later. */
const importAtOnce = ({ template }) => {
  const required = template.expression('Promise.resolve().then(() => require(PATH))');
  return {
    visitor: {
      CallExpression(call) {
        if (call.node.callee.type === 'Import') call.replaceWith(required({ PATH: call.node.arguments[0] }));
      },
    },
  };
};
