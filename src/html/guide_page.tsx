/*
 * Presents the client in slides whose pictures are drawn as SVG from short constant lists. Slides
 * reports each place that is reached, and reaching the last one starts a timer that opens the
 * login form two seconds later. Moving to another slide or leaving the page cancels that timer.
 * Whoever is signed in already is sent to the index tab.
 */
import { onScopeDispose } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { Slides } from '@/layouts/slides'

declare global {
  interface Pages {
    guide_page: object
  }
}

/**
 * The turn goes around the middle of the sheet: 30 + 240 / 2 and 20 + 260 / 2 are both 150.
 * Changing its place or size means changing that point too.
 */
const sheet = (turned = 0) => (
  <rect class="sheet" x="30" y="20" width="240" height="260" rx="14" transform={`rotate(${turned} 150 150)`} />
)

const APPOINTMENTS = [
  ['09:30', '开庭', 'heavy'],
  ['14:00', '会见当事人', 'heavy'],
  ['16:30', '提交代理词', 'light'],
  ['17:00', '记录工时', 'light'],
] as const
const STEPS = [
  ['主任', 'pass'],
  ['合伙人', 'pass'],
  ['行政', 'wait'],
] as const
/**
 * The total on the slide is written out by hand as 50 + 2,250 + 2,000 = 4,300, so it has to be
 * changed along with these charges.
 */
const CHARGES = [
  ['1 万元以内', '50.00'],
  ['1 至 10 万元', '2,250.00'],
  ['10 至 20 万元', '2,000.00'],
] as const

const SLIDES = [
  {
    title: '项目和日程，随身带着',
    text: '两次开庭之间，翻一翻卷宗、任务和今天的安排',
    // SVG paints in order, so the two turned sheets come first, the straight one covers them and
    // the writing goes on top. Rows are 46 apart: the fourth has its line at 80 + 3 * 46 = 218 and
    // its text at 246.
    draw: () => [
      sheet(-7),
      sheet(4),
      sheet(),
      <text class="heavy" x="50" y="58">
        今天
      </text>,
      APPOINTMENTS.map(([time, what, weight], row) => (
        <g class={weight}>
          <path class="line" d={`M50 ${80 + row * 46}h200`} />
          <text x="50" y={108 + row * 46}>
            {time}
          </text>
          <text x="112" y={108 + row * 46}>
            {what}
          </text>
        </g>
      )),
    ],
  },
  {
    title: '申请和审批，随手办完',
    text: '立项、用章、报销、请假，在这里提交，也在这里批准',
    // Steps stand 68 apart with bars 62 wide, which leaves gaps of 6: the bars start at 50, 118
    // and 186. The stamp comes last so that it lies over the lines of text.
    draw: () => [
      sheet(),
      <text class="heavy" x="50" y="58">
        用章申请
      </text>,
      STEPS.map(([who, state], step) => (
        <g class={state}>
          <rect x={50 + step * 68} y="80" width="62" height="3" />
          <text x={50 + step * 68} y="106">
            {who}
          </text>
        </g>
      )),
      [200, 168, 186, 110, 84].map((width, row) => (
        <rect class="bar" x="50" y={130 + row * 26} width={width} height="12" rx="3" />
      )),
      <g transform="rotate(-8 214 224)">
        <rect class="seal" x="174" y="184" width="80" height="80" rx="6" />
        <text class="word" x="214" y="242">
          准
        </text>
      </g>,
    ],
  },
  {
    title: '各项费用，当场算清',
    text: '诉讼费、律师费、仲裁费和利息，每一步都列得明白',
    // Charges are 32 apart, at 98, 130 and 162, which keeps the third just above the rule at 184;
    // a fourth row would run below it.
    draw: () => [
      sheet(),
      <text class="heavy" x="50" y="58">
        诉讼费
      </text>,
      CHARGES.map(([range, charge], row) => [
        <text class="light" x="50" y={98 + row * 32}>
          {range}
        </text>,
        <text class="end" x="250" y={98 + row * 32}>
          {charge}
        </text>,
      ]),
      <rect x="50" y="184" width="200" height="1.5" />,
      <text class="heavy" x="50" y="234">
        总计
      </text>,
      <text class="total end" x="250" y="238">
        4,300
      </text>,
    ],
  },
]

/** What the client is good for, shown to whoever isn't signed in; the last picture leads on to the login form. */
export default initReady('guide_page', {
  isPublic: true,
  staysOpen: true,
  plusReady(page) {
    if (CC.IsLogin) page.SwitchFooterTab('index')
    let leading: ReturnType<typeof setTimeout> | undefined
    const stop = () => clearTimeout(leading)
    onScopeDispose(stop)
    // Each move first drops a pending jump, so turning back from the last slide within the two
    // seconds keeps the guide open. With three slides the last place is 2.
    function reached(place: number) {
      stop()
      if (place === SLIDES.length - 1) leading = setTimeout(() => page.OpenWindowPage('login'), 2000)
    }
    return () => <Slides slides={SLIDES} reached={reached} />
  },
})
