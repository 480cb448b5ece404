import './tabs.css'

interface TabsProps<Tab> {
  tabs: readonly Tab[]
  /** The one that is open, if any. */
  open?: Tab
  onOpen: (tab: Tab) => void
}

/** Plain words over one line; they stay in sight while the page scrolls. */
export const Tabs = <Tab extends { label: string }>({ tabs, open, onOpen }: TabsProps<Tab>) => (
  <nav class={['tb-tabs', { many: tabs.length > 4 && tabs.some(({ label }) => label.length > 2) }]} role="tablist">
    {tabs.map((tab) => (
      <button key={tab.label} type="button" role="tab" aria-selected={tab === open} onClick={() => onOpen(tab)}>
        {tab.label}
      </button>
    ))}
  </nav>
)
Tabs.props = ['tabs', 'open', 'onOpen']
