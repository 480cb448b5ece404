/*
 * Runs share 1 of 4 of the walk through the windows.
 */
import { walkWindows } from './walk'

walkWindows(1, 4)
