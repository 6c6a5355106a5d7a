/*
 * Turns hits into floating numbers and recycles them. CreateDamageNumber takes an idle number or
 * has HPPanel spawn one, lists it and starts it. FixedUpdate then steps the listed numbers, and
 * those whose startAni has gone false move back to the idle pool. Leaving a map ends all of them
 * at once. The glyphs of the combo counter have a separate pool here.
 */
#include "ui/hud/numbers/DamageManager.h"

#include "combat/movement/inputStates.h"
#include "core/Singleton.h"
#include "engine/Camera.h"
#include "events/SceneEvents.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "ui/hud/numbers/glyphs.h"
#include "ui/hud/numbers/HitsCountView.h"
#include "ui/hud/numbers/HPPanel.h"

using ModuleMainUI::HPPanel;

DESCRIBE(DamageManager)

DamageManager* DamageManager::Instance() { return Singleton<DamageManager>::Instance(); }

DamageManager::DamageManager() = default;
DamageManager::~DamageManager() = default;

void DamageManager::made() {
  TessikWorld::RegisterUpdate<DamageManagerUpdateDelegate>("DamageManager.Update", bind(this, &DamageManager::Update));
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &DamageManager::OnLeaveMap));
  SCRIPTED_MADE();
}

void DamageManager::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  using ModuleMainUI::DamageStyle;
  // A hit that fails one of these tests is dropped, not kept for later. HPPanel must be
  // initialised because GetDamage copies a model that belongs to it.
  if (std::ssize(_damageList) >= maxCount || !GMState::showBlood || !eng::mainCamera() || !HPPanel::isInitialed) return;
  const hud::GlyphLine line = hud::lineOfHit(damage, {HitType2ArtNumberType(type), HitType2ArtWordType(type)});
  const Handle<Number> number = GetDamageGrid();
  // Listed before Show, which may decline to start it; takeBackEnded then finds startAni false and
  // returns it to the pool.
  _damageList.push_back(number);
  number->AddNumberItem(line.text, damage, line.width);
  // A positive change is healing; zero counts as Expand.
  number->Show(position, damage > 0 ? DamageStyle::AddHP : DamageStyle::Expand, type);
}

std::string DamageManager::HitType2ArtNumberType(int32_t type) const {
  SCRIPTED(HitType2ArtNumberType, type);
  return std::string(hud::lookOfHit(type).digitStyle);
}

std::string DamageManager::HitType2ArtWordType(int32_t type) const {
  SCRIPTED(HitType2ArtWordType, type);
  return std::string(hud::lookOfHit(type).word);
}

Found<DamageManager::Number> DamageManager::GetDamageGrid() {
  SCRIPTED(GetDamageGrid);
  Number* idle = DamageGridStackPop();
  return idle ? Found(idle) : HPPanel::GetDamage();
}

Found<DamageManager::Number> DamageManager::DamageGridStackPop() {
  SCRIPTED(DamageGridStackPop);
  return idle_.pop();
}

void DamageManager::DamageGridStackPush(Number* grid) {
  SCRIPTED(DamageGridStackPush, grid);
  idle_.give(grid);
}

void DamageManager::FixedUpdate() {
  SCRIPTED(FixedUpdate);
  // A number that ends during the steps below stays listed, and counts towards maxCount, until the
  // next collection.
  takeBackEnded();
  // OnStep may end a number, but that only clears its flag, so the list keeps its length during
  // the loop.
  for (size_t i = 0; i < _damageList.size(); i++) _damageList[i]->OnStep();
}

void DamageManager::takeBackEnded() {
  for (size_t i = 0; i < _damageList.size();) {
    const Handle<Number> number = _damageList[i];
    if (number && number->startAni) {
      i++;
      continue;
    }
    // The index stays, since erasing moves the next number into this place.
    _damageList.erase(_damageList.begin() + i);
    // An empty handle leaves the list without entering the pool.
    if (number) DamageGridStackPush(number.get());
  }
}

void DamageManager::RemoveDamageGrid(Number* grid) {
  SCRIPTED(RemoveDamageGrid, grid);
  grid->Hide();
}

void DamageManager::ClearAllDamage() {
  SCRIPTED(ClearAllDamage);
  for (const Handle<Number>& number : std::vector(_damageList))
    if (number) number->RemoveDamage();
  // RemoveDamage only marks the numbers as ended; this empties them from the list without waiting
  // for the next fixed step.
  takeBackEnded();
}

void DamageManager::OnLeaveMap(int32_t mapId) {
  SCRIPTED(OnLeaveMap, mapId);
  ClearAllDamage();
}

void DamageManager::ClearPools() {
  SCRIPTED(ClearPools);
  idle_ = {};
  // The member is emptied before the nodes are destroyed, so takeGlyph cannot hand out one of
  // them.
  for (const auto& glyph : std::exchange(_poolStack, {}))
    if (glyph) eng::destroy(&glyph->node());
}

void DamageManager::RemoveItemFormList(const Glyphs& items) {
  SCRIPTED(RemoveItemFormList, items);
  // Walks a copy, so the loop holds even if hiding a glyph changes the list.
  for (const auto& glyph : std::vector(items->items)) {
    glyph->Hide();
    _poolStack.push_back(glyph.get());
  }
}

Handle<ModuleMainUI::DamageItem> DamageManager::takeGlyph() {
  SCRIPTED(takeGlyph);
  if (_poolStack.empty()) return nullptr;
  // Taken from the front while returns go to the back, so the glyph idle longest is used first.
  const auto oldest = _poolStack.front();
  _poolStack.erase(_poolStack.begin());
  return oldest;
}

void DamageManager::Update() { SCRIPTED(Update); }

void DamageManager::Hits() { SCRIPTED(Hits); }

void DamageManager::CreateHitsNumber(ModuleMainUI::HitsCountView* view) { SCRIPTED(CreateHitsNumber, view); }
