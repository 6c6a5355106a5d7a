/*
 * Supplies what sets the island apart from the shared boss pages. The list chooses a starting
 * floor from the player's level and his remaining daily value, the main view adds his hunter level
 * with the best drop that goes with it, and the record view has a request and an event of its own.
 * Shared work stays in the base classes, which several of the overrides call for their common
 * part.
 */
#include "features/boss/beastIsland.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleMythAnimal {

DESCRIBE(MythAnimalIslandListItem, MythAnimalIslandListView, MythAnimalIslandMainView, MythAnimalIslandInfoView,
         MythAnimalIslandMallView, MythAnimalIslandDropRecordView, MythAnimalIslandMiddleView, MythAnimalIslandPanel)

// ---- floors and their bosses

void MythAnimalIslandListView::OnEnable() {
  // Subscribed before the base part runs, so an update raised during it would already be heard.
  listen(BossEvent::BossEvent_UpdateMythAnimalIslandBossInfoByInstance, &MythAnimalIslandListView::RefreshList);
  FloorBossList::OnEnable();
}

void MythAnimalIslandListView::fill(const Bosses& bosses) {
  // Creates rows of the island's own type. The base part comes second and so meets the new rows,
  // not the old ones.
  cards_->Fill<MythAnimalIslandListItem>(bosses);
  BossListBase::fill(bosses);
}

// Also asks anew for the floor that is shown.
void MythAnimalIslandListView::JumpToBossId(int32_t bossId) {
  SCRIPTED(JumpToBossId, bossId);
  BossListBase::JumpToBossId(bossId);
  // Only a boss in the island's tables has a floor to look up; for an unknown id no floor is
  // chosen here.
  if (kind_.knows(bossId)) chooseFloor(kind_.floor(bossId));
}

// The last one that his level admits. Who earns no more rewards today begins at the first.
int32_t MythAnimalIslandListView::GetWellMatchedFloor() const {
  SCRIPTED(GetWellMatchedFloor);
  const auto player = PlayerAvatar::Player();
  if (player->animal_tired_value == 0) return 1;
  const auto instances = GameData::global_params_helper::GetMythIslandInstanceIdArr();
  // Walks down from the top floor; floor n is entry n - 1. If the lowest levels are 100, 200 and
  // 300, a player of level 250 fails at floor 3 and gets floor 2. A floor without a known level
  // counts as 0 and admits him.
  for (auto floor = int32_t(instances->size()); floor > 1; floor--)
    if (ModuleBoss::lowestLevelOf((*instances)[floor - 1]).value_or(0) <= player->level()) return floor;
  // Floor 1 is not tested: it is the answer for a player below all the other limits, and for an
  // empty list.
  return 1;
}

// ---- what a boss drops

void MythAnimalIslandMainView::OnEnable() {
  // Title, next threshold and best drop can all change with the score, so a new score redraws the
  // content and not just one label.
  keepCurrent<BossMainBase>(this, {"hunt_score"}, &BossMainBase::RefreshContent);
}

void MythAnimalIslandMainView::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  FloorBossMain::RefreshInfo();
  showHunter();
}

// Without a table row for his present hunter level the whole block is hidden, and the return keeps
// the missing row from being read.
void MythAnimalIslandMainView::showHunter() {
  constexpr int32_t kLevel = 34000, kTitleAndScore = 34003;
  using GameData::hunter_level_helper;
  const auto hunter = hunter_level_helper::GetCurrentHunterLevelCfg();
  hunter_.show(bool(hunter));
  if (!hunter) return;
  hunterLevel_->text(ExtensionUtil::ToLanguage(kLevel, hunter->hunter_level_()));
  hunterTitle_->text(ExtensionUtil::ToLanguage(kTitleAndScore, ExtensionUtil::ToLanguage(hunter->hunter_name()),
                                               int32_t(PlayerAvatar::Player()->hunt_score),
                                               hunter_level_helper::GetNextLevelHunterScore(hunter)));
  // Depends on the boss shown as well as on the hunter level, so it is looked up again whenever
  // either is refreshed.
  bestDrop_->SetItemData(GameData::myth_boss_helper::GetMithEquip(_bossId, hunter->hunter_level_()));
}

void MythAnimalIslandMainView::ShowTips() {
  SCRIPTED(ShowTips);
  constexpr int32_t kAboutHunters = 34001;
  showRules(&tips_.node(), ExtensionUtil::ToLanguage(kAboutHunters), TipsDirection::TopRight);
}

// ---- around them

MythAnimalIslandMallView::MythAnimalIslandMallView()
    : HallOf(BossKind::island, {.property = "animal_tired_value",
                                .left = &PlayerAvatar::animal_tired_value,
                                .most = GlobalParamId::myth_animals_num_i,
                                .text = 34007,
                                .item = USED_ITEM_ID}) {}

void MythAnimalIslandDropRecordView::OnEnable() {
  // Takes the place of the base's OnEnable, which would listen for and request the general records
  // instead. The inherited RefreshList handles the answer, and listening comes before asking.
  listen(BossEvent::BossEvent_MythAnimalIslandUpdateDropRec, &BossDropRecordView::RefreshList);
  MissionManager::Instance()->RequestMythAnimalIslandDropRecordInfo();
}

}  // namespace ModuleMythAnimal
