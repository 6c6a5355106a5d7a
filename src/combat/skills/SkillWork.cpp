/*
 * Carries the parts of timed combat work that do not depend on the kind of work. restart wipes the
 * last use, SetOwner and mainTargetID pass caster and target on to the event handler, and Update
 * runs the subclass's tick inside the guard unless the work is stopped. startClock and readClock
 * keep _pastTime, by which DoingEvents decides what is due, so the clock must be read before the
 * events are.
 */
#include "combat/skills/SkillWork.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "combat/CombatDataTools.h"
#include "combat/movement/InputManager.h"
#include "core/EntityPropertyDefine.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "render/quality/DeviceSetting.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SkillWork)

SkillWork::SkillWork() : _actHandler(make<ACTHandler>()), _skillEventList(make<List<Ref<SkillEventData>>>()) {}
SkillWork::~SkillWork() = default;

void SkillWork::restart() {
  stopped_ = false;
  curState = SkillState::STANDBY;
  _pastTime = 0;
  _skillEventList->items.clear();
  _actHandler->Clear();
  mainTargetID(0);
}

void SkillWork::SetOwner(EntityCreature* owner) {
  SCRIPTED(SetOwner, owner);
  _owner = owner;
  _actHandler->qualitySettingValue = DeviceSetting::qualityType();
  _actHandler->priority = owner->visualFXPriority;
}

void SkillWork::mainTargetID(uint32_t value) {
  mainTargetID_ = value;
  _actHandler->mainTargetID = value;
}

int32_t SkillWork::Update() {
  SCRIPTED(Update);
  if (!stopped_) guarded([this] { tick(); });
  return curState;
}

void SkillWork::giveBack(Shelve shelve) {
  // Stopped at once, even when the shelving has to wait: the steps still on the stack check this
  // flag. Calls can nest, and with calls_ at 2 the inner return leaves 1 and shelves nothing; the
  // outer one reaches 0 and does.
  stopped_ = true;
  if (isInCall())
    shelve_ = shelve;
  else
    shelve(*this);
}

void SkillWork::leaveCall() {
  if (--calls_ == 0 && shelve_) std::exchange(shelve_, nullptr)(*this);
}

void SkillWork::startClock() { _startTimeStamp = eng::realTimeD(); }
// Subtracted as double and narrowed afterwards, because a float would lose fractions of a second
// once the clock has run for long.
void SkillWork::readClock() { _pastTime = float(eng::realTimeD() - _startTimeStamp); }

SkillData::Events SkillWork::GetSkillEventList() const {
  SCRIPTED(GetSkillEventList);
  return _skillEventList;
}

void SkillWork::scheduleEvents(const SkillData::Events& events) {
  _skillEventList->items.clear();
  CombatDataTools::ResetSkillEventList(_skillEventList, events, _owner.get());
}

void SkillWork::DoingEvents() {
  runDue(
      _skillEventList->items, [&](const auto& event) { return event->delay <= _pastTime; },
      [&](const auto& event) { _actHandler->OnEvent(_owner->controlActor(), event); });
}

void SkillWork::spendEnergy(const Ref<IntIntDictionary>& costs) const {
  constexpr int32_t kEnergy = 1;
  if (!_owner->IsEntityAvatar() || costs->IndexOf(kEnergy) < 0) return;
  // In 64 bits, so that the subtraction cannot overflow. With 30 energy and a cost of 50 the -20
  // becomes 0, and a negative cost cannot lift the result above max_ep.
  const int64_t rest = std::max<int64_t>(0, int64_t(_owner->cur_ep) - costs->TryGetValue(kEnergy));
  TessikWorld::SynEntityAttr(_owner.get(), EntityPropertyDefine::cur_ep,
                             int32_t(std::min<int64_t>(_owner->max_ep, rest)));
}

bool SkillWork::isPlayers() const { return _owner && _owner->IsPlayerAvatar(); }

bool SkillWork::isNearPlayer(float metres) const {
  const auto player = PlayerAvatar::Player();
  return player && _owner->position().flat().distance(player->position().flat()) <= metres;
}

bool SkillWork::reportsToServer() {
  return GameData::inst_type_operate_helper::CheckClientCalculate(GameSceneManager::GetInstance()->chapterType());
}

Ref<InputManager> SkillWork::playersInput() {
  const auto player = PlayerAvatar::Player();
  return player ? player->inputManager : nullptr;
}
