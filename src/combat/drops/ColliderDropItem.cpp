#include "combat/drops/ColliderDropItem.h"

DESCRIBE(ColliderDropItem)
