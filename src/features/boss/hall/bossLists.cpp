/*
 * Carries a choice of floor through to a chosen boss. Enabling a list with floors picks one,
 * OnSelectedFloorChanged requests its bosses, and RefreshList takes the answer if that floor is
 * still selected. The fill methods then build the cards, after which chooseOne settles on a boss
 * and announce tells the listeners. Places in _bossList and in the cards must agree throughout,
 * since an index from one is used in the other. The personal list has no floors and enters this
 * path at its own RefreshList.
 */
#include "features/boss/hall/bossLists.h"

#include "events/BossEvent.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBoss {

DESCRIBE(BossListBase, FloorBossList, BossListView, BossFamilyListView, GhostdomBossListView, AncientBossListView,
         PersionalBossListView)
OPEN_EVENT(BossListBase, selectedChanged);

using GameData::global_params_helper;
using GameData::instance_helper;

// The row is looked up first, and a missing or empty list of limits also counts as none.
std::optional<int32_t> lowestLevelOf(int32_t instanceId) {
  const auto levels =
      instance_helper::GetInstanceCfg(instanceId) ? instance_helper::GetLevelLimit(instanceId) : nullptr;
  return levels && levels->size() > 0 ? std::optional((*levels)[0]) : std::nullopt;
}

// ---- any list

void BossListBase::OnCreate() {
  scrollSideways(*scroll_);
  cards_->canClickSameItem = true;  // it leads from the info page back to the drops
}

// A choice does not outlast a visit, but a pending _selectedBossId does, so a jump asked for
// before the page opens is still honoured.
void BossListBase::OnEnable() {
  chosen_ = 0;
  if (character_.hasChanged()) forget();
}

// Entries must not be null here; the ancient list adds its null entry after sorting.
BossListBase::Bosses BossListBase::sorted(Bosses bosses) {
  sortStable(bosses, [](const auto& a, const auto& b) { return a->boss_id < b->boss_id; });
  return bosses;
}

void BossListBase::fill(const Bosses& bosses) {
  _bossList = bosses;
  chooseOne();
}

// He whom the player has chosen or was to jump to, else the one that suits him. A page may have asked twice: the later
// answer keeps him.
void BossListBase::chooseOne() {
  // The jump is used up but lives on in chosen_. After a jump to boss 205 the first answer moves
  // 205 there, and a second answer finds it again.
  if (_selectedBossId != 0) chosen_ = std::exchange(_selectedBossId, 0);
  // With an empty answer chosen_ is kept, so the next one can still find him.
  if (_bossList.empty()) return;
  // A null entry, the guard of an ancient floor, counts as id 0. That is why chosen_ is tested
  // against 0 below: "nobody chosen" would otherwise match the guard.
  const auto wanted =
      std::ranges::find(_bossList, uint32_t(chosen_), [](const auto& boss) { return boss ? boss->boss_id : 0; });
  if (chosen_ != 0 && wanted != _bossList.end()) return choose(int32_t(wanted - _bossList.begin()));
  // What is picked from here on is not the player's choice, so the next answer is free to pick
  // another.
  chosen_ = 0;
  SelectWellMatchedBoss();
}

void BossListBase::SelectWellMatchedBoss() {
  SCRIPTED(SelectWellMatchedBoss);
  if (!_bossList.empty()) choose(GetWellMatchedBossIndex());
}

// The first boss that is there, or place 0 when all are dead. It dereferences each entry it looks
// at, so a list with a null entry has to override it.
int32_t BossListBase::GetWellMatchedBossIndex() const {
  SCRIPTED(GetWellMatchedBossIndex);
  const auto ready = std::ranges::find_if(_bossList, [](const auto& boss) { return secondsUntilBack(*boss) == 0; });
  return ready == _bossList.end() ? 0 : int32_t(ready - _bossList.begin());
}

// The cards must be filled before this. Announcing comes last, so listeners find the card already
// selected and in view.
void BossListBase::choose(int32_t place) {
  cards_->SelectedIndex(place);
  JumpToSelectIndex(place);
  announce(place);
}

void BossListBase::JumpToSelectIndex(int32_t place) {
  SCRIPTED(JumpToSelectIndex, place);
  scroll_->JumpToSelectedIndex(place);
}

// A tap overrules a jump that still waits for its answer. For a null entry chosen_ becomes 0, and
// the next answer falls back to GetWellMatchedBossIndex.
void BossListBase::OnSelectedBossChanged(KList* list, KListItemBase* card) {
  SCRIPTED(OnSelectedBossChanged, list, card);
  const auto boss = _bossList.at(card->Index);
  chosen_ = boss ? int32_t(boss->boss_id) : 0;
  _selectedBossId = 0;
  announce(card->Index);
}

// Leaves _selectedBossId alone: a jump sets it before changing the floor, and the answer for the
// new floor needs it.
void BossListBase::forgetBosses() {
  _bossList.clear();
  cards_->RemoveAll();
  emptied.Invoke();
}

void BossListBase::SelectFirstBoss() {
  SCRIPTED(SelectFirstBoss);
  if (!_bossList.empty()) choose(0);
}

void BossListBase::JumpToBossId(int32_t bossId) {
  SCRIPTED(JumpToBossId, bossId);
  if (kind_.knows(bossId)) _selectedBossId = bossId;
}

// ---- with floors

void FloorBossList::OnCreate() {
  BossListBase::OnCreate();
  oldFloors_.show(false);
  scrollSideways(*floorScroll_);
  floors_->canClickSameItem = true;
}

// The buttons have to exist before a floor is chosen, since chooseFloor does nothing on an empty
// row. Choosing sends the request, so subclasses register their listeners before they call this.
void FloorBossList::OnEnable() {
  BossListBase::OnEnable();
  keepCurrent(this, {"level"}, &FloorBossList::showNewFloors);
  showFloors();
  chooseFloor(firstFloor());
}

// A new level matters only if it changes the number of floors. The buttons are then built anew, so
// the selection is set again: floor 3 is place 2.
void FloorBossList::showNewFloors() {
  if (kind_.reachableFloors() == floors_->Count()) return;
  showFloors();
  floors_->SelectedIndex(_lastFloor - 1);
}

// With -1 the next floor is picked to suit the new character, and with 0 any other instance counts
// as a change that drops the old cards.
void FloorBossList::forget() {
  BossListBase::forget();
  _lastFloor = -1;
  instance_ = 0;
}

void FloorBossList::showFloors() {
  std::vector<Ref<FloorNumberData>> floors;
  for (int32_t i = 0; i < kind_.reachableFloors(); i++)
    floors.push_back(make<FloorNumberData>(i, kind_.nameOfFirstFloor));
  floors_->Fill<BossFloorNumberListItem>(floors);
}

// One that he can't reach leads to the last that he can.
void FloorBossList::chooseFloor(int32_t floor) {
  // std::clamp requires that the lower bound not exceed the upper, which clamp(floor, 1, 0) would
  // break.
  if (floors_->Count() == 0) return;
  // With five buttons, floor 7 gives place 4 and floor 0 gives place 0.
  const int32_t place = std::clamp(floor, 1, floors_->Count()) - 1;
  floors_->SelectedIndex(place);
  OnSelectedFloorChanged(floors_.get(), floors_->Item(place));
}

void FloorBossList::OnSelectedFloorChanged(KList* list, KListItemBase* button) {
  SCRIPTED(OnSelectedFloorChanged, list, button);
  _lastFloor = button->Index + 1;
  const int32_t instance = kind_.instanceOfFloor(_lastFloor);
  // Choosing the same floor again keeps its cards in sight while fresh data is requested; another
  // floor's cards are dropped at once.
  if (std::exchange(instance_, instance) != instance) forgetBosses();
  MissionManager::Instance()->RequestBossInfo(instance);
}

void FloorBossList::JumpToBossId(int32_t bossId) {
  SCRIPTED(JumpToBossId, bossId);
  BossListBase::JumpToBossId(bossId);
  // The base has not taken an id that its kind doesn't know, and then the floor stays too.
  if (_selectedBossId != bossId || bossId == 0) return;
  // On the current floor nothing is requested here; the id waits for the next answer.
  if (const int32_t floor = kind_.floor(bossId); floor != _lastFloor) chooseFloor(floor);
}

void FloorBossList::RefreshList(const Answer& answer) {
  SCRIPTED(RefreshList, answer);
  const int32_t floor = kind_.floorOfInstance(int32_t(answer->mission_id));
  if (floor < 1) return;
  scrollToFloor(floor - 1);
  // Drops a late answer: if floor 2 was chosen and then floor 3, the answer for 2 meets a selected
  // index of 2, that is floor 3, and is not shown.
  if (floor == floors_->SelectedIndex() + 1) takeAnswer(*answer);
}

// Place 1 of five floors gives 1 / 4 = 0.25, or 0.75 in the mirrored layout. With a single floor
// the position is 0, which avoids dividing by zero.
void FloorBossList::scrollToFloor(int32_t place) {
  const int32_t last = kind_.highestFloor() - 1;
  const float position = last > 0 ? float(place) / float(last) : 0;
  const bool isMirrored = SystemConfig::isArabicLayout();
  floorScroll_->JumpToSelectedIndex(place);
  floorScroll_->ScrollRect()->horizontalPosition(isMirrored ? 1 - position : position);
}

int32_t FloorBossList::GetWellMatchedFloor() const {
  SCRIPTED(GetWellMatchedFloor);
  return _lastFloor != -1 ? _lastFloor : floorByLevel(false);
}

// At level 120, floors 1 to 4 with lowest levels 80, 100, 100 and 150 give floor 2, or floor 3
// with lastOfEquals. If none qualifies, the first floor in the map's order is the result, and 1 if
// the map is empty.
int32_t FloorBossList::floorByLevel(bool lastOfEquals) const {
  const int32_t level = PlayerAvatar::Player()->level();
  std::optional<int32_t> floor;
  int32_t best = 0;
  const auto floors = kind_.floorsByInstance();
  for (const auto& [instance, itsFloor] : *floors) {
    if (!floor) floor = itsFloor;
    const auto lowest = lowestLevelOf(instance);
    if (!lowest || *lowest > level || !(*lowest > best || (lastOfEquals && *lowest == best))) continue;
    floor = itsFloor;
    best = *lowest;
  }
  return floor.value_or(1);
}

// ---- world bosses

void BossListView::OnEnable() {
  BossListBase::OnEnable();  // first, for it forgets the floor of another character
  // Has to precede FloorBossList::OnEnable, whose choice of a first floor reads _lastFloor.
  _lastFloor = ofPlayer<BossDataManager>()->lastFloor;
  listen(BossEvent::BossEvent_UpdateWorldBossInfoByInstance, &BossListView::RefreshList);
  listen(BossEvent::BossEvent_UpdateSeasonBossInfoByInstance, &BossListView::RefreshList);
  FloorBossList::OnEnable();
}

void BossListView::OnDisable() {
  FloorBossList::OnDisable();
  // Without a data manager for the player the floor is simply not stored.
  if (const auto bosses = ofPlayer<BossDataManager>()) bosses->lastFloor = _lastFloor;
}

void BossListView::fill(const Bosses& bosses) {
  // The cards come first, for the base selects one of them.
  cards_->Fill<BossListItem>(bosses);
  BossListBase::fill(bosses);
}

int32_t BossListView::firstFloor() const {
  return global_params_helper::CanSelectOtherWorldBossFloor() ? GetWellMatchedFloor() : 1;
}

// Counted from 0, so the tip sits on the second button, floor 2, although names nearby speak of
// the first floor.
static constexpr int32_t kPlaceOfTip = 1;

void BossListView::showFloors() {
  const bool hasTip = ofPlayer<BossDataManager>()->CheckShowWorldBossNotice();
  std::vector<Ref<FloorNumData>> floors;
  for (int32_t i = 0; i < kind_.reachableFloors(); i++)
    floors.push_back(make<FloorNumData>(i, kind_.nameOfFirstFloor, hasTip && i == kPlaceOfTip));
  floors_->Fill<BossFloorNumListItem>(floors);
}

void BossListView::OnSelectedFloorChanged(KList* list, KListItemBase* button) {
  SCRIPTED(OnSelectedFloorChanged, list, button);
  // Also reached when chooseFloor picks this floor by itself, so opening the list on it clears the
  // tip as a tap does.
  if (button->Index == kPlaceOfTip && ofPlayer<BossDataManager>()->CheckShowWorldBossNotice()) ClearFirstFloorTip();
  FloorBossList::OnSelectedFloorChanged(list, button);
}

// The dismissal is written before CheckNotice is called. The buttons are changed in place, while
// their data keeps the flag until showFloors builds it anew.
void BossListView::ClearFirstFloorTip() {
  SCRIPTED(ClearFirstFloorTip);
  const auto dismissed = make<FirstFloorTipCache>();
  dismissed->haveShowed = 1;
  LocalCache::Write(LocalName::WorldBossFirstFloorTip, dismissed, 0);
  for (auto* button : floors_->Items<BossFloorNumListItem>()) button->hideTip();
  GameData::Function::CheckNotice(FunctionIdEnum::WorldBoss);
}

// The card before it stays in sight for a quarter.
void BossListView::JumpToSelectIndex(int32_t place) {
  SCRIPTED(JumpToSelectIndex, place);
  FloorBossList::JumpToSelectIndex(place);
  eng::Rectangle& row = cards_.node().makeRect();
  // With cards 200 wide, a row at -400 moves to -350.
  row.at({row.at().x + cards_->ItemSize().x / 4, 0});
}

// ---- bosses of the home

void BossFamilyListView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateBossInfoByInstance, &BossFamilyListView::RefreshList);
  FloorBossList::OnEnable();
}

void BossFamilyListView::fill(const Bosses& bosses) {
  cards_->Fill<BossFamilyListItem>(bosses);
  BossListBase::fill(bosses);
}

int32_t BossFamilyListView::firstFloor() const {
  if (!global_params_helper::CanSelectOtherWorldBossFloor()) return 1;
  // The VIP level may allow a floor beyond those he can reach: of 6 allowed and 4 reachable, 4 is
  // taken.
  return std::min(kind_.reachableFloors(), GetWellMatchedFloor());
}

int32_t BossFamilyListView::GetWellMatchedFloor() const {
  SCRIPTED(GetWellMatchedFloor);
  if (_lastFloor != -1) return _lastFloor;
  const int32_t vipLevel = PlayerAvatar::Player()->vip_right_level();
  std::vector<int32_t> instances;
  const auto floors = kind_.floorsByInstance();
  for (const auto& [instance, floor] : floors->entries) instances.push_back(instance);
  // The last instance that passes wins, so the order decides: if 10 and 11 are free and 12 costs
  // an item, the result is the floor of 11.
  std::ranges::sort(instances);
  std::optional<int32_t> chosen;
  for (const int32_t instance : instances) {
    bool mayEnter = false;
    // Declared inside the loop, so no result of one instance carries over to the next.
    int32_t barredLevel = 0, item = 0;
    int64_t count = 0;
    // The lowest instance is the fallback when none can be entered for free, even if it has no
    // row.
    if (!chosen) chosen = instance;
    if (!instance_helper::GetInstanceCfg(instance)) continue;
    instance_helper::CheckVipLimit(instance, vipLevel, mayEnter, barredLevel, item, count);
    if (mayEnter && count == 0) chosen = instance;
  }
  return chosen ? kind_.floorOfInstance(*chosen) : 1;
}

// ---- of the ghosts' domain

void GhostdomBossListView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateGhostdomBossInfoByInstance, &GhostdomBossListView::RefreshList);
  FloorBossList::OnEnable();
}

void GhostdomBossListView::fill(const Bosses& bosses) {
  cards_->Fill<GhostdomBossListItem>(bosses);
  BossListBase::fill(bosses);
}

// ---- ancient ones

void AncientBossListView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateAncientBossInfoByInstance, &AncientBossListView::RefreshList);
  FloorBossList::OnEnable();
}

void AncientBossListView::forget() {
  FloorBossList::forget();
  selected_ = nullptr;
}

int32_t AncientBossListView::GetWellMatchedFloor() const {
  SCRIPTED(GetWellMatchedFloor);
  return _lastFloor != -1 ? _lastFloor : floorByLevel(true);
}

// bossInfo stays null in the guard's entry, so isLawEnforce has to be tested before it is read.
static Ref<AncientBossItemWrapper> guardOf(const PbAllBossInfosResp& answer) {
  const auto guard = make<AncientBossItemWrapper>();
  guard->isLawEnforce = true;
  guard->law_data = make<LawDataWrapper>();
  guard->law_data->instId = int32_t(answer.mission_id);
  guard->law_data->law_infos = make<LawDataWrapper::Levels>(answer.law_infos);
  return guard;
}

// The guard is at place 0. The base method would dereference his null entry in _bossList.
int32_t AncientBossListView::GetWellMatchedBossIndex() const {
  SCRIPTED(GetWellMatchedBossIndex);
  return 0;
}

// entries_ and bosses grow in step, so one place fits both: bosses 31 and 30 give guard, 30, 31 in
// the one and null, 30, 31 in the other.
void AncientBossListView::takeAnswer(const PbAllBossInfosResp& answer) {
  entries_ = {guardOf(answer)};
  Bosses bosses{nullptr};  // the guard
  for (const auto& boss : sorted(answer.all_boss)) {
    entries_.push_back(make<AncientBossItemWrapper>());
    entries_.back()->bossInfo = boss;
    bosses.push_back(boss);
  }
  cards_->Fill<AncientBossListItem>(entries_);
  fill(bosses);
}

// The guard is announced as id 0, since he has no boss record. selected_ is set first, so that
// listeners can already read it through selected().
void AncientBossListView::announce(int32_t place) {
  selected_ = entries_.at(place);
  selectedChanged.Invoke(selected_->isLawEnforce ? 0 : int32_t(selected_->bossInfo->boss_id));
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectAncientBoss, Ref<Object>(selected_));
}

// ---- personal ones

void PersionalBossListView::OnEnable() {
  BossListBase::OnEnable();
  listen(BossEvent::BossEvent_UpdatedPersonalBossInfo, &PersionalBossListView::RefreshList);
  keepCurrent(this, {"level"}, &PersionalBossListView::onNewLevel);
}

// Only redraws the cards; which bosses are listed changes with the next answer.
void PersionalBossListView::onNewLevel() {
  for (auto* card : cards_->Items<PersionalBossListItem>()) card->RefreshInfo();
}

void PersionalBossListView::RefreshList(const Ref<PbMapTypeBossResp>& answer) {
  SCRIPTED(RefreshList, answer);
  const auto bosses = make<List<Ref<PbBossInfo>>>(sorted(answer->all_boss));
  // Ids without a row are removed before the helper picks which bosses to show.
  std::erase_if(bosses->items, [this](const auto& boss) { return !kind_.knows(int32_t(boss->boss_id)); });
  fill(GameData::personal_boss_helper::GetShowBossList(bosses)->items);
}

void PersionalBossListView::fill(const Bosses& bosses) {
  cards_->Fill<PersionalBossListItem>(bosses);
  BossListBase::fill(bosses);
}

// The boss with the highest lowest level that the player has reached, the first among equals: at
// level 90, limits of 60, 80, 80 and 100 give place 1. If none qualifies, it is place 0.
int32_t PersionalBossListView::GetWellMatchedBossIndex() const {
  SCRIPTED(GetWellMatchedBossIndex);
  const int32_t level = PlayerAvatar::Player()->level();
  int32_t place = 0, best = 0;
  for (size_t i = 0; i < _bossList.size(); i++) {
    const auto id = int32_t(_bossList[i]->boss_id);
    const auto lowest = kind_.knows(id) ? lowestLevelOf(kind_.instance(id)) : std::nullopt;
    if (!lowest || *lowest > level || *lowest <= best) continue;
    place = int32_t(i);
    best = *lowest;
  }
  return place;
}

}  // namespace ModuleBoss
