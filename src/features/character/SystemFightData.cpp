#include "features/character/SystemFightData.h"

#include "features/chat/ChatData.h"
#include "tables/combat/comparisonHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(FightBars, SysChildFightData, SystemFightData)

void FightBars::compare(int64_t high, int64_t low) {
  const auto most = double(std::max(high, low));
  highFight = high;
  lowFight = low;
  highFightTxt = toText(high);
  lowFightTxt = toText(low);
  highPercent = most > 0 ? float(double(high) / most) : 0;
  lowPercent = most > 0 ? float(double(low) / most) : 0;
}

void SystemFightData::BuildChildFightList() {
  SCRIPTED(BuildChildFightList);
  childFightList->items.clear();
  const auto parts = GameData::player_combat_compare_helper::GetSystemList(group);
  if (!parts || parts->size() <= 1) return;
  const auto viewed = ofPlayer<ChatData>()->AttrsData;
  for (const auto& row : *parts) {
    const int64_t own = PlayerAvatar::Player()->GetSysFight(row->attri_id()), other = viewed->GetSysFight(row->attri_id());
    const auto part = make<SysChildFightData>();
    part->name = row->name();
    part->compare(viewed->IsHighMyFight ? own : other, viewed->IsHighMyFight ? other : own);
    childFightList->items.push_back(part);
  }
}
