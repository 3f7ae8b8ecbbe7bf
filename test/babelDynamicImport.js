/** Babel plugin that replaces `import()` with a delayed `require`, because Jest runs CommonJS. */
module.exports = ({ template }) => {
  const buildRequire = template.expression('Promise.resolve().then(() => require(SOURCE))');
  return {
    visitor: {
      CallExpression(path) {
        const { callee, arguments: args } = path.node;
        if (callee.type === 'Import') path.replaceWith(buildRequire({ SOURCE: args[0] }));
      },
    },
  };
};
