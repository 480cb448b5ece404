/** Which page a tapped push notice asks for: an approval leads to the approval centre, all else to the root window. */
export function findNoticePage(notice: unknown): 'audit/audit_page_w' | 'index' | undefined {
  const { content } = read(notice)
  if (!content) return undefined
  const { extra } = read(content)
  if (!extra) return undefined
  return Number(read(extra).status) === 1 ? 'audit/audit_page_w' : 'index'
}

/** The push services hand over records or their JSON text; what can't be read is an empty record. */
function read(value: unknown): Record<string, unknown> {
  if (typeof value !== 'string') return { ...(value as object) }
  try {
    return { ...JSON.parse(value) }
  } catch {
    return {}
  }
}
