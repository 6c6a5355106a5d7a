/*
 * Keeps the shared records and the reusable working objects of a fight. A Create call fetches the
 * record by id, takes the front object of the queue for its type or makes one, and resets it with
 * that record; a Release call leads the object to the end of the same queue. Callers that ask for
 * the same id share one cached record, so a change to it would show in all their work.
 */
#include "combat/skills/CombatLogicObjectPool.h"

#include <deque>

#include "combat/buffs/BufferData.h"
#include "combat/buffs/BufferSubject.h"
#include "combat/bullets/BulletData.h"
#include "combat/skills/client/SkillAction.h"
#include "combat/skills/client/SkillSubject.h"
#include "combat/skills/server/SkillActionServer.h"
#include "combat/skills/server/SkillSubjectServer.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

DESCRIBE(CombatLogicObjectPool)

namespace {

template<class Record> struct RecordCache : OrderedMap<int32_t, Ref<Record>> {};
template<class T> struct SpareQueue : std::deque<Ref<T>> {};

template<class Record> Ref<Record> cachedRecord(int32_t id) {
  auto& cache = eng::single<RecordCache<Record>>();
  if (const auto* known = cache.tryGet(id)) return *known;
  return cache.set(id, make<Record>(id));
}

template<class T, class Record> Ref<T> takeSpare(const Ref<Record>& record) {
  auto& spares = eng::single<SpareQueue<T>>();
  // Held in a Ref before the pop, which would otherwise drop the queue's reference and could
  // destroy the object.
  const Ref<T> spare = spares.empty() ? make<T>() : spares.front();
  if (!spares.empty()) spares.pop_front();
  // A reused object may still carry its last use; a BufferSubject is even shelved without any
  // clean-up, so Reset has to set up everything.
  spare->Reset(&*record);
  return spare;
}

template<class T> void shelveWork(SkillWork& work) {
  // The cast is unchecked, so a Release method must pass the shelveWork of the object's exact
  // type.
  T& spare = static_cast<T&>(work);
  if constexpr (std::is_base_of_v<SkillActionBase, T>)
    spare.Clear();
  else
    spare.forget();
  eng::single<SpareQueue<T>>().push_back(&spare);
}

}  // namespace

Ref<SkillData> CombatLogicObjectPool::GetSkillData(int32_t skillID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, GetSkillData, skillID);
  return cachedRecord<SkillData>(skillID);
}
Ref<SkillActionData> CombatLogicObjectPool::GetSkillActionData(int32_t actionID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, GetSkillActionData, actionID);
  return cachedRecord<SkillActionData>(actionID);
}
Ref<BulletData> CombatLogicObjectPool::GetBulletData(int32_t id) {
  SCRIPTED_STATIC(CombatLogicObjectPool, GetBulletData, id);
  return cachedRecord<BulletData>(id);
}
Ref<BufferData> CombatLogicObjectPool::GetBufferData(int32_t bufferID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, GetBufferData, bufferID);
  return cachedRecord<BufferData>(bufferID);
}

void CombatLogicObjectPool::ClearAllData() {
  SCRIPTED_STATIC(CombatLogicObjectPool, ClearAllData);
  // Records still held elsewhere live on through their Ref, so for a while an old and a new record
  // of one id can exist side by side. The spare objects can stay queued, since Reset gives them a
  // current record.
  eng::single<RecordCache<SkillData>>().clear();
  eng::single<RecordCache<SkillActionData>>().clear();
  eng::single<RecordCache<BufferData>>().clear();
  eng::single<RecordCache<BulletData>>().clear();
}

Ref<SkillSubject> CombatLogicObjectPool::CreateSkillSubject(int32_t skillID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, CreateSkillSubject, skillID);
  return takeSpare<SkillSubject>(GetSkillData(skillID));
}
Ref<SkillSubjectServer> CombatLogicObjectPool::CreateSkillSubjectServer(int32_t skillID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, CreateSkillSubjectServer, skillID);
  return takeSpare<SkillSubjectServer>(GetSkillData(skillID));
}
Ref<SkillAction> CombatLogicObjectPool::CreateSkillAction(int32_t actionID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, CreateSkillAction, actionID);
  return takeSpare<SkillAction>(GetSkillActionData(actionID));
}
Ref<SkillActionServer> CombatLogicObjectPool::CreateSkillActionServer(int32_t actionID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, CreateSkillActionServer, actionID);
  return takeSpare<SkillActionServer>(GetSkillActionData(actionID));
}
Ref<BufferSubject> CombatLogicObjectPool::CreateBufferSubject(int32_t bufferID) {
  SCRIPTED_STATIC(CombatLogicObjectPool, CreateBufferSubject, bufferID);
  return takeSpare<BufferSubject>(GetBufferData(bufferID));
}

void CombatLogicObjectPool::ReleaseSkillSubject(SkillSubject* skillSubject) {
  SCRIPTED_STATIC(CombatLogicObjectPool, ReleaseSkillSubject, skillSubject);
  // The object is given the function that shelves it, instead of being queued here, so that it can
  // put this off until its own call has ended.
  skillSubject->giveBack(&shelveWork<SkillSubject>);
}
void CombatLogicObjectPool::ReleaseSkillSubjectServer(SkillSubjectServer* skillSubject) {
  SCRIPTED_STATIC(CombatLogicObjectPool, ReleaseSkillSubjectServer, skillSubject);
  skillSubject->giveBack(&shelveWork<SkillSubjectServer>);
}
void CombatLogicObjectPool::ReleaseSkillAction(SkillAction* skillAction) {
  SCRIPTED_STATIC(CombatLogicObjectPool, ReleaseSkillAction, skillAction);
  skillAction->giveBack(&shelveWork<SkillAction>);
}
void CombatLogicObjectPool::ReleaseSkillActionServer(SkillActionServer* skillAction) {
  SCRIPTED_STATIC(CombatLogicObjectPool, ReleaseSkillActionServer, skillAction);
  skillAction->giveBack(&shelveWork<SkillActionServer>);
}
void CombatLogicObjectPool::ReleaseBufferSubject(BufferSubject* bufferSubject) {
  SCRIPTED_STATIC(CombatLogicObjectPool, ReleaseBufferSubject, bufferSubject);
  // Queued at once, without giveBack. Releasing the same object twice would queue it twice and
  // later hand it to two users.
  eng::single<SpareQueue<BufferSubject>>().push_back(bufferSubject);
}
