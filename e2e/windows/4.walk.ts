/*
 * Runs share 4 of 4 of the walk through the windows.
 */
import { walkWindows } from './walk'

walkWindows(4, 4)
