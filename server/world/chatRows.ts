/*
 * Turns short sample texts into the message rows of four chats. Each sample gets its chat, its
 * place there and a running id; the place sets its time, so place 5 is sent at 15:21. Papers named
 * by a sample are added to the firm's files on the way, so building the rows also changes the file
 * table. The fields of the sample are spread last and beat the defaults, as the message type of a
 * notice does.
 */
import type { ChatRow } from '@/records/chats'
import { joinFiles, TITLES, WRITTEN, writeSeconds } from '@/rules/chat'
import { cases } from './cases'
import { drawPaper, hum } from './chatMedia'
import { addPaper, files } from './files'
import type { Firm } from './firm'
import { at, day } from './pick'
import { table } from './tables'

/**
 * Notices leave `by` out and get no sender at all. The first person has place 0, so it has to be
 * compared with undefined and not just tested for truth.
 */
type Sample = Omit<ChatRow, 'MessageID'> & {
  /** The sender's place among the people. */
  by?: number
  /**
   * Names only; the files are made when the rows are built.
   */
  papers?: readonly string[]
}
const say = (by: number, text: string): Sample => ({ by, Title: text, MessageContent: text })
const tell = (
  MessageType: number,
  RelationTable: string,
  Title: string,
  MessageContent: string,
  RelationId = 1,
): Sample => ({
  MessageType,
  RelationTable,
  RelationId,
  Title,
  MessageContent,
})

/** What was said, by the id of its chat. */
const samples = (caseId: number): Record<number, readonly Sample[]> => ({
  1: [
    tell(144, 'LeaveApplyFlow', '请假审核', '您的请假申请<b>已通过</b>。'),
    tell(3000, 'CaseTask', '任务消息', '周砚秋把任务“查询关联企业”交给了您。'),
    tell(3002, 'CaseModify', '项目动态', '恒屿重工诉澜洲海运：标的额已修改。'),
    tell(3003, 'TaskComment', '任务消息', '顾云舟评论了任务“起草代理词”。'),
    tell(3004, 'ShortMessage', '短消息', '您有一封新的所内邮件。'),
    tell(143, 'Work', '工作动态', '您上周的工作日志已审核。'),
    tell(143, 'WorkPlan', '下周计划', '整理证据目录，预约阅卷。'),
    tell(143, 'WorkPlanAlert', '计划提醒', '周一10:00客户会议：启禾生物。'),
    tell(143, 'CaseOpenAlert', '开庭提醒', '明日09:30开庭：恒屿重工诉澜洲海运。'),
    tell(143, 'CaseAlert', '顾问合同到期', '常年顾问合同还有30天到期。', caseId),
    tell(143, 'ContractPayAlert', '收款提醒', '第二期律师费本周五到期。', caseId),
    tell(143, 'PersonContractAlert', '合同提醒', '您的劳动合同还有60天到期。'),
    { ...tell(143, 'MasterNews-1', '版本更新', '新版本已经发布。'), papers: ['更新.bmp'] },
    tell(
      143,
      'Bulletin',
      '关于假期安排的通知',
      '放假三天，假期前一日下午四点起停止收发卷宗。假期内有开庭或者期限届满的，请承办律师提前与助理交接，并在日程中登记值班电话。',
    ),
  ],
  2: [
    say(2, '对方补交了一份验船报告，大家今天看一下。'),
    { by: 2, Title: TITLES.file, MessageContent: '大小：2048bytes', papers: ['验船报告.txt'] },
    { by: 1, Title: TITLES.picture, MessageContent: TITLES.picture, papers: ['签章页.bmp'] },
    say(0, '签章日期和合同对不上，\n我去核对原件。'),
    { by: 2, Title: TITLES.voice, MessageContent: writeSeconds(3), papers: ['语音.wav'] },
    {
      ...tell(600, 'CaseFaq', '项目问题', '这两份清单以哪一份为准？', caseId),
      by: 4,
      papers: ['清单一.txt', '清单二.wps'],
    },
    say(1, '<b>举证期限</b>的规定在这里：https://example.com/rules?id=7'),
    { by: 0, Title: TITLES.voice, MessageContent: writeSeconds(3), papers: ['语音.wav'] },
  ],
  3: Array.from({ length: 30 }, (_, i) => say(i % 8, `第${i + 1}章读完了。`)),
  4: [say(2, '代理词的初稿我看过了。'), say(0, '好的，下午改完发您。')],
})
/**
 * Made once when the module loads and shared by all files with that ending. The three seconds
 * match the length written in the voice messages, so change them together.
 */
const MEDIA: Record<string, Uint8Array<ArrayBuffer>> = { bmp: drawPaper(), wav: hum(3) }

/** The messages of all chats, the oldest first. */
export const chatRows = table<ChatRow[]>((firm) =>
  Object.entries(samples(cases(firm)[0].CaseID))
    .flatMap(([GroupIds, all]) => all.map((sample, place) => ({ GroupIds, place, ...sample })))
    .map(({ by, papers = [], place, ...said }, i) => ({
      MessageID: i + 1,
      MessageType: WRITTEN,
      AddDate: day(-1, `${14 + (place >> 2)}:2${place % 4}:00`),
      ...(by !== undefined && { PersonID: at(firm.people, by).UserID, PersonName: at(firm.people, by).UserName }),
      ...joinFiles(papers.map((name) => keep(firm, name))),
      ...said,
    })),
)

/** The last message that somebody has read in a chat, by his id and the chat's. */
export const readMarks = table<Map<string, number>>(() => new Map())

/**
 * Stores a paper for a message and returns what the row needs to point to it. It belongs to the
 * first person, whoever sent the message.
 */
function keep(firm: Firm, filename: string) {
  const fileid = addPaper(firm, { relTable: 'Chat', relID: 0, person: firm.people[0], date: day(-1) }, filename)
  // Takes the last file as the one just added, so nothing may add another between these two lines.
  const file = at(files(firm), files(firm).length - 1)
  // Takes what follows the first dot, so a name should have exactly one: 更新.bmp gives bmp.
  const [, ending] = filename.split('.')
  // The id and not the name goes into the path, which keeps the two voice files of the same name
  // apart.
  const fileurl = `..\\UploadFiles\\${firm.CorpID}\\Message\\${fileid}.${ending}`
  // Endings without sample media keep the bytes that the file already has.
  Object.assign(file, { FileUrl: fileurl, bytes: MEDIA[ending] ?? file.bytes })
  return { fileid, filename, fileurl }
}
