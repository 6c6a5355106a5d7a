/*
 * Runs the page of one territory: it takes the territory from the function that opened the page,
 * asks for its state and its bosses, and draws the answers as they come. BossFieldBase holds the
 * common path, and a subclass supplies the lookup, the requests and the view of the bosses. place_
 * ties the steps together, as answers are matched against it or looked up by its id. The guilds'
 * page reads ManorData and adds the drops and the opening day; the servers' page reads
 * CrossManorData and adds the best score and the tiredness.
 */
#include "features/territory/bosses/bossFields.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "events/CrossManorEvents.h"
#include "events/ManorEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleManor {
using GameData::function_helper;

DESCRIBE(BossFieldBase, ManorBossFieldPanel)

// ---- Any territory

void BossFieldBase::OnCreate() {
  frame_->hit = false;
  // Hidden until SetOpenTimeTxt decides. The page of the servers does not use this label, so there
  // it stays hidden.
  notOpenYet_.show(false);
  scrollSideways(*window_);
}

void BossFieldBase::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void BossFieldBase::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data that is no function leaves place_ alone, so the page shows the territory of the last
  // opening again.
  if (const auto tab = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(tab);
    const int32_t wanted = arguments->size() > 0 ? parse<int32_t>((*arguments)[0]) : place_.id;
    // Only a change of territory empties the map and the labels. Otherwise the old drawing stays
    // until the new answers replace it. An unknown territory gives id 0: the page is then emptied
    // and nothing is asked below.
    if (wanted != place_.id) {
      place_ = placeOf(wanted);
      bosses().UpdateElements({});
      for (const auto* label : {&holder_, &score_}) (*label)->text("");
    }
    bringHost(data, hostFunction_);
    // Cleared only after place_ and bringHost have had them. Were they kept, a later opening
    // without arguments of its own would go back to this territory instead of the last one shown.
    function_helper::ClearFunctionArgs(tab);
  }
  if (place_.id != 0) {
    showTerritory();
    MissionManager::Instance()->RequestBossInfo(place_.instance);
  }
  BasePanel::SetData(data);
}

void BossFieldBase::OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info) {
  SCRIPTED(OnUpdateManorBossInfo, info);
  // The player may have changed the territory while the answer was on its way. Its mission then
  // differs from the current instance, and drawing it would put the bosses on the wrong map.
  if (place_.id != 0 && int32_t(info->mission_id) == place_.instance) ShowMinMap(info->all_boss);
}

void BossFieldBase::ShowMinMap(const ManorBossElementView::Bosses& bossInfoList) {
  SCRIPTED(ShowMinMap, bossInfoList);
  const auto maps = GameData::instance_helper::GetMapIds(place_.instance);
  // Only the first map of the instance is shown. Without any, the page stays as it is.
  if (!maps || maps->size() == 0) return;
  window_->ResetContentPosition();
  bosses().UpdateContent(GameData::map_helper::GetMap((*maps)[0]), bossInfoList);
}

// Takes a finished phrase, not a bare name, because guilds and servers word it differently.
void BossFieldBase::showHolder(const std::string& holder, uint32_t score) {
  constexpr int32_t kScore = 57245;
  holder_->text(holder);
  score_->text(ExtensionUtil::ToLanguage(kScore, score));
}

// ---- Of a guild

ManorBossFieldPanel::ManorBossFieldPanel() : BossFieldBase(BossKind::territory, FunctionIdEnum::ManorBoss) {}

// The listeners are registered before the base shows the page, since its SetData already sends the
// requests and the answers must find them in place.
void ManorBossFieldPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(ManorEvents::OPEN_MANOR_BOSS_DROPS_VIEW, &ManorBossFieldPanel::OpenManorBossDropsView);
  listen(ManorEvents::ACTION_TERRITORY_SCORE_BY_ID_REQ, &ManorBossFieldPanel::OnTerritoryScoreByIdResp);
  listen(BossEvent::BossEvent_UpdateManorBossInfoByInstance, &ManorBossFieldPanel::OnUpdateManorBossInfo);
  drops_.show(false);
  BossFieldBase::OnShow(data);
}

auto ManorBossFieldPanel::placeOf(int32_t territory) const -> Place {
  const auto row = GameData::alliance_territory_helper::GetCfgData(territory);
  return row ? Place{row->id(), row->mission()} : Place();
}

void ManorBossFieldPanel::showTerritory() {
  drops_.show(false);  // it may be a boss of the territory before
  SetOpenTimeTxt();
  ManorManager::Instance()->TerritoryScoreByIdReq(place_.id);
}

void ManorBossFieldPanel::SetOpenTimeTxt() {
  SCRIPTED(SetOpenTimeTxt);
  constexpr int32_t kOpensOnDay = 57300;
  const int32_t day = ofPlayer<ManorData>()->manorBossOpenDay();
  // With an opening day of 5 the label shows up to day 4 and is gone on day 5. The text is set in
  // both cases.
  notOpenYet_.show(TessikTimeUtil::GetServerOpenDays() < day);
  notOpenYet_->text(ExtensionUtil::ToLanguage(kOpensOnDay, day));
}

void ManorBossFieldPanel::OnTerritoryScoreByIdResp() {
  SCRIPTED(OnTerritoryScoreByIdResp);
  constexpr int32_t kNobody = 57224, kHolder = 57243;
  const auto state = ofPlayer<ManorData>()->territoryScoreDict->entries.get(place_.id);
  const std::string holder = state ? TessikProtoUtils::ParseByteArrToString(state->alliance_name) : "";
  // A missing entry and an empty name both mean that nobody holds the territory. Returning here
  // also keeps the line below from reading the score of a missing entry.
  if (holder.empty()) return showHolder(ExtensionUtil::ToLanguage(kNobody), 0);
  showHolder(ExtensionUtil::ToLanguage(kHolder, holder), state->territory_score);
}

void ManorBossFieldPanel::OnClickManorMallBtn() {
  SCRIPTED(OnClickManorMallBtn);
  function_helper::OpenFunction(FunctionIdEnum::ManorMall);
}

void ManorBossFieldPanel::OpenManorBossDropsView(const Ref<PbBossInfo>& bossInfo) {
  SCRIPTED(OpenManorBossDropsView, bossInfo);
  drops_.show(true);
  drops_->SetBossId(bossInfo);
}

}  // namespace ModuleManor

// ---- Of a server

namespace ModuleCrossManor {
using GameData::global_params_helper;

DESCRIBE(CrossManorBossFieldPanel)

CrossManorBossFieldPanel::CrossManorBossFieldPanel()
    : BossFieldBase(BossKind::crossTerritory, FunctionIdEnum::CrossManorBoss) {}

void CrossManorBossFieldPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_DATA_REQ, &CrossManorBossFieldPanel::OnCrossTerritoryDataReq);
  // The servers have an event of their own, but the handler is the one of the base, with its check
  // of the instance.
  listen(BossEvent::BossEvent_UpdateCrossManorBossInfoByInstance, &CrossManorBossFieldPanel::OnUpdateManorBossInfo);
  BossFieldBase::OnShow(data);
}

auto CrossManorBossFieldPanel::placeOf(int32_t territory) const -> Place {
  const auto row = GameData::cross_territory_helper::GetCfgData(territory);
  return row ? Place{row->id(), row->mission()} : Place();
}

void CrossManorBossFieldPanel::showTerritory() {
  // The row is there: place_.id is not 0 here, and placeOf gives such an id only for a row it has
  // found.
  name_->text(ExtensionUtil::ToLanguage(GameData::cross_territory_helper::GetCfgData(place_.id)->name()));
  // The best score and the tiredness are drawn at once from what the player's data already holds;
  // only the holder waits for the answer.
  RefreshHighestScore();
  SetAngerProgress();
  CrossManorManager::Instance()->CrossTerritoryDataReq(place_.id);
}

void CrossManorBossFieldPanel::RefreshHighestScore() {
  SCRIPTED(RefreshHighestScore);
  constexpr int32_t kBest = 53843;
  const auto servers = ofPlayer<CrossManorData>()->GetFightDataList(place_.id);
  // The first entry is taken as the best. Nothing is sorted here, so the list has to come with the
  // highest score in front.
  const auto best = servers && servers->size() > 0 ? (*servers)[0] : nullptr;
  best_->text(best ? ExtensionUtil::ToLanguage(kBest, best->serverName, best->score) : "");
}

void CrossManorBossFieldPanel::SetAngerProgress() {
  SCRIPTED(SetAngerProgress);
  constexpr int32_t kRestedAt = 57369;
  // The casts keep the fraction: 30 of 100 gives 0.3, where whole numbers would give 0.
  tired_->Value(float(PlayerAvatar::Player()->cross_domain_tired) /
                float(global_params_helper::GetCrossServerBossEnergy()));
  untilRested_->text(ExtensionUtil::ToLanguage(kRestedAt, GetAngerResetTime()));
}

std::string CrossManorBossFieldPanel::GetAngerResetTime() const {
  SCRIPTED(GetAngerResetTime);
  const auto times = global_params_helper::GetCrossManorBossEnergyRefreshList();
  if (!times || times->size() == 0) return "";
  // The first time is the answer unless now lies between two neighbours; then it is the later of
  // them. With 5, 12 and 18 o'clock, 13 o'clock gives 18, while both 3 and 20 o'clock give 5, the
  // latter meaning the next day. This needs the times in rising order.
  int32_t next = (*times)[0];
  for (size_t i = 0; i + 1 < times->size(); i++)
    if (TessikTimeUtil::IsOpenTime((*times)[i], (*times)[i + 1])) next = (*times)[i + 1];
  return TessikStringUtils::GetTimeStr(next);
}

void CrossManorBossFieldPanel::OnCrossTerritoryDataReq() {
  SCRIPTED(OnCrossTerritoryDataReq);
  constexpr int32_t kNobody = 57343, kHolder = 57344;
  const auto state = ofPlayer<CrossManorData>()->fixTerritoryDataDict->entries.get(place_.id);
  // An entry can exist without a holder. The score below therefore depends on the entry alone, and
  // self_score is shown even while nobody holds the territory.
  const bool isHeld = state && !state->serverName.empty();
  showHolder(isHeld ? ExtensionUtil::ToLanguage(kHolder, state->serverName) : ExtensionUtil::ToLanguage(kNobody),
             state ? state->territoryData->self_score : 0);
}

void CrossManorBossFieldPanel::OnClickManorMallBtn() {
  SCRIPTED(OnClickManorMallBtn);
  // Tells the strip's panel to close before the mall opens; the guilds' page opens its mall
  // without such an event.
  EventDispatcher::TriggerEvent(CrossManorEvents::CLOSE_CROSS_MANOR_PANEL, PanelName::CrossManorBoss);
  GameData::function_helper::OpenFunction(FunctionIdEnum::CrossManorMall);
}

}  // namespace ModuleCrossManor
