/*
 * Runs share 3 of 4 of the walk through the windows.
 */
import { walkWindows } from './walk'

walkWindows(3, 4)
