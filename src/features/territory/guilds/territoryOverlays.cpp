/*
 * Fills the two battle overlays from the player's CopyData. Each OnEnable ties an event to one
 * refresh method, so a message redraws just its own part, while RefreshInfo writes the instance's
 * name and then runs the refreshes in turn for a full redraw. The refreshes take no arguments and
 * keep nothing between calls, so they may be repeated freely.
 */
#include "features/territory/guilds/territoryOverlays.h"

#include "core/texts/ColorDefine.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleManor {
using GameData::instance_helper;

DESCRIBE(ManorTreasureBattlePanel, ManorHegemonyBattlePanel)

// ---- The treasure

void ManorTreasureBattlePanel::OnEnable() {
  // The handlers of the two ranks are inherited; this class adds those for the waves and the
  // monsters.
  listen(CopyEvents::MANORTREASURE_REFRESH_MY_RANK_INFO, &ManorTreasureBattlePanel::RefreshMyRankInfo);
  listen(CopyEvents::MANORTREASURE_REFRESH_TOP_RANK_INFO, &ManorTreasureBattlePanel::RefreshTopRankInfo);
  listen(CopyEvents::REFRESH_MONSTER_NUM, &ManorTreasureBattlePanel::RefreshMonsterNum);
  listen(CopyEvents::REFRESH_WEAVES, &ManorTreasureBattlePanel::RefreshWeaves);
}

void ManorTreasureBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  name_->text(instance_helper::GetInstanceName2(instanceId()));
  RefreshMyRankInfo();
  RefreshTopRankInfo();
  RefreshWeaves();
  RefreshMonsterNum();
}

void ManorTreasureBattlePanel::RefreshWeaves() {
  SCRIPTED(RefreshWeaves);
  waves_->text(wavesIn(57270));
}

void ManorTreasureBattlePanel::RefreshMonsterNum() {
  SCRIPTED(RefreshMonsterNum);
  constexpr int32_t kMonstersText = 57272;
  monsters_->text(ExtensionUtil::ToLanguage(kMonstersText, ofPlayer<CopyData>()->monster_nums()));
}

// ---- The hegemony

void ManorHegemonyBattlePanel::OnEnable() {
  listen(CopyEvents::REFRESH_MY_SCORE_RANK_INFO, &ManorHegemonyBattlePanel::RefreshMyRankInfo);
  listen(CopyEvents::REFRESH_TOP_SCORE_RANK_INFO, &ManorHegemonyBattlePanel::RefreshTopRankInfo);
  listen(CopyEvents::REFRESH_MANOR_RANK_INFO, &ManorHegemonyBattlePanel::RefreshManorRankInfo);
}

void ManorHegemonyBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  name_->text(instance_helper::GetInstanceName2(instanceId()));
  RefreshMyRankInfo();
  RefreshTopRankInfo();
  RefreshManorRankInfo();
}

void ManorHegemonyBattlePanel::RefreshMyRankInfo() {
  SCRIPTED(RefreshMyRankInfo);
  ownRow_.showOwn(ofPlayer<CopyData>()->my_rank, int64_t(ofPlayer<CopyData>()->my_score));
}

void ManorHegemonyBattlePanel::RefreshTopRankInfo() {
  SCRIPTED(RefreshTopRankInfo);
  // The list may be absent or shorter than the six rows, and an entry may itself be null; in each
  // case the row is hidden, which also clears one left from a longer list. With four entries rows
  // 0 to 3 are filled and rows 4 and 5 hidden.
  const auto best = ofPlayer<CopyData>()->scoreList();
  for (size_t i = 0; i < std::size(players_); i++) {
    const auto player = best && i < best->size() ? (*best)[i] : nullptr;
    if (player)
      players_[i].show(player->ranking, ModuleGuild::nameOf(player->name), int64_t(player->damage));
    else
      players_[i].hide();
  }
}

// Each territory has its colour.
static std::string inColourOf(uint32_t territory, const std::string& text) {
  constexpr int32_t kColours[]{ColorDefine::COLOR_LIN_DONG, ColorDefine::COLOR_QIANG_WEI,
                               ColorDefine::COLOR_GUANG_MING};
  // Ids count from 1 and the array from 0, so territory 3 takes the last colour. The id is
  // unsigned: without the lower test an id of 0 would wrap to a huge index. Ids such as 0 or 4 get
  // their text back uncoloured.
  return territory >= 1 && territory <= std::size(kColours)
             ? ColorDefine::GetColorHtmlStringByColorId(kColours[territory - 1], text)
             : text;
}

void ManorHegemonyBattlePanel::RefreshManorRankInfo() {
  SCRIPTED(RefreshManorRankInfo);
  const auto ranks = ofPlayer<CopyData>()->manorRankList();
  for (size_t i = 0; i < std::size(territories_); i++) {
    // Rows follow the order of the list, while the number printed is the territory's own ranking;
    // nothing is sorted here.
    const auto territory = ranks && i < ranks->size() ? (*ranks)[i] : nullptr;
    if (!territory) {
      territories_[i].hide();
      continue;
    }
    // The same id picks both the name and the colour.
    const uint32_t id = territory->domain_index;
    const std::string name = GameData::alliance_territory_helper::GetManorName(int32_t(id));
    territories_[i].showTexts(inColourOf(id, fmt("{0}.{1}", territory->ranking, name)),
                              inColourOf(id, ExtensionUtil::ToShort(int64_t(territory->damage))));
  }
}

void ManorHegemonyBattlePanel::ShowCheckRankList() {
  SCRIPTED(ShowCheckRankList);
  ExtensionUtil::Show(PanelName::ManorRankReward);
}

}  // namespace ModuleManor
