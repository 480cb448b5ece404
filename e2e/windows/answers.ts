type Change = (data: unknown) => unknown

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Runs `change` over every record of an answer, however deep it lies. */
function inRecords(change: (members: [string, unknown][]) => [string, unknown][]): Change {
  const run: Change = (data) => {
    if (Array.isArray(data)) return data.map(run)
    return isRecord(data)
      ? Object.fromEntries(change(Object.entries(data)).map(([name, one]) => [name, run(one)]))
      : data
  }
  return run
}
const findId = (members: [string, unknown][]) => members.find(([name]) => /id$/i.test(name))?.[0]

/** Every text and list in a record is null. */
export const nulled = inRecords((members) =>
  members.map(([name, one]) => {
    const isEmptied = (typeof one === 'string' || Array.isArray(one)) && name !== findId(members)
    return [name, isEmptied ? null : one]
  }),
)

/** A record has its id and the records and lists in it, and nothing else. */
export const bare = inRecords((members) =>
  members.filter(([name, one]) => name === findId(members) || (one && typeof one === 'object')),
)

/** Numbers are texts, and texts of one digit are numbers. */
export const respelled = inRecords((members) =>
  members.map(([name, one]) => {
    if (typeof one === 'number') return [name, `${one}`]
    return [name, typeof one === 'string' && /^\d$/.test(one) ? Number(one) : one]
  }),
)

/** A record for a list, and a list for anything else. */
export const misshapen: Change = (data) => (Array.isArray(data) ? { Message: '?' } : ['?'])
