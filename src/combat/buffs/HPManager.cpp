#include "combat/buffs/HPManager.h"

DESCRIBE(HPManager)
