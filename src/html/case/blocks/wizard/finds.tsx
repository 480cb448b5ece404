/*
 * Draws the result of a conflict search as two sections, one for clients and one for cases. Both
 * pass through the same section drawer, which takes the found rows grouped by key, puts a total in
 * its heading and gives each group a numbered list. The two row drawers decide only what stands
 * inside a list item. The counting is exported so that a summary elsewhere can agree with these
 * headings.
 */
import type { VNodeChild } from 'vue'
import './finds.css'
import type { ConflictCaseRow, ConflictClientRow, ConflictResult, Found } from '@/records/conflict'
import { EmptyOrNullFull } from '@/rules/texts'
import { spell } from '@/rules/values'

/** What the search has found under each name, to be read only. */
export const drawFinds = ({ ClientList, CaseList }: ConflictResult) => [
  drawLibrary('客户库', ClientList, drawClient),
  drawLibrary('案件库', CaseList, drawCase),
]
/**
 * Adds up the rows of all groups: two keys with 2 and 3 rows give 5. An undefined argument counts
 * as 0.
 */
export const countRows = (found: Found<unknown> = {}) => Object.values(found).flat().length

/**
 * A key holds its shown name after the first bar, so "7|ABC" is headed "ABC", while the whole key
 * keeps groups of the same name apart. A group without rows still shows, with a note that nothing
 * was found.
 */
const drawLibrary = <Row,>(name: string, found: Found<Row> = {}, draw: (row: Row) => VNodeChild) => (
  <section class="wf-library">
    <h2>
      {name}
      {drawCount(countRows(found))}
    </h2>
    {Object.entries(found).map(([key, rows]) => (
      <div key={key}>
        <h3>
          {key.split('|')[1]}
          {rows.length ? drawCount(rows.length) : <span>(未检索到冲突)</span>}
        </h3>
        <ol>
          {rows.map((row, place) => (
            <li key={place}>{draw(row)}</li>
          ))}
        </ol>
      </div>
    ))}
  </section>
)
/**
 * A count of 0 is falsy, so the class that marks a hit is left off.
 */
const drawCount = (count: number) => (
  <span>
    (共<b class={{ some: count }}>{count}</b>项冲突)
  </span>
)

const drawClient = (client: ConflictClientRow) => (
  <>
    {client.ClientFullName} <b>{client.ClientLevelName}</b>
    <small>客户状态：{EmptyOrNullFull(client.ClientStateName)}</small>
    <small>客户性质：{EmptyOrNullFull(client.ClientTypeName)}</small>
  </>
)
/**
 * Without names in TakeDoPsnNames the second half drops out, its leading separator included.
 */
const drawCase = ({ CaseName, AddDateStr, TackPsnName, TakeDoPsnNames, CaseInvolveName }: ConflictCaseRow) => (
  <>
    {CaseName}
    <small>
      {spell`${AddDateStr}立项 由${TackPsnName}承接`}
      {TakeDoPsnNames && `、${TakeDoPsnNames}承办`}
    </small>
    <small>{CaseInvolveName}</small>
  </>
)
