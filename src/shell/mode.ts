/** False when a page was opened at its own address in a plain tab: it then runs alone, without the phone around it. */
export const isApi = !location.pathname.startsWith('/html/')
