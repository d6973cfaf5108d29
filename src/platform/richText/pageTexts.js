// For the bundler: what runs in the editor's page goes into the application as a text, not as a part of it.
const { unstable_transformerPath } = require('expo/metro-config');
const bundler = require(unstable_transformerPath);

const runsInPage = /(\.page|quill\.min)\.js$/;

module.exports = {
  ...bundler,
  transform: (config, root, file, content, options) =>
    bundler.transform(
      config,
      root,
      file,
      runsInPage.test(file) ? Buffer.from(`export default ${JSON.stringify(`${content}`)};`) : content,
      options,
    ),
};
