#include "ui/hud/bars/CreatureInfoManager.h"

#include "common/inputStates.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "render/TessikGameObjectHelper.h"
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
  instance = this;
  IS_OK = true;
}

template<class Kind> static Kind* copyBar(eng::Node* model) {
  Kind* bar = TessikGameObjectHelper::AddByTemplate<Kind>(model);
  bar->Visible(true);
  bar->node().localPos(CreatureHpList::HIDE_POSITION);
  return bar;
}

CreatureHpItem* CreatureHpList::AddHeroItem() {
  SCRIPTED_STATIC(CreatureHpList, AddHeroItem);
  return copyBar<HeroHp>(&*instance->hero_);
}

CreatureHpItem* CreatureHpList::AddMonsterItem() {
  SCRIPTED_STATIC(CreatureHpList, AddMonsterItem);
  return copyBar<MonsterHp>(&*instance->monster_);
}

CreatureHpItem* CreatureHpList::AddMonsterBlueItem() {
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
  if (!CreatureHpList::IS_OK) return;
  const auto gone = CreatureDataManager::Instance()->GetOutofEntityIdList();
  for (size_t i = 0; i < gone->size(); i++) RemoveCreatureInfo((*gone)[i], true);
  CreatureDataManager::Instance()->ClearOutofEntityIdList();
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
    if (creature && Vec2(way.x, way.z).length() < SHOW_INFO_DISTANCE)
      CreateCreatureInfo((*ids)[i], creature.get());
    else
      RemoveCreatureInfo((*ids)[i], true);
  }
}

void CreatureInfoManager::CreateCreatureInfo(uint32_t entityId, Entity* entity) {
  SCRIPTED(CreateCreatureInfo, entityId, entity);
  if (!GMState::showName || lent_.has(entityId)) return;
  const Bar bar = CreateCreatureInfoItem(entityId, entity);
  if (!bar) return;
  lent_.set(entityId, bar);
  bar->Show(entityId);
}

CreatureInfoManager::Bar CreatureInfoManager::CreateCreatureInfoItem(uint32_t entityId, Entity* entity) {
  SCRIPTED(CreateCreatureInfoItem, entityId, entity);
  const auto* monster = cast<EntityMonsterBase>(entity);
  if (!monster) return CreateHeroItem(entityId);
  if (monster->hpShow() == HpShow::Always) return CreateMonsterBlueItem(entityId);
  return monster->hpShow() == HpShow::WhenHit ? CreateMonsterItem(entityId) : nullptr;
}

CreatureInfoManager::Bar CreatureInfoManager::CreateHeroItem(uint32_t entityId) {
  SCRIPTED(CreateHeroItem, entityId);
  return heroBars_.take(&CreatureHpList::AddHeroItem);
}

CreatureInfoManager::Bar CreatureInfoManager::CreateMonsterItem(uint32_t entityId) {
  SCRIPTED(CreateMonsterItem, entityId);
  const Bar bar = monsterBars_.take(&CreatureHpList::AddMonsterItem);
  bar->node().name = fmt("MonsterHp_{0}", entityId);
  return bar;
}

CreatureInfoManager::Bar CreatureInfoManager::CreateMonsterBlueItem(uint32_t entityId) {
  SCRIPTED(CreateMonsterBlueItem, entityId);
  const Bar bar = blueBars_.take(&CreatureHpList::AddMonsterBlueItem);
  bar->node().name = fmt("MonsterBlueHp_{0}", entityId);
  return bar;
}

void CreatureInfoManager::RemoveCreatureInfo(uint32_t entityId, bool needDeleteTime) {
  SCRIPTED(RemoveCreatureInfo, entityId, needDeleteTime);
  using namespace ModuleBattle;
  const Bar bar = lent_.get(entityId);
  if (!lent_.remove(entityId)) return;
  if (bar) {
    bar->Hide();
    auto& pool = cast<HeroHp>(bar.get()) ? heroBars_ : cast<MonsterBlueHp>(bar.get()) ? blueBars_ : monsterBars_;
    pool.give(bar);
  }
  if (needDeleteTime) CreatureDataManager::Instance()->DeleteTime(entityId, false);
}

void CreatureInfoManager::RemoveAllCreatureInfoItem() {
  SCRIPTED(RemoveAllCreatureInfoItem);
  for (auto& entry : std::exchange(lent_, {})) {
    if (!entry.value) continue;
    entry.value->Hide();
    eng::destroy(&entry.value->node());
  }
  CreatureDataManager::Instance()->ClearEntityIdList();
}

void CreatureInfoManager::LeaveMap() {
  SCRIPTED(LeaveMap);
  RemoveAllCreatureInfoItem();
}

void CreatureInfoManager::DestoryOneHeroItem() {
  SCRIPTED(DestoryOneHeroItem);
  heroBars_.destroyOne();
}

void CreatureInfoManager::DestoryOneMonsterItem() {
  SCRIPTED(DestoryOneMonsterItem);
  monsterBars_.destroyOne();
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
  for (size_t i = eng::frame() % oneIn; i < moving_.size(); i += oneIn)
    if (moving_[i]) moving_[i]->UpdateContent(eye);
}
