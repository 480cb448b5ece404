/*
 * Runs share 2 of 4 of the walk through the windows.
 */
import { walkWindows } from './walk'

walkWindows(2, 4)
