import { enumRightCode } from '@/records/rights'
import type { Person, Role } from './people'

/** The rights that a role lacks, by their names; it holds all others. */
const lacking: Record<Role, RegExp> = {
  partner: /FinancialApprove$/,
  finance: /^(BuMen|GongGao.*_(Add|Edit|Delete))|_Admin$/,
  lawyer:
    /^(DaiPi|FouJue|QuanSuo|TaRen|YiShen|YiPi|YeWuGuanLi|KaiPiaoGuanLi|PlanAll|GongGao.*_(Add|Edit|Delete))|_(Admin|Approve|YiPiBaoXiao|AllFirm|FinancialApprove|ProcessMonitor)$/,
  assistant:
    /^(DaiPi|FouJue|QuanSuo|TaRen|YiShen|YiPi|BuMen|YeWuGuanLi|KaiPiaoGuanLi|Plan|WoDeFenPei|XiangMu_CaiWu|GongGao.*_(Add|Edit|Delete))|_(Admin|Approve|YiPiBaoXiao|AllFirm)$/,
}

const names = new Map<number, string>(Object.entries(enumRightCode).map(([name, code]) => [code, name]))
/** Every code that there is. */
export const allCodes = [...names.keys()]

/** A code without a name, of an older server say, belongs to those who approve. */
export function holds({ rights, Role }: Person, code: number): boolean {
  if (rights) return rights.has(code)
  const name = names.get(code)
  return name ? !lacking[Role].test(name) : Role === 'partner' || Role === 'finance'
}
