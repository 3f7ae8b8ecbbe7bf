/** Jest runs CommonJS, where a module that comes later is one that is required later. */
module.exports = ({ template }) => {
  const requireLater = template.expression('Promise.resolve().then(() => require(SOURCE))');
  return {
    visitor: {
      CallExpression(path) {
        const { callee, arguments: given } = path.node;
        if (callee.type === 'Import') path.replaceWith(requireLater({ SOURCE: given[0] }));
      },
    },
  };
};
