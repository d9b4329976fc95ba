type Asset = { uri: string; name: string; size?: number };

/** Stands in for the dialog in which a person chooses a file; without one they close it. */
export const chooser = { chosen: undefined as Asset | undefined };

export const getDocumentAsync = async () =>
  chooser.chosen ? { canceled: false, assets: [chooser.chosen] } : { canceled: true, assets: null };
