/*
 * Lists payments with a tick each, and sums up the ticked ones. The choice lives with the parent
 * as a comma-joined string of ids: a tick goes through keep, which builds a new string and passes
 * it to onChange, and the ticks and the total follow once it comes back as value. sumChosen reads
 * the same string, so other code can get the same total.
 */
import { defineComponent, ref } from 'vue'
import './payments.css'
import type { FeeRegister } from '@/records/CaseDistributeService'
import { isTaken, showMoney, sumMoney } from '@/rules/distribution'
import { KivTips } from '@/shell/dialogs'
import { KivTick } from '@/widgets/tick'

interface PaymentsProps {
  payments: readonly FeeRegister[]
  /** The ids of those that are handed out, joined by commas. */
  value: string
  onChange: (ids: string) => void
}

/** What a case has brought in, to tick what is handed out. Money that belongs to another application can't be. */
export const PaymentTicks = defineComponent(
  (props: PaymentsProps) => {
    const hasAll = ref(false)
    const isOn = (payment: FeeRegister) => isAmong(props.value, payment)
    // Builds the whole string anew in the order of the payments, without those that are taken,
    // even if value names them. With payments 1, 2 and 3, where 2 is taken and value is "3",
    // ticking 1 gives "1,3". When nothing is chosen it is empty.
    function keep(isChosen: (payment: FeeRegister) => boolean) {
      const chosen = props.payments.filter((payment) => !isTaken(payment) && isChosen(payment))
      props.onChange(chosen.map(({ FeeRegisterID }) => FeeRegisterID).join())
    }
    function tick(payment: FeeRegister, value: boolean) {
      if (isTaken(payment)) KivTips('该收款已经被分配')
      else keep((each) => (each === payment ? value : isOn(each)))
    }
    function tickAll(value: boolean) {
      hasAll.value = value
      keep(() => value)
    }

    return () => (
      <div class="pm-ticks">
        <KivTick value={hasAll.value} onChange={tickAll}>
          <small>到账金额(元)</small>
          <small>到账日期</small>
          <small>分配状态</small>
        </KivTick>
        {props.payments.map((payment) => (
          <KivTick
            key={payment.FeeRegisterID}
            class={{ taken: isTaken(payment) }}
            value={isOn(payment)}
            onChange={(value) => tick(payment, value)}
          >
            <b>{showMoney(payment.InFeeMoney)}</b>
            <span>{payment.InFeeGetDateToString}</span>
            <span>{payment.AllocateState}</span>
          </KivTick>
        ))}
        <p>
          需分配金额合计：<b>{showMoney(sumChosen(props.payments, props.value))}元</b>
        </p>
      </div>
    )
  },
  { props: ['payments', 'value', 'onChange'] },
)

/** How much is handed out. */
export const sumChosen = (payments: readonly FeeRegister[], ids: string) =>
  sumMoney(payments.filter((payment) => isAmong(ids, payment)).map(({ InFeeMoney }) => InFeeMoney))
/**
 * Whole ids are compared, so 1 isn't found in "12,13" as it would be in a plain text search.
 */
const isAmong = (ids: string, { FeeRegisterID }: FeeRegister) => ids.split(',').includes(`${FeeRegisterID}`)
