/*
 * Shifts the clock by the distance from now to START.
 */
import { START, shiftClock } from './clock'

shiftClock(Date.parse(START) - Date.now())
