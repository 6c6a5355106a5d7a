/*
 * Fills the page that previews three territories: who holds them, how many bosses are there, and
 * what those bosses bring. SetData asks the server for the territories; the answer reaches
 * onTerritories, which gives each view its record. A view then asks for the bosses of its own
 * mission and counts them when that second answer arrives.
 */
#include "features/territory/guilds/ManorBossPreviewPanel.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/ManorEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "features/territory/territoryRules.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleManor {

DESCRIBE(ManorPreviewInfoView, ManorBossPreviewPanel)

// ---- A territory

void ManorPreviewInfoView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateManorBossInfoByInstance, &ManorPreviewInfoView::OnUpdateManorBossInfo);
}

void ManorPreviewInfoView::SetInfo(const Ref<PbTerritory>& territory) {
  SCRIPTED(SetInfo, territory);
  constexpr int32_t kHolder = 57238;
  free_.show(!territory);
  holder_.show(bool(territory));
  if (territory)
    holder_->text(ExtensionUtil::ToLanguage(kHolder, TessikProtoUtils::ParseByteArrToString(territory->alliance_name)));
  // The bosses are asked for whether or not a guild holds the territory. Without a table row
  // _missionId becomes 0, which sends no request and makes OnUpdateManorBossInfo ignore every
  // answer.
  const auto row = GameData::alliance_territory_helper::GetCfgData(territoryId);
  _missionId = row ? row->mission() : 0;
  if (_missionId != 0) MissionManager::Instance()->RequestBossInfo(_missionId);
}

void ManorPreviewInfoView::OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info) {
  SCRIPTED(OnUpdateManorBossInfo, info);
  constexpr int32_t kLords = 57314, kElites = 57315, kGuards = 57316;
  // The three views listen to the same event, so each picks out its own answer by the mission's
  // id.
  if (_missionId == 0 || int32_t(info->mission_id) != _missionId) return;
  const auto there = [&](int32_t type) {
    return int32_t(std::ranges::count_if(info->all_boss, [&](const auto& boss) {
      // A boss counts as there when its revive_time is 0. Of two lords with the times 0 and 500,
      // one is counted.
      return boss->revive_time == 0 && territories::typeOfBoss(BossKind::territory, *boss) == type;
    }));
  };
  bosses_->text(ExtensionUtil::ToLanguage(kLords, there(territories::kLord)) + "\n" +
                ExtensionUtil::ToLanguage(kElites, there(territories::kElite)) + "\n" +
                ExtensionUtil::ToLanguage(kGuards, there(territories::kGuard)));
}

// The strip has this page in front, so the place of the territory's tab is its id.
void ManorPreviewInfoView::OnClick() {
  SCRIPTED(OnClick);
  GameData::navigate(funcId);
  EventDispatcher::TriggerEvent(ManorEvents::MANOR_BOSS_SELECT_INDEX, territoryId);
}

// ---- The page

void ManorBossPreviewPanel::OnCreate() {
  // SetInfo and OnClick rely on both ids, so they are set before any data comes. Index 0 gets
  // territory 1 and ManorFieldLindong; index 2 gets territory 3 and the function id two higher.
  // The three function ids must therefore stay consecutive.
  for (int32_t i = 0; i < 3; i++) {
    territories_[i]->territoryId = i + 1;
    territories_[i]->funcId = FunctionIdEnum::ManorFieldLindong + i;
  }
  noGains_.show(false);
  if (frame_.get()) frame_->hit = false;
}

void ManorBossPreviewPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening starts before SetData sends the request, so the answer can't be missed.
  listen(ManorEvents::ACTION_TERRITORY_DATAS_REQ, &ManorBossPreviewPanel::onTerritories);
  keepCurrent(this, {"alliance_state", "alliance_rank_state"}, &ManorBossPreviewPanel::refreshRankButton);
  SetData(data);
  BasePanel::OnShow(data);
}

void ManorBossPreviewPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  bringHost(data, FunctionIdEnum::ManorBoss);
  refreshRankButton();
  ManorManager::Instance()->TerritoryDatasReq();
  rewards_.show(GameData::item_reward_helper::ofPlayer(GameData::global_params_helper::ManorBossRewardShow()),
                PanelName::ManorBossPreview);
  BasePanel::SetData(data);
}

void ManorBossPreviewPanel::onTerritories() {
  for (const auto& territory : territories_)
    territory->SetInfo(ofPlayer<ManorData>()->territoryDict->entries.get(territory->territoryId));
}

}  // namespace ModuleManor
