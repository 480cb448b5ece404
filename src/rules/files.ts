/** The files of a record, for actions that want them as a text; nothing when there are none. */
export const writeFileList = (ids: string) =>
  ids ? { FileList: JSON.stringify(ids.split(',').map((FileID) => ({ FileID }))) } : {}
