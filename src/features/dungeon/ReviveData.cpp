/*
 * Describes ReviveData, a plain carrier of values for the revive panel.
 */
#include "features/dungeon/ReviveData.h"

DESCRIBE(ReviveData)
