/*
 * Lends bars to creatures and takes them back. In each frame in which the panel is ready, Update
 * first takes the bars of creatures that are gone, at intervals goes through the list of ids to
 * give out or take back bars, and then moves the lent ones. A bar is either in lent_, under its
 * creature's id, or free in the pool of its kind. RemoveCreatureInfo moves it from the one to the
 * other, and the Create methods fetch it back or make a new one.
 */
#include "ui/hud/bars/CreatureInfoManager.h"

#include "combat/movement/inputStates.h"
#include "common/nodes/TessikGameObjectHelper.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "ui/hud/bars/HeroHp.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBattle {

DESCRIBE(CreatureHpList)

void CreatureHpList::OnCreate() {
  for (eng::Node* model : {&*hero_, &*monster_, &*blueMonster_}) {
    model->active(false);
    model->localPos(HIDE_POSITION);
  }
  // Set before IS_OK, because the Add methods reach the templates through it and Update starts to
  // lend as soon as IS_OK is true.
  instance = this;
  IS_OK = true;
}

template<class Kind> static Kind* copyBar(eng::Node* model) {
  const auto bar = TessikGameObjectHelper::AddByTemplate<Kind>(model);
  bar->Visible(true);
  // A new bar starts parked and stays there until an UpdateContent finds its creature on the
  // screen.
  bar->node().localPos(CreatureHpList::HIDE_POSITION);
  return bar;
}

Found<CreatureHpItem> CreatureHpList::AddHeroItem() {
  SCRIPTED_STATIC(CreatureHpList, AddHeroItem);
  return copyBar<HeroHp>(&*instance->hero_);
}

Found<CreatureHpItem> CreatureHpList::AddMonsterItem() {
  SCRIPTED_STATIC(CreatureHpList, AddMonsterItem);
  return copyBar<MonsterHp>(&*instance->monster_);
}

Found<CreatureHpItem> CreatureHpList::AddMonsterBlueItem() {
  SCRIPTED_STATIC(CreatureHpList, AddMonsterBlueItem);
  return copyBar<MonsterBlueHp>(&*instance->blueMonster_);
}

}  // namespace ModuleBattle

using ModuleBattle::CreatureHpList;

DESCRIBE(CreatureInfoManager)

void CreatureInfoManager::made() {
  TessikWorld::RegisterUpdate<CreatureInfoManagerUpdateDelegate>("CreatureInfoManager.Update",
                                                                 bind(this, &CreatureInfoManager::Update));
  SCRIPTED_MADE();
}

void CreatureInfoManager::Update() {
  SCRIPTED(Update);
  // Until the panel is there the list of gone creatures is left untouched, so its entries are
  // still handled later.
  if (!CreatureHpList::IS_OK) return;
  const auto gone = CreatureDataManager::Instance()->GetOutofEntityIdList();
  // Done before bars are given out, so a bar that comes free here can be lent again in the same
  // frame.
  for (size_t i = 0; i < gone->size(); i++) RemoveCreatureInfo((*gone)[i], true);
  CreatureDataManager::Instance()->ClearOutofEntityIdList();
  // After a pass the counter is 5; the next five frames count it down to 0, and the sixth finds it
  // below 1 and makes the next pass.
  if (framesToPass_-- < 1) {
    framesToPass_ = 5;
    if (!IsUpdate) return;
    UpdateCreatureInfos2();
  }
  UpdateCreatureContent();
}

bool CreatureInfoManager::Has(uint32_t entityId) const {
  SCRIPTED(Has, entityId);
  return lent_.has(entityId);
}

// ---- Who has a bar

void CreatureInfoManager::UpdateCreatureInfos2() {
  SCRIPTED(UpdateCreatureInfos2);
  if (!PlayerAvatar::Player()) return;
  const auto ids = CreatureDataManager::Instance()->GetEntityIDList();
  for (size_t i = 0; i < ids->size(); i++) {
    const uint32_t id = (*ids)[i];
    const Ref<Entity> entity = TessikWorld::GetEntity(id);
    if (entity) CreateCreatureInfo(id, entity.get());
    // A bar is taken back when the entity no longer exists or its time on the list has expired.
    if (!entity || CreatureDataManager::Instance()->hasExpired(id)) RemoveCreatureInfo(id, true);
  }
}

void CreatureInfoManager::UpdateCreatureInfos() {
  SCRIPTED(UpdateCreatureInfos);
  if (!PlayerAvatar::Player()) return;
  const auto ids = CreatureDataManager::Instance()->GetEntityIDList();
  for (size_t i = 0; i < ids->size(); i++) {
    const Ref<EntityCreature> creature = EntityCreature::find((*ids)[i]);
    const Vec3 way = creature ? creature->GetPosition() - PlayerAvatar::Player()->GetPosition() : Vec3();
    // Measured on the ground, without the height. A creature 9 and 12 away along x and z is at
    // exactly 15 and, with the limit at 15, already loses its bar, however high it stands.
    if (creature && Vec2(way.x, way.z).length() < SHOW_INFO_DISTANCE)
      CreateCreatureInfo((*ids)[i], creature.get());
    else
      RemoveCreatureInfo((*ids)[i], true);
  }
}

void CreatureInfoManager::CreateCreatureInfo(uint32_t entityId, Entity* entity) {
  SCRIPTED(CreateCreatureInfo, entityId, entity);
  // A creature that already has a bar keeps it, so the passes can call this again and again for
  // the same id.
  if (!GMState::showName || lent_.has(entityId)) return;
  const Bar bar = CreateCreatureInfoItem(entityId, entity);
  if (!bar) return;
  // Entered before Show, so Has already answers true while the bar fills itself.
  lent_.set(entityId, bar);
  bar->Show(entityId);
}

CreatureInfoManager::Bar CreatureInfoManager::CreateCreatureInfoItem(uint32_t entityId, Entity* entity) {
  SCRIPTED(CreateCreatureInfoItem, entityId, entity);
  const auto* monster = cast<EntityMonsterBase>(entity);
  Bar bar;
  // Whatever is not a monster gets a hero's bar. A monster whose hpShow is neither Always nor
  // WhenHit leaves bar null, and CreateCreatureInfo then enters nothing.
  if (!monster)
    bar = CreateHeroItem(entityId);
  else if (monster->hpShow() == HpShow::Always)
    bar = CreateMonsterBlueItem(entityId);
  else if (monster->hpShow() == HpShow::WhenHit)
    bar = CreateMonsterItem(entityId);
  if (bar) bar->ChangeName(entityId);
  return bar;
}

// Those that have ended with their panel are passed over.
static Ref<CreatureHud> popFreeBar(std::vector<Ref<CreatureHud>>& pool) {
  while (!pool.empty()) {
    const Ref<CreatureHud> last = pool.back();
    // Each holder looked at leaves the pool, so one whose bar has ended is dropped for good.
    pool.pop_back();
    if (last->hpHud) return last;
  }
  return nullptr;
}

template<class Kind> static Ref<CreatureHud> takeBar(std::vector<Ref<CreatureHud>>& pool) {
  // A new bar is made only when no usable one is free. The pool is not checked for the kind, so
  // each pool must hold holders of its own kind only.
  if (const Ref<CreatureHud> free = popFreeBar(pool)) return free;
  return make<Kind>();
}

CreatureInfoManager::Bar CreatureInfoManager::CreateHeroItem(uint32_t entityId) {
  SCRIPTED(CreateHeroItem, entityId);
  return takeBar<HeroHud>(heroBars_);
}

CreatureInfoManager::Bar CreatureInfoManager::CreateMonsterItem(uint32_t entityId) {
  SCRIPTED(CreateMonsterItem, entityId);
  return takeBar<MonsterHud>(monsterBars_);
}

CreatureInfoManager::Bar CreatureInfoManager::CreateMonsterBlueItem(uint32_t entityId) {
  SCRIPTED(CreateMonsterBlueItem, entityId);
  return takeBar<MonsterBlueHud>(blueBars_);
}

void CreatureInfoManager::RemoveCreatureInfo(uint32_t entityId, bool needDeleteTime) {
  SCRIPTED(RemoveCreatureInfo, entityId, needDeleteTime);
  // Fetched before the entry is removed; this reference keeps the holder alive on its way to the
  // pool. An id without a bar ends the method here, and DeleteTime is not called either.
  const Bar bar = lent_.get(entityId);
  if (!lent_.remove(entityId)) return;
  bar->Hide();
  // The holder goes back by its own class and not by the entity, which may no longer exist.
  if (cast<HeroHud>(bar.get()))
    heroBars_.push_back(bar);
  else if (cast<MonsterBlueHud>(bar.get()))
    blueBars_.push_back(bar);
  else
    monsterBars_.push_back(bar);
  if (needDeleteTime) CreatureDataManager::Instance()->DeleteTime(entityId, false);
}

void CreatureInfoManager::RemoveAllCreatureInfoItem() {
  SCRIPTED(RemoveAllCreatureInfoItem);
  // lent_ is emptied before the loop, so a removal that is called from within Hide finds no entry
  // and cannot disturb the walk. These bars are destroyed instead of going to the pools; the bars
  // that are already free stay there.
  for (auto& entry : std::exchange(lent_, {})) {
    entry.value->Hide();
    entry.value->Destroy();
  }
  CreatureDataManager::Instance()->ClearEntityIdList();
}

void CreatureInfoManager::LeaveMap() {
  SCRIPTED(LeaveMap);
  RemoveAllCreatureInfoItem();
}

void CreatureInfoManager::DestoryOneHeroItem() {
  SCRIPTED(DestoryOneHeroItem);
  // Takes a free bar only, never one that is lent; with none free nothing happens.
  if (const Bar free = popFreeBar(heroBars_)) free->Destroy();
}

void CreatureInfoManager::DestoryOneMonsterItem() {
  SCRIPTED(DestoryOneMonsterItem);
  if (const Bar free = popFreeBar(monsterBars_)) free->Destroy();
}

// ---- Moving them

void CreatureInfoManager::UpdateCreatureContent() {
  SCRIPTED(UpdateCreatureContent);
  if (Optimized) return UpdateCreatureContent_Haste();
  moveBars(1);
}

void CreatureInfoManager::UpdateCreatureContent_Haste() {
  SCRIPTED(UpdateCreatureContent_Haste);
  moveBars(2);
}

void CreatureInfoManager::moveBars(int32_t oneIn) {
  const Handle<eng::Node> camera = CameraManager::Instance()->CameraTransform();
  if (!camera || !eng::mainCamera()) return;
  const Vec3 eye = camera->pos();
  moving_.clear();
  for (auto& entry : lent_) moving_.push_back(entry.value);
  // With oneIn at 2 and five bars, even frames move bars 0, 2 and 4 and odd frames 1 and 3. With
  // oneIn at 1 the start is 0 and all of them move.
  for (size_t i = eng::frame() % oneIn; i < moving_.size(); i += oneIn) moving_[i]->UpdateContent(eye);
}
