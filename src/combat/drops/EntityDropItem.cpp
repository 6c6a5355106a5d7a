#include "combat/drops/EntityDropItem.h"

DESCRIBE(EntityDropItem)
