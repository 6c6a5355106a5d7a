#include "combat/bullets/BulletData.h"

#include "kernel/notYet.h"

DESCRIBE(BulletData)

BulletData::BulletData(int32_t) { NOT_YET(); }
