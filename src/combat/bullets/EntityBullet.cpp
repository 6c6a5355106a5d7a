#include "combat/bullets/EntityBullet.h"

DESCRIBE(EntityBullet)
