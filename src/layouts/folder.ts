import type { PageCode, PageName } from '@/shell/pages'
import { type AnyRow, plainWindow } from './window'

/** The pages of a folder by their names: its files, and the windows that are rows. */
export type Folder = ReadonlyMap<string, PageCode>
export type FolderOfPages = { default: Folder }

export const folder = (name: string, rows: Record<string, AnyRow>, files: Record<string, PageCode>): Folder =>
  new Map([
    ...Object.entries(rows).map(([page, row]) => [page, plainWindow(page as PageName, row)] as const),
    ...Object.entries(files).map(([file, code]) => [file.replace('./', `${name}/`).replace('.tsx', ''), code] as const),
  ])
