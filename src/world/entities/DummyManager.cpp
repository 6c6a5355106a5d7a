/*
 * Swaps dummies between live entities and parked DummyData records, depending on whether their
 * place is on the screen. Update first destroys the ids queued by destroySoon, then, at an
 * interval, reports deaths and parks what is out of view, and finally brings back up to two
 * records that have come into view. Entity and record share one id, under which the dummy returns.
 * The callbacks for entering and leaving the world keep _dummys, over which both sweeps run, in
 * step with the entities.
 */
#include "world/entities/DummyManager.h"

#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/rules.h"
#include "tables/system/client_scene_param_helper.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityDummy.h"

DESCRIBE(DummyData, DummyManager)
OPEN_NEW(DummyData, uint32_t, uint32_t, uint8_t, int32_t, int32_t, Vec3, Quat, int32_t, Vec3, int64_t, int64_t,
         int32_t);

DummyData::DummyData(uint32_t id, uint32_t monster_id, uint8_t camp_pve_type_i, int32_t isNoDrop, int32_t actionId,
                     Vec3 pos, Quat rotation, int32_t ai_id, Vec3 bornPos, int64_t cur_hp, int64_t max_hp,
                     int32_t filedcopy_refresh_id)
    : id(id),
      monster_id(monster_id),
      camp_pve_type_i(camp_pve_type_i),
      isNoDrop(isNoDrop),
      actionId(actionId),
      pos(pos),
      rotation(rotation),
      ai_id(ai_id),
      cur_hp(cur_hp),
      max_hp(max_hp),
      bornPos(bornPos),
      filedcopy_refresh_id(filedcopy_refresh_id) {}

static Ref<EntityDummy> dummyOf(uint32_t id) { return cast<EntityDummy>(TessikWorld::GetEntity(id)); }

static bool isOnScreen(Vec3 point) {
  const Handle<eng::Camera> camera = CameraManager::GetInstance()->Camera();
  return CameraManager::GetInstance()->CheckEntityInScreen(!camera, camera, point);
}

void DummyManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  TessikWorld::RegisterUpdate<DummyManagerUpdateDelegate>("DummyManager.Update", bind(this, &DummyManager::Update));
}
void DummyManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  TessikWorld::UnregisterUpdate("DummyManager.Update", bind(this, &DummyManager::Update));
}
void DummyManager::OnPlayerEnterSpace() { SCRIPTED(OnPlayerEnterSpace); }
void DummyManager::OnPlayerLeaveSpace() {
  SCRIPTED(OnPlayerLeaveSpace);
  _dummys.clear();
  _deadDummys.clear();
  _dummysCreatedByBHEntitySpawnMonsterAction.clear();
  dummyDataList.clear();
}

void DummyManager::OnDummyEnterWorld(EntityDummy* dummy) {
  SCRIPTED(OnDummyEnterWorld, dummy);
  GameData::addOnce(_dummys, dummy->id);
}
void DummyManager::OnDummyLeaveWorld(EntityDummy* dummy) {
  SCRIPTED(OnDummyLeaveWorld, dummy);
  // Without this, the next Update would call DestroyEntity for an id that has already left, or for
  // a dummy that has since come back under it.
  std::erase(doomed_, dummy->id);
  if (std::erase(_dummys, dummy->id) > 0 && dummy->IsDeath()) _deadDummys.add(dummy->id);
}
void DummyManager::destroySoon(uint32_t id) { doomed_.push_back(id); }

void DummyManager::AddToDummysCreatedByBHEntitySpawnMonsterAction(uint32_t id, uint32_t monster_id) {
  SCRIPTED(AddToDummysCreatedByBHEntitySpawnMonsterAction, id, monster_id);
  _dummysCreatedByBHEntitySpawnMonsterAction.add(id);
}
void DummyManager::RemoveFromDummysCreatedByBHEntitySpawnMonsterAction(uint32_t id, uint32_t monster_id) {
  SCRIPTED(RemoveFromDummysCreatedByBHEntitySpawnMonsterAction, id, monster_id);
  _dummysCreatedByBHEntitySpawnMonsterAction.remove(id);
}
bool DummyManager::IsCreatedByBHEntitySpawnMonsterAction(uint32_t id) const {
  SCRIPTED(IsCreatedByBHEntitySpawnMonsterAction, id);
  return _dummysCreatedByBHEntitySpawnMonsterAction.has(id);
}
void DummyManager::AddToDummyDataList(const Ref<DummyData>& data) {
  SCRIPTED(AddToDummyDataList, data);
  // A null record is refused, because forgetParked, isParked and createVisible dereference each
  // entry without a test.
  if (data) dummyDataList.push_back(data);
}
void DummyManager::RemoveFromDummyDataList(const Ref<DummyData>& data) {
  SCRIPTED(RemoveFromDummyDataList, data);
  std::erase(dummyDataList, data);
}
void DummyManager::forgetParked(uint32_t id) {
  std::erase_if(dummyDataList, [&](const Ref<DummyData>& data) { return data->id == id; });
}
bool DummyManager::isParked(uint32_t id) const {
  return std::ranges::any_of(dummyDataList, [&](const Ref<DummyData>& data) { return data->id == id; });
}
void DummyManager::AddDummyBornPosDic(uint32_t id, Vec3 pos) {
  SCRIPTED(AddDummyBornPosDic, id, pos);
  dummyBornPosDic.set(id, pos);
}
void DummyManager::RemoveDummyBornPosDic(uint32_t id) {
  SCRIPTED(RemoveDummyBornPosDic, id);
  dummyBornPosDic.remove(id);
}
Vec3 DummyManager::GetDummyBornPos(uint32_t id) const {
  SCRIPTED(GetDummyBornPos, id);
  return dummyBornPosDic.get(id);
}

// ---- every frame

void DummyManager::Update() {
  SCRIPTED(Update);
  // The queue is swapped out first, since destroying an entity can lead to OnDummyLeaveWorld,
  // which erases from doomed_. Ids queued meanwhile wait for the next frame.
  for (const uint32_t id : std::exchange(doomed_, {})) TessikWorld::DestroyEntity(id);
  timer += eng::delta();
  if (timer > GameData::client_scene_param_helper::GetCheckAOIInterval()) {
    // The excess is dropped and not carried over: at an interval of 1, a timer of 2.5 gives one
    // sweep and not two.
    timer = 0;
    // Deaths go first, because UpdateDummy destroys a dead dummy out of view, and CheckDeadDummy
    // could no longer find it.
    CheckDeadDummy();
    UpdateDummy();
  }
  if (Optimized)
    CreateDummies_Haste();
  else
    CreateDummies();
}

void DummyManager::CheckDeadDummy() {
  SCRIPTED(CheckDeadDummy);
  // A copy, since a handler of the event may change _dummys.
  for (const uint32_t id : std::vector(_dummys.rbegin(), _dummys.rend())) {
    const auto dummy = dummyOf(id);
    // The add stands last, so that only dead dummies are recorded, and its answer keeps later
    // sweeps from raising the event again.
    if (dummy && dummy->IsDeath() && _deadDummys.add(id))
      EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_MonsterDie, id, 1, false);
  }
}

void DummyManager::UpdateDummy() {
  SCRIPTED(UpdateDummy);
  const auto camera = CameraManager::GetInstance()->mainCamera;
  // Without an active main camera the view test has no meaning, so nothing is parked or destroyed.
  if (!camera || !camera->enabled() || !camera->node().activeInTree()) return;
  for (const uint32_t id : std::vector(_dummys)) {
    const auto dummy = dummyOf(id);
    if (!dummy || dummy->isDramaEntity() || isOnScreen(dummy->position())) continue;
    // The record is read off the entity, so it has to be made before the destruction. A dead dummy
    // gets none and does not return.
    if (!dummy->IsDeath()) dummyDataList.push_back(parked(*dummy));
    TessikWorld::DestroyEntity(id);
  }
}

Ref<DummyData> DummyManager::parked(const EntityDummy& dummy) const {
  const auto data = make<DummyData>(dummy.id, dummy.monster_id(), dummy.camp_pve_type, dummy.isNoDrop, dummy.actionId,
                                    dummy.position(), dummy.rotation, dummy.aiID(), dummy.bornPos, dummy.cur_hp,
                                    dummy.max_hp, dummy.fieldcopy_refresh_point_id);
  data->isServerDummy = dummy.isServerDummy;
  data->buffs = dummy.bufferManager->kept();
  // Set in both cases, as the field starts as true and CreateDummy would otherwise assign every
  // returning dummy to an action.
  data->isOwnedByAction = IsCreatedByBHEntitySpawnMonsterAction(dummy.id);
  return data;
}

void DummyManager::CreateDummies() {
  SCRIPTED(CreateDummies);
  createVisible(1);
}
void DummyManager::CreateDummies_Haste() {
  SCRIPTED(CreateDummies_Haste);
  createVisible(5);
}

// Looks at every so many records, others in each frame.
void DummyManager::createVisible(int32_t stride) {
  int32_t created = 0;
  for (size_t i = dummyDataList.size(); i-- > 0 && created < 2;) {
    // At stride 5, frame 12 looks at the indices with remainder 2, such as 7 and 2; at stride 1
    // each index passes. The bound is tested again because CreateDummy may lead to the removal of
    // further records.
    if (i >= dummyDataList.size() || int64_t(i) % stride != eng::frame() % stride) continue;
    const Ref<DummyData> data = dummyDataList[i];
    if (!isOnScreen(data->pos)) continue;
    // Taken out before CreateDummy, so that isParked no longer answers for an id that is an entity
    // again; data keeps the record alive.
    dummyDataList.erase(dummyDataList.begin() + ptrdiff_t(i));
    CreateDummy(data);
    created++;
  }
}

void DummyManager::CreateDummy(const Ref<DummyData>& data) {
  SCRIPTED(CreateDummy, data);
  if (TessikWorld::HasEntity(data->id)) return;
  TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DUMMY, data->id, [&](const Ref<Entity>& entity) {
    EntityDummy& dummy = *cast<EntityDummy>(entity);
    dummy.monster_id(data->monster_id);
    dummy.camp_pve_type = data->camp_pve_type_i;
    dummy.isNoDrop = data->isNoDrop;
    dummy.actionId = data->actionId;
    dummy.is_not_play_spawn_anim = 1;
    dummy.SetPosition(data->pos);
    dummy.SetRotation(data->rotation);
    dummy.aiID(data->ai_id);
    dummy.ChangeAI();
    dummy.bornPos = data->bornPos;
    dummy.fieldcopy_refresh_point_id = data->filedcopy_refresh_id;
    dummy.isServerDummy = data->isServerDummy;
    // Hit points and buffs are not applied here; the dummy receives the whole record and can read
    // them from it.
    dummy.dummyData = data;
    if (data->isOwnedByAction) AddToDummysCreatedByBHEntitySpawnMonsterAction(data->id, data->monster_id);
  });
}
