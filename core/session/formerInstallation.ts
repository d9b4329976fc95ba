/** What Android and browsers store for an app is deleted with it. */
export const forgetFormerInstallation = async () => {};
