#pragma once
#include "kernel/Type.h"

// A row of the table bullet as a fight works with it.
class BulletData : public Object {
  CLASS(BulletData, Object);
  explicit BulletData(int32_t id);
};
