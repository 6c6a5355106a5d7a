#pragma once
#include "protocol/buffs.h"
#include "ui/tips/SystemNoticeData.h"

namespace Common::Data {

// A notice with the combat attributes of the members of the camps.
struct SystemCombatAttriData : SystemNoticeTopData {
  CLASS(SystemCombatAttriData, SystemNoticeTopData);
  FIELD(0, std::vector<Ref<PbCombatAttri>>, combat_attri);
};

}  // namespace Common::Data
