#include "features/dungeon/CopyData.h"

#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"

namespace Modules::Data {

DESCRIBE(CopyData)

int32_t CopyData::cross_world_level() const {
  GETTER(cross_world_level);
  return crossWorldLevel_ == -1 ? GameData::global_params_helper::GetCrossBaseWorldLevel() : crossWorldLevel_;
}

void CopyData::cross_world_level(int32_t value) {
  SETTER(cross_world_level, value);
  crossWorldLevel_ = value;
}

}  // namespace Modules::Data
