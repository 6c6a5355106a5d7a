/*
 * Filters the table of tips down to those with a red dot at the moment of the call; nothing is
 * kept between calls.
 */
#include "ui/hud/BeStrongDataManager.h"

#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "kernel/Method.h"
#include "tables/system/displayHelpers.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(BeStrongDataManager)

static bool hasRedDot(const GameData::strong_tips& tip) {
  FunctionData& dots = *ofPlayer<FunctionData>();
  const int32_t id = tip.function_id();
  // A feature with tabs is judged by the tip's own tab, not by the feature as a whole.
  if (GameData::function_helper::GetTabList(id, true)) return dots.IsSubIndexNotice(id, tip.sub_index());
  return dots.IsNotice(id) || GameData::Function::IsNotice(id);
}

std::vector<Ref<GameData::strong_tips>> BeStrongDataManager::GetBeStrongTips() const {
  SCRIPTED(GetBeStrongTips);
  // This is a copy of the list, so the erasing below leaves the table whole.
  auto tips = GameData::strong_tips_helper::StrongTipConfigs()->items;
  std::erase_if(tips, [](const auto& tip) { return !hasRedDot(*tip); });
  return tips;
}

}  // namespace Modules::Data
