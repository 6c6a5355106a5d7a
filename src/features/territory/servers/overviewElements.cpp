/*
 * Builds the map of the territories: entry points, territories, the roads between them and the
 * fog. UpdateContent places the elements first and notes them by territory id, because the roads
 * look up their two ends there. Each territory asks for its boss info when it gets its row, and
 * the answer comes back as an event. The territory then stores its number of people in
 * CrossManorData and raises a second event, on which the territories decide which of them shows
 * the crowd icon.
 */
#include "features/territory/servers/overviewElements.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/CrossManorEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "kernel/Method.h"
#include "tables/rules.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCrossManor {
using GameData::cross_territory;
using GameData::holds;
using ModuleCopy::MapElement;

DESCRIBE(BossOverviewEntryElement, BossOverviewManorElement, BossOverviewArrowElement, BossOverviewElementView)

static CrossManorData& state() { return *ofPlayer<CrossManorData>(); }
static int32_t ownServer() { return int32_t(PlayerAvatar::Player()->server_id); }

// ---- An entry point

void BossOverviewEntryElement::SetData(const Ref<cross_territory>& row) {
  SCRIPTED(SetData, row);
  const auto server = state().GetEntryData(row->id());
  // Lit only when the server that begins here is the player's own; an entry without a server gets
  // the plain icon and no name.
  const bool isOurs = server && server->serverId == ownServer();
  icon_->SetIcon(isOurs ? row->icon_light() : row->icon());
  name_->text(server ? server->serverName : "");
  keepNameOnMap();
}

// Near the right edge the name stands further left.
void BossOverviewEntryElement::keepNameOnMap() {
  constexpr float kNearEdge = 1000, kBack = 70;
  eng::Rectangle& name = name_.node().makeRect();
  // The usual place and alignment are kept on the first call only. Later calls start from them, so
  // the name doesn't move another 70 to the left with each refresh.
  if (!usualNamePlace_) {
    usualNamePlace_ = name.at();
    usualNameAlignment_ = name_->align();
  }
  // Reads the element's position, so that must be set before SetData. At x = 1000 the name stays
  // where it is; at 1001 it moves.
  const bool isNearEdge = Position().x > kNearEdge;
  name_->align(isNearEdge ? int32_t(TextAlignment::MiddleRight) : usualNameAlignment_);
  name.at(*usualNamePlace_ - Vec2(isNearEdge ? kBack : 0, 0));
}

// ---- A territory

void BossOverviewManorElement::OnCreate() {
  crowd_.show(false);
  for (const auto* share : {&ourShare_, &enemyShare_}) {
    constexpr int32_t kFromTop = 2;
    (*share)->kind(eng::Image::Kind::Filled);
    (*share)->origin(kFromTop);
  }
  ourShare_->clockwise(false);
}

void BossOverviewManorElement::OnEnable() {
  listen(BossEvent::BossEvent_UpdateCrossManorBossInfoByInstance, &BossOverviewManorElement::OnUpdateManorBossInfo);
  listen(CrossManorEvents::SHOW_CROSS_MANOR_HOT_IMAGE, &BossOverviewManorElement::ShowHotImage);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_REWARD_REQ, &BossOverviewManorElement::OnCrossTerritoryRewardReq);
}

void BossOverviewManorElement::SetData(const Ref<cross_territory>& row) {
  SCRIPTED(SetData, row);
  _cfgData = row;
  // The counts of bosses and people are not in the row; OnUpdateManorBossInfo fills them in when
  // the answer comes.
  MissionManager::Instance()->RequestBossInfo(row->mission());
  const auto holder = state().GetOccupyData(id());
  const bool isOurs = holds(state().myServerOccupyList->items, id());
  // Lit when any server holds it, or when the player's server may enter it.
  const bool isLit = holder || holds(state().myCanEnterTerSet->items, id());
  icon_->SetIcon(isLit ? row->icon_light() : row->icon());
  holder_->text(holder ? holder->serverName : "");
  showFight(isOurs);
  const auto reward = state().GetOccupyRewardData(id());
  reward_.show(isOurs && reward && reward->reward_id != 0);
}

// Only for what the player's server holds: its share of the scores, and that of its strongest enemy.
void BossOverviewManorElement::showFight(bool isOurs) {
  // For a territory of others servers is null, all sums stay 0, and both parts are hidden below.
  const auto servers = isOurs ? state().GetFightDataList(id()) : nullptr;
  int64_t own = 0, enemy = 0, total = 0;
  if (servers)
    for (const auto& server : *servers) {
      // The total takes in every server, but enemy is only the highest of the others, so the two
      // shares needn't fill the whole. With 50 for us and 30 and 20 for others, they are 0.5 and
      // 0.3.
      total += server->score;
      if (server->serverId == ownServer())
        own = server->score;
      else
        enemy = std::max<int64_t>(enemy, server->score);
    }
  shares_.show(own > 0);
  fight_.show(own > 0 && enemy > 0);
  // Past this line own is above 0, and so is the total as long as no score is negative. That keeps
  // the divisions from meeting 0.
  if (own <= 0) return;
  ourShare_->amount(float(own) / float(total));
  enemyShare_->amount(float(enemy) / float(total));
}

void BossOverviewManorElement::OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info) {
  SCRIPTED(OnUpdateManorBossInfo, info);
  constexpr int32_t kBosses = 53841, kPeople = 57375;
  // The event is not meant for one element: each territory picks out the answer for its own
  // mission.
  if (!_cfgData || int32_t(info->mission_id) != _cfgData->mission()) return;
  // A boss with a revive time of 0 counts as present: times 0, 0 and 300 give 2.
  const auto there = std::ranges::count(info->all_boss, 0u, [](const auto& boss) { return boss->revive_time; });
  const auto people = int32_t(info->people_count);
  bosses_->text(ExtensionUtil::ToLanguage(kBosses, int32_t(there)));
  people_.show(people > 0);
  people_->text(ExtensionUtil::ToLanguage(kPeople, people));
  // Must come before the event, whose listeners read the highest count from CrossManorData.
  state().SetManorHighestPeopelCount(id(), people);
  EventDispatcher::TriggerEvent(CrossManorEvents::SHOW_CROSS_MANOR_HOT_IMAGE);
}

void BossOverviewManorElement::ShowHotImage() {
  SCRIPTED(ShowHotImage);
  // The row is checked first because id() reads from it.
  crowd_.show(_cfgData && state().GetManorHighestPeopelCount()->terId == id());
}

void BossOverviewManorElement::OnCrossTerritoryRewardReq(const Ref<PbOccupyReward>& reward) {
  SCRIPTED(OnCrossTerritoryRewardReq, reward);
  if (_cfgData && int32_t(reward->territory_id) == id()) reward_.show(reward->reward_id != 0);
}

void BossOverviewManorElement::OnClick() {
  SCRIPTED(OnClick);
  if (!_cfgData) return;
  // The visible chest is itself the state: SetData and OnCrossTerritoryRewardReq show it only
  // while there is a reward.
  if (reward_.node().activeSelf())
    CrossManorManager::Instance()->CrossTerritoryShowReq(id());
  else
    ExtensionUtil::Show(PanelName::CrossManorInfo, _cfgData);
}

// ---- A road

float BossOverviewArrowElement::GetAngle(Vec2 from, Vec2 to) {
  SCRIPTED_STATIC(BossOverviewArrowElement, GetAngle, from, to);
  // The way from (0, 0) to (0, 10) gives 90 degrees. Two equal points give 0.
  return std::atan2(to.y - from.y, to.x - from.x) * 180 / 3.1415927f;
}

void BossOverviewArrowElement::SetData(const MapElement& from, const MapElement& to) {
  SCRIPTED(SetData, from, to);
  constexpr float kAroundEntry = 30, kAroundTerritory = 70, kOverlap = 5;
  const bool beginsAtEntry = cast<const BossOverviewEntryElement>(&from),
             endsAtEntry = cast<const BossOverviewEntryElement>(&to);
  // When both ends stand on the same point the step is zero, which avoids a division by 0.
  const Vec2 way = to.Position() - from.Position(), step = way.length() > 0 ? way / way.length() : Vec2();
  // The road stops short of the icons. From an entry at x = 0 to a territory at x = 200 it runs
  // from 30 to 130, and its width is 105 with the overlap.
  const Vec2 start = from.Position() + step * (beginsAtEntry ? kAroundEntry : kAroundTerritory);
  const Vec2 end = to.Position() - step * (endsAtEntry ? 0 : kAroundTerritory);

  single_.show(beginsAtEntry);
  double_.show(!beginsAtEntry);
  const auto& arrow = beginsAtEntry ? single_ : double_;
  arrow->hit = false;
  // With the pivot at the middle of the left edge, the arrow turns around its start and grows
  // towards its end.
  arrow.node().makeRect().pivot({0, 0.5f});
  arrow.node().localEuler({0, 0, GetAngle(from.Position(), to.Position())});
  arrow.node().makeRect().setWidth((end - start).length() + kOverlap);
  Position(start);
}

// ---- The map

void BossOverviewElementView::OnCreate() {
  constexpr Vec3 kFogOffset{333.7f, -87.6f, 0};
  models_.show(false);
  // The offset is added to the present place, so this must run only once for each view.
  fog_.node().localPos(fog_.node().localPos() + kFogOffset);
}

void BossOverviewElementView::UpdateContent() {
  SCRIPTED(UpdateContent);
  // The map holds plain pointers to elements, so entries of an earlier build must go before the
  // new ones are noted.
  byTerritory_.clear();
  // Reset before the territories ask for their boss info, so that an old highest count can't outdo
  // the new ones.
  state().ResetManorHighestPeopelCount();
  place(entries_, CrossManorItemType::entry, entryModel_, {0.2f, 0.7f});
  place(territories_, CrossManorItemType::manor, territoryModel_, {0.5f, 0.45f});
  placeArrows();
  liftFog();
}

template<class Element> void BossOverviewElementView::place(ModuleCopy::Markers<Element>& markers, int32_t type,
                                                            const Child<eng::Node>& model, Vec2 pivot) {
  const auto rows = GameData::cross_territory_helper::GetTerritoryList(type);
  markers.begin();
  for (const auto& row : *rows) {
    const auto at = row->pos();
    Element& element =
        markers.next([&] { return ModuleCopy::placeMarker(*model, *layer_, pivot)->template add<Element>(); });
    // The position comes before SetData, because an entry places its name by it. A row with fewer
    // than two coordinates goes to the origin.
    element.Position(at->size() >= 2 ? Vec2(float((*at)[0]), float((*at)[1])) : Vec2());
    element.SetData(row);
    element.node().name = fmt("{0}_{1}", model->name, row->id());
    byTerritory_.set(row->id(), &element);
  }
  markers.end();
}

void BossOverviewElementView::placeArrows() {
  const auto roads = state().GetMyManorArrowList();
  arrows_.begin();
  for (const auto& road : *roads) {
    const MapElement *from = byTerritory_.get(road->start), *to = byTerritory_.get(road->end);
    // A road with an end that is not on the map is left out before a marker is taken for it.
    if (!from || !to) continue;
    arrows_
        .next([this] {
          return ModuleCopy::placeMarker(*arrowModel_, *layer_, {0, 1})->add<BossOverviewArrowElement>();
        })
        .SetData(*from, *to);
  }
  arrows_.end();
}

void BossOverviewElementView::liftFog() {
  eng::Node& fog = fog_.node();
  // All pieces come back first, so a territory that can no longer be entered is covered again.
  for (int32_t i = 0; i < fog.childCount(); i++) fog.child(i)->active(true);
  for (const int32_t territory : *state().myCanEnterTerSet)
    if (const std::string* piece = state().manorMistyMap->entries.tryGet(territory))
      if (eng::Node* found = fog.find(*piece)) found->active(false);
}

}  // namespace ModuleCrossManor
