#pragma once
#include "kernel/List.h"

namespace GameData {
struct strong_tips;
}

namespace Modules::Data {

// The advice on how to get stronger.
class BeStrongDataManager : public Object {
  CLASS(BeStrongDataManager, Object);
  std::vector<Ref<GameData::strong_tips>> GetBeStrongTips() const;  // those whose feature, or tab of it, has a red dot
};

}  // namespace Modules::Data

using Modules::Data::BeStrongDataManager;
