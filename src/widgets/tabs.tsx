import './tabs.css'

interface TabsProps<Tab> {
  tabs: readonly Tab[]
  /** The one that is open, if any. */
  open?: Tab
  onOpen: (tab: Tab) => void
}

/** Plain words over one line; they stay in sight while the page scrolls. */
export const Tabs = <Tab extends { label: string }>({ tabs, open, onOpen }: TabsProps<Tab>) => (
  <nav class={['tb-tabs', { many: areMany(tabs) }]} role="tablist">
    {tabs.map((tab) => (
      <button key={tab.label} type="button" role="tab" aria-selected={tab === open} onClick={() => onOpen(tab)}>
        {tab.label}
      </button>
    ))}
  </nav>
)
Tabs.props = ['tabs', 'open', 'onOpen']

/** Whether they need two lines. */
const areMany = (tabs: readonly { label: string }[]) =>
  tabs.length > 4 && tabs.map(({ label }) => label).join('').length > 16
