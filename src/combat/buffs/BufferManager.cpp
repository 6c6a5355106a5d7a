/*
 * Decides which buffs run on one creature and takes each from its adding to its end. AddBuffer
 * passes a buff through its checks, then fetches a BufferSubject from the pool, lists it and
 * starts it. Update drives the running ones and hands those that are over to RemoveBuffer, which
 * unlists a buff before its end keywords run. Keywords can call back into the manager, so the
 * loops that may run them walk a snapshot from newestFirst under a Busy and ask runs() again
 * before they remove an entry.
 */
#include "combat/buffs/BufferManager.h"

#include "actor/ACTActor.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillManager.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "frame/updateDelegates.h"
#include "kernel/Meanwhile.h"
#include "net/TessikWorld.h"
#include "protocol/buffs.h"
#include "tables/combat/buff_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BufferManager)

// Stands in every call that may run a keyword. As long as one does, no removed buff goes to the pool, so a pointer to
// it stays good and never means another buff.
class BufferManager::Busy {
 public:
  explicit Busy(BufferManager* manager) : manager_(manager) { manager_->busy_++; }
  // Calls nest, and the buffs go back when the count reaches 0. With three under way, the inner
  // two leave at 2 and 1 and touch nothing.
  ~Busy() {
    if (--manager_->busy_ > 0 || manager_->removed_.empty()) return;
    attempt("BufferManager", [&] {
      // The list is emptied before the first buff goes back, so the loop walks a list that nobody
      // else can change.
      for (const auto& subject : std::exchange(manager_->removed_, {}))
        CombatLogicObjectPool::ReleaseBufferSubject(subject.get());
    });
  }

 private:
  // Held as a Ref because the destructor still needs the manager, even if a keyword has taken the
  // creature out of the world meanwhile.
  const Ref<BufferManager> manager_;
};

void BufferManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  TessikWorld::RegisterUpdate<BufferManagerUpdateDelegate>("BufferManager.Update", bind(this, &BufferManager::Update));
}

// The effects are stopped while _bufferSubjects is still filled; after ClearData there would be
// nothing left to walk.
void BufferManager::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate("BufferManager.Update", bind(this, &BufferManager::Update));
  OnActorBeDestroyed();
  ClearData();
  CreatureManager::Release();
}

void BufferManager::ClearData() {
  SCRIPTED(ClearData);
  const Busy busy(this);
  // Moved out first, so that running() finds none of them while they are being abandoned.
  for (const auto& subject : std::exchange(_bufferSubjects, {})) removed_.push_back(subject);
  // removed_ may also hold buffs that an outer call took off earlier. They are abandoned too,
  // which calls off end keywords that are still under way. The loop walks a copy, as removed_
  // could grow meanwhile.
  for (const auto& subject : std::vector(removed_)) subject->abandon();
  // Emptied in place: the getters hand out these very lists, so whoever holds one sees the change.
  _bufferSubjectsList->items.clear();
  _showBufferSubjectList->items.clear();
  _isClearingBuffList = false;
}

// ---- what runs

BufferSubject* BufferManager::running(int32_t bufferID) const {
  for (const auto& subject : _bufferSubjects)
    if (subject->bufferID == bufferID) return subject.get();
  return nullptr;
}

// Compares the pointer, not just the id: a buff may have been removed and another of the same id
// added since. It reads the subject, so a pointer from a snapshot needs a Busy around it.
bool BufferManager::runs(const BufferSubject* subject) const { return running(subject->bufferID) == subject; }

// For a caller that is Busy. Any of them may have been removed by the time that its turn comes.
std::vector<BufferSubject*> BufferManager::newestFirst() const {
  // Filled from the back: buffs 1, 2 and 3, added in that order, come out as 3, 2, 1.
  std::vector<BufferSubject*> subjects(_bufferSubjects.size());
  std::ranges::transform(_bufferSubjects, subjects.rbegin(), &Ref<BufferSubject>::get);
  return subjects;
}

bool BufferManager::ContainsBuffer(int32_t bufferID) const {
  SCRIPTED(ContainsBuffer, bufferID);
  return running(bufferID);
}

float BufferManager::GetBufferRemainTime(int32_t bufferID) const {
  SCRIPTED(GetBufferRemainTime, bufferID);
  const BufferSubject* subject = running(bufferID);
  // 0 can also mean a buff whose time has run out but which Update has not removed yet.
  return subject ? subject->remainTime() : 0;
}

Ref<List<int32_t>> BufferManager::GetCurBufferIDList() const {
  SCRIPTED(GetCurBufferIDList);
  return _bufferSubjectsList;
}
Ref<List<Ref<BufferSubject>>> BufferManager::showBufferSubjectList() const {
  GETTER(showBufferSubjectList);
  return _showBufferSubjectList;
}

void BufferManager::Update() {
  SCRIPTED(Update);
  if (_bufferSubjects.empty()) return;
  const Busy busy(this);
  const float delta = eng::delta();
  // Endings wait until the whole snapshot has had its update. A buff that a keyword removed
  // meanwhile also reports false and lands here, and runs() then sorts it out.
  std::vector<BufferSubject*> over;
  for (BufferSubject* subject : newestFirst())
    if (!subject->Update(delta)) over.push_back(subject);  // a removed one does nothing
  for (BufferSubject* subject : over)
    if (runs(subject)) RemoveBuffer(subject->bufferID);
}

// ---- adding

bool BufferManager::AddBuffer(int32_t bufferID, float duration, bool isClient, bool conditionCreate,
                              bool canReplaceByServer, uint32_t castid) {
  SCRIPTED(AddBuffer, bufferID, duration, isClient, conditionCreate, canReplaceByServer, castid);
  // Called for its check alone, before anything is changed; the result is dropped.
  GameData::buff_helper::GetConfig(bufferID);
  // NaN fails every comparison with 0, so BufferSubject::IsOver would never be true and the buff
  // would never end.
  if (std::isnan(duration)) throw FormatError(fmt("the duration of buff {0} is no number", bufferID));
  // This comes before the owner and nesting checks, so a removal still works while adds are being
  // refused. It returns false because nothing was added.
  if (duration == kRemove) {
    RemoveBuffer(bufferID, BufferRemoveReason::REMOVE_FROM_ADD);
    return false;
  }
  if (!_owner || !mayNest(bufferID)) return false;
  const Busy busy(this);
  const Meanwhile nested(nestedAdds_, nestedAdds_ + 1);
  // Each of these steps may remove buffs and so run their end keywords. What an earlier step has
  // removed stays removed when a later one refuses.
  if (!CanAddBuffer(bufferID)) return false;
  CheckReplaceBuffer(bufferID);
  if (conditionCreate && !CreateBuffersByCondition(bufferID, duration, castid)) return false;
  if (!TryRemoveOldBuffer(bufferID, isClient)) return false;
  if (!_owner || running(bufferID)) return false;  // by the end effects of what had to go

  const Ref<BufferSubject> subject = CombatLogicObjectPool::CreateBufferSubject(bufferID);
  subject->SetOwner(_owner.get());
  subject->isClientBuff = isClient;
  subject->castID = castid;
  subject->canReplaceByServer = canReplaceByServer;
  // Listed before Start, so that its own start keywords find it running and can remove it.
  _bufferSubjects.push_back(subject);
  _bufferSubjectsList->items.push_back(bufferID);
  attempt("BufferManager.AddShowBuff", [&] { AddShowBuff(bufferID, subject.get()); });
  // Showing it raises events, and a listener may already have removed it.
  if (runs(subject.get())) subject->Start(duration);
  announce(bufferID);
  // True means that it was added, not that it still runs: its own start keywords may have ended
  // it.
  return true;
}

// Buffs that add each other would never stop. Once they are caught, all that they still try to add is refused, too.
bool BufferManager::mayNest(int32_t bufferID) {
  // nestedAdds_ is 0 for the outermost add, so depths 0 to 15 pass and an add at depth 16 is
  // refused. The flag then stays up until a fresh outermost add finds the depth back at 0.
  constexpr int32_t kDeepest = 16;
  if (nestedAdds_ == 0) isRunaway_ = false;
  // The exchange runs only once the depth is reached, and its old value keeps the error to one
  // line for each runaway.
  if (nestedAdds_ >= kDeepest && !std::exchange(isRunaway_, true))
    LoggerHelper::Error(fmt("Buff {0} is refused: buffs add each other without end", bufferID));
  return !isRunaway_;
}

bool BufferManager::CanAddBuffer(int32_t bufferID) {
  SCRIPTED(CanAddBuffer, bufferID);
  // While buffs are being cleared, this keeps their end keywords from adding new ones.
  if (_isClearingBuffList) return false;
  const Ref<BufferData> added = CombatLogicObjectPool::GetBufferData(bufferID);
  // Checked before the loop below, so an excluded buff is refused before anything has been
  // removed.
  if (std::ranges::any_of(added->excludeBuffs->items, [&](int32_t id) { return running(id); })) return false;
  const Busy busy(this);
  for (BufferSubject* subject : newestFirst()) {
    if (!runs(subject)) continue;
    const Ref<BufferData> present = subject->bufferData();
    if (GameData::holds(added->excludeBuffsGroup->items, present->group)) return false;
    // Group 0 means no group, so two such buffs never compete.
    if (present->group == 0 || present->group != added->group) continue;
    // With level 2 being added, a running level 3 of the group refuses it, while a level 2 or 1
    // gives way.
    if (added->groupLevel < present->groupLevel) return false;
    RemoveBuffer(subject->bufferID);
  }
  return true;
}

template<class Test> void BufferManager::removeWhere(Test isDoomed) {
  const Busy busy(this);
  // The test is asked right before each removal, so it sees what the end keywords of the earlier
  // ones have left.
  for (BufferSubject* subject : newestFirst())
    if (runs(subject) && isDoomed(*subject)) RemoveBuffer(subject->bufferID);
}

void BufferManager::CheckReplaceBuffer(int32_t bufferID) {
  SCRIPTED(CheckReplaceBuffer, bufferID);
  const Ref<BufferData> added = CombatLogicObjectPool::GetBufferData(bufferID);
  // A running buff goes if the new row names either its id or its group. Nothing here can refuse
  // the new buff.
  removeWhere([&](const BufferSubject& subject) {
    return GameData::holds(added->replaceBuffs->items, subject.bufferID) ||
           GameData::holds(added->replaceBuffsGroup->items, subject.bufferData()->group);
  });
}

// In whole ms.
static float createdDuration(int32_t timeMode, const BufferSubject& condition, float addedDuration) {
  // Take a condition with delayTime 1000 and 2.5 s left, and an added duration of 400. The modes
  // below give, in order, 2000, 3000, 400 and 2900, and the default 1000.
  const float usual = float(condition.bufferData()->delayTime), left = condition.remainTime();
  switch (timeMode) {
    case CreateTimeMode::ConditionRemainTime: return std::trunc(left) * 1000;
    case CreateTimeMode::defaultTimeAddConditionRemainTime: return usual + std::trunc(left) * 1000;
    case CreateTimeMode::buffTime: return std::trunc(addedDuration);
    case CreateTimeMode::buffTimeAndConditionRemainTime: return std::trunc(left * 1000 + addedDuration);
    default: return usual;
  }
}

bool BufferManager::CreateBuffersByCondition(int32_t bufferID, float duration, uint32_t castid) {
  SCRIPTED(CreateBuffersByCondition, bufferID, duration, castid);
  using Mode = CreateRemoveMode;
  // A buff without conditions creates nothing and is kept.
  const auto conditions = CombatLogicObjectPool::GetBufferData(bufferID)->conditionBuffsMap;
  if (!conditions) return true;
  const Busy busy(this);
  bool isKept = true;
  std::vector<BufferSubject*> doomed;
  // Keyed by id, so two conditions that create the same buff lead to one add. The durations are
  // worked out now, while the conditions still run and have time left to read.
  OrderedMap<int32_t, BufferConditionData> created;
  for (BufferSubject* subject : newestFirst()) {
    const Ref<BufferCreateData> entry = conditions->entries.get(subject->bufferID);
    if (!entry) continue;
    const int32_t mode = entry->createRemoveMode;
    if (mode == Mode::removeThisAndCondition || mode == Mode::keepThisAndremoveCondition) doomed.push_back(subject);
    // "This" is the buff being added. A single condition of these modes is enough to refuse it,
    // though what the conditions create is still added.
    if (mode == Mode::removeThisAndCondition || mode == Mode::removeThisAndkeepCondition) isKept = false;
    created.set(entry->bufferID, {entry->bufferID, createdDuration(entry->createTimeMode, *subject, duration)});
  }
  // The conditions go first, so the created buffs are checked against what remains.
  for (BufferSubject* subject : doomed)
    if (runs(subject)) RemoveBuffer(subject->bufferID);
  // Added with conditionCreate off, so a created buff doesn't look for conditions of its own.
  for (const auto& [id, buff] : created) AddBuffer(buff.bufferID, buff.duration, true, false, true, castid);
  return isKept;
}

bool BufferManager::TryRemoveOldBuffer(int32_t newBufferID, bool isClient) {
  SCRIPTED(TryRemoveOldBuffer, newBufferID, isClient);
  const BufferSubject* old = running(newBufferID);
  // An add from the server leaves a running buff alone if that one was marked as not replaceable;
  // an add by this client always replaces.
  if (old && !old->canReplaceByServer && !isClient) return false;
  RemoveBuffer(newBufferID);
  return true;
}

// Some skills on the buttons, and the display of the experience bonus, depend on buffs.
void BufferManager::announce(int32_t bufferID) const {
  using GameData::global_params_helper;
  if (!_owner) return;
  // Asks again what runs instead of trusting the caller, since keywords may have added or removed
  // the buff since.
  _owner->skillManager->OnBufferChange(bufferID, running(bufferID));
  if (global_params_helper::GetExpBuffId()->entries.has(bufferID))
    EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP_ADD);
  if (GameData::holds(global_params_helper::GetSuperExpBuffIdList()->items, bufferID))
    EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EFFIENCY);
}

// ---- removing

void BufferManager::RemoveBuffer(int32_t bufferID, int32_t reason) {
  SCRIPTED(RemoveBuffer, bufferID, reason);
  const Ref<BufferSubject> subject = running(bufferID);
  // Makes a second removal harmless, such as one by the buff's own end keywords.
  if (!subject) return;
  const Busy busy(this);
  subject->SetRemoveReason(reason);
  // It leaves the lists before its end keywords run, so they see it as gone and cannot end it
  // twice.
  std::erase(_bufferSubjects, subject);
  std::erase(_bufferSubjectsList->items, bufferID);
  removed_.push_back(subject);
  attempt("BufferManager.RemoveShowBuff", [&] { RemoveShowBuff(bufferID); });
  // A listener may have taken the creature away; the end keywords would have nobody to act on.
  if (!_owner) return;
  // Both lead to BufferSubject::finish. The question must come first, because finish clears the
  // end time that IsOver reads.
  if (subject->IsOver())
    subject->End();
  else
    subject->Stop();
  announce(bufferID);
}

static bool goesBy(const BufferSubject& subject, int32_t removeMode) {
  // removeMode is a set of bits, so one row can name several occasions. Buffs that the server
  // decided on stay, whatever their row says.
  return subject.isClientBuff && (subject.bufferData()->removeMode & removeMode);
}

void BufferManager::RemoveBuffsOnDeath() {
  SCRIPTED(RemoveBuffsOnDeath);
  removeWhere([](const BufferSubject& subject) { return goesBy(subject, BuffRemoveMode::DELETE_ON_DEATH); });
}

void BufferManager::CheckToRemoveBuffOnChangeScene() {
  SCRIPTED(CheckToRemoveBuffOnChangeScene);
  // Unlike on death, the end keywords of what goes cannot add buffs here.
  const Meanwhile clearing(_isClearingBuffList, true);
  removeWhere([](const BufferSubject& subject) { return goesBy(subject, BuffRemoveMode::DELETE_ON_CHANGE_SCENE); });
}

void BufferManager::ClearBufferSubjects() {
  SCRIPTED(ClearBufferSubjects);
  const Meanwhile clearing(_isClearingBuffList, true);
  removeWhere([](const BufferSubject&) { return true; });
}

// ---- the player's list

static void refreshBuffDisplay() {
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_UI_BUFF_COUNT);
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_UI_BUFF_SHOW);
}

void BufferManager::AddShowBuff(int32_t bufferID, BufferSubject* buffer) {
  SCRIPTED(AddShowBuff, bufferID, buffer);
  auto& shown = _showBufferSubjectList->items;
  // isShow is both switch and sort key: 0 or less hides the buff, and lower numbers come first.
  // The owner must be set, which AddBuffer has checked.
  if (!_owner->IsPlayerAvatar() || buffer->bufferData()->isShow <= 0) return;
  if (std::ranges::any_of(shown, [&](const auto& subject) { return subject->bufferID == bufferID; })) return;
  shown.push_back(buffer);
  // Being stable, it keeps buffs of equal isShow in the order in which they came.
  sortStable(shown, [](const auto& a, const auto& b) { return a->bufferData()->isShow < b->bufferData()->isShow; });
  refreshBuffDisplay();
}

void BufferManager::RemoveShowBuff(int32_t bufferID) {
  SCRIPTED(RemoveShowBuff, bufferID);
  if (std::erase_if(_showBufferSubjectList->items, [&](const auto& subject) { return subject->bufferID == bufferID; }))
    refreshBuffDisplay();
}

// ---- going and coming back

std::vector<KeptBuff> BufferManager::kept() const {
  std::vector<KeptBuff> buffs;
  for (const auto& subject : _bufferSubjects) {
    const float seconds = subject->remainTime();
    // A buff with nothing left is dropped, because AddBuffer would read 0 as the full time of its
    // row. 2.5 s becomes 2500, and a negative time becomes kEndless.
    if (seconds != 0) buffs.push_back({subject->bufferID, seconds < 0 ? kEndless : seconds * 1000, subject->castID});
  }
  return buffs;
}

void BufferManager::restore(const std::vector<KeptBuff>& buffs) {
  // They come back oldest first, as kept() lists them, and without creating others by condition.
  for (const KeptBuff& buff : buffs)
    attempt("BufferManager.restore", [&] { AddBuffer(buff.id, buff.duration, true, false, true, buff.caster); });
}

// ---- the server

void BufferManager::ResetServerBuffList(const Ref<PbBuffList>& buffList) {
  SCRIPTED(ResetServerBuffList, buffList);
  // Copied before the clearing, whose end keywords run other code.
  const std::vector<Ref<PbBuff>> buffs = buffList->buffList;
  ClearBufferSubjects();
  for (const Ref<PbBuff>& buff : buffs)
    attempt("BufferManager.ResetServerBuffList",
            [&] { AddBuffer(int32_t(buff->buff_id), float(buff->remain_tick), false, false, true, 0); });
}

void BufferManager::BuffUpdateResp(int32_t buffId, int32_t duration) {
  SCRIPTED(BuffUpdateResp, buffId, duration);
  BufferSubject* subject = running(buffId);
  if (!subject) return;
  // Here 0 means no end, whereas AddBuffer takes 0 as the time of the buff's row.
  subject->ResetBuffTime(duration == 0 ? kEndless : float(duration));
  refreshBuffDisplay();
}

void BufferManager::OnBuffHpChange(int64_t hp) {
  SCRIPTED(OnBuffHpChange, hp);
  constexpr int32_t kAddHp = 20;
  if (!_owner || !_owner->IsPlayerAvatar() || !_owner->actor()) return;
  PerformaceManager::GetInstance()->CreateDamageNumber(_owner->actor()->position(), hp, kAddHp, true);
}

// ---- the model

void BufferManager::eachUnexpired(void (BufferSubject::*visit)()) {
  // A buff whose time is out but which still waits for Update to remove it is passed over.
  const Busy busy(this);
  for (BufferSubject* subject : newestFirst())
    if (runs(subject) && !subject->IsOver()) (subject->*visit)();
}

void BufferManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  // A buff may have started while there was no model to play on, so its effects are started now.
  eachUnexpired(&BufferSubject::PlayBuffFX);
}
void BufferManager::OnActorBeDestroyed() {
  SCRIPTED(OnActorBeDestroyed);
  eachUnexpired(&BufferSubject::StopBuffFX);
}
void BufferManager::PlaySpecialFX() {
  SCRIPTED(PlaySpecialFX);
  eachUnexpired(&BufferSubject::PlaySpecialFX);
}
