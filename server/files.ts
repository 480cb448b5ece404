/*
 * Keeps uploads in the memory of a firm and serves them again under `/firm/UploadFiles/`. An
 * upload handler stores the bytes with a `FileUrl` in Windows style; `pathOf` turns that into the
 * path used both for building an address and for finding the file behind one, so the two can't
 * drift apart. Photos live in a store of their own, by person. A path that is neither an upload
 * nor a known firm's file gives undefined, and the next handler gets its turn.
 */
import { isUtf8 } from 'node:buffer'
import type { UploadedFile } from '@/records/AttachFilesService'
import { describe, files, photos, type StoredFile } from './world/files'
import type { Firm } from './world/firm'
import { nextId, now } from './world/pick'
import { drawPortrait, hasPortrait } from './world/portraits'
import type { World } from './world/world'

/** Takes uploads, and gives files and photos back, in parts when a player asks for a part. */
export async function answerFile(request: Request, { firms }: World): Promise<Response | undefined> {
  const { pathname, searchParams } = new URL(request.url)
  // Any other path finds nothing in this table and goes on to the downloads.
  const upload = { '/firm/UploadHandler.ashx': keepFile, '/firm/PictureHandler.ashx': keepPhoto }[pathname]
  if (upload) {
    const firm = firms.find(({ CorpID }) => CorpID === searchParams.get('CorpID'))
    const file = (await request.formData()).get('file')
    if (!firm || !(file instanceof File)) return Response.json({ error: '没有收到文件' })
    return Response.json(upload(firm, file, new Uint8Array(await file.arrayBuffer()), searchParams))
  }

  // `decodeURI` undoes the `encodeURI` with which download addresses are made. Without a match all
  // parts are undefined, so no firm is found.
  const [, CorpID, path] = /^\/firm\/UploadFiles\/(\w+)\/(.+)$/.exec(decodeURI(pathname)) ?? []
  const firm = firms.find((each) => each.CorpID === CorpID)
  if (!firm) return
  const photo = /^PersonPhoto\/(\d+)\.jpg$/.exec(path)?.[1]
  const bytes = photo
    ? photos(firm).get(photo)
    : files(firm).find((file) => pathOf(file) === `${CorpID}/${path}`)?.bytes
  // An uploaded photo comes first; a drawn portrait only fills the gap.
  if (photo && !bytes && hasPortrait(Number(photo))) return drawPortrait(Number(photo))
  if (!bytes) return new Response('Not found', { status: 404 })
  return part(request, bytes, typeOf(path, bytes))
}

/**
 * `..\UploadFiles\1001\Work\7.mp3` becomes `1001/Work/7.mp3`.
 */
const pathOf = ({ FileUrl }: StoredFile) => FileUrl.replaceAll('\\', '/').replace('../UploadFiles/', '')
export const fileAddress = (file: StoredFile, origin: string) => `${origin}/firm/UploadFiles/${pathOf(file)}`

/**
 * Only the ending of the sent name goes into the address; the id makes it unique within the firm.
 * A file without `RelTable` lies under `Temp`, but its `relTable` stays empty.
 */
function keepFile(firm: Firm, { name }: File, bytes: Uint8Array<ArrayBuffer>, query: URLSearchParams): UploadedFile {
  const all = files(firm)
  const FileID = nextId(all.map((file) => file.FileID))
  const ending = /\.\w+$/.exec(name)?.[0] ?? ''
  const relTable = query.get('RelTable') ?? ''
  const file: StoredFile = {
    FileID,
    FileName: name,
    FileUrl: `..\\UploadFiles\\${firm.CorpID}\\${relTable || 'Temp'}\\${FileID}${ending}`,
    AddTime: now(),
    ModelID: 0,
    RelationIDType: 0,
    PersonName: query.get('UserName') ?? '',
    relID: query.get('RelID') ?? '',
    relTable,
    tempRelTable: query.get('tempRelTable') ?? '',
    bytes,
  }
  all.push(file)
  return { ...describe(file), ImageUrl: `/UploadFiles/${pathOf(file)}`, FileFlag: '0' }
}
/**
 * `||` also skips an empty `RelID`, so the photo then goes to `UserID`. A new photo replaces the
 * old one.
 */
function keepPhoto(firm: Firm, _: File, bytes: Uint8Array<ArrayBuffer>, query: URLSearchParams) {
  const id = query.get('RelID') || query.get('UserID') || ''
  photos(firm).set(id, bytes)
  return { ImageUrl: `/UploadFiles/${firm.CorpID}/PersonPhoto/${id}.jpg` }
}

/** What a browser may show, none of which runs scripts; all else is saved. */
const types: Record<string, string> = {
  txt: 'text/plain',
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  bmp: 'image/bmp',
  mp3: 'audio/mpeg',
  wav: 'audio/wav',
  mp4: 'video/mp4',
}
/** A text from Windows may not be UTF-8, and doesn't say so. */
function typeOf(path: string, bytes: Uint8Array): string {
  const type = types[path.split('.').at(-1)?.toLowerCase() ?? ''] ?? 'application/octet-stream'
  return type === 'text/plain' ? `${type}; charset=${isUtf8(bytes) ? 'utf-8' : 'gb18030'}` : type
}

/**
 * Understands one range with a start. Other forms, such as `bytes=-5` or a list of ranges, get the
 * whole file with status 200.
 */
function part(request: Request, bytes: Uint8Array<ArrayBuffer>, type: string): Response {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes', 'X-Content-Type-Options': 'nosniff' }
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.get('range') ?? '') ?? []
  if (!from) return new Response(bytes, { headers })
  // Of ten bytes, both `bytes=7-` and `bytes=7-99` end at 9, the last byte there is.
  const last = Math.min(to ? Number(to) : Infinity, bytes.length - 1)
  // A start at or behind the end can't be met; the answer tells the real size instead.
  if (Number(from) > last)
    return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${bytes.length}` } })
  // `last` is included in the range, but `slice` stops before its end, hence the `+ 1`.
  return new Response(bytes.slice(Number(from), last + 1), {
    status: 206,
    headers: { ...headers, 'Content-Range': `bytes ${from}-${last}/${bytes.length}` },
  })
}
