/** What differs from one school's build to the next; all else stands in `app.json`. */
module.exports = ({ config }) => ({
  ...config,
  android: { ...config.android, googleServicesFile: process.env.GOOGLE_SERVICES_FILE },
});
