/*
 * Runs one movement state at a time for a creature. A request first offers its arguments to the
 * state through Reset; only when they are accepted does startMove leave the old state and enter
 * the new one. Update then drives the current state until it reports its end, whereupon Stop calls
 * back and returns to the default mode. The states are made on demand and kept for later moves.
 * OnLeave and the end callback may start another move from inside, so the order of steps in
 * accordingMode, leaveState and Stop matters.
 */
#include "combat/movement/MoveManager.h"

#include "combat/movement/modes/AccordingActor.h"
#include "combat/movement/modes/AccordingDirection.h"
#include "combat/movement/modes/AccordingEntity.h"
#include "combat/movement/modes/AccordingLine.h"
#include "combat/movement/modes/AccordingMovement.h"
#include "combat/movement/modes/AccordingPath.h"
#include "combat/movement/modes/AccordingStick.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/ground/PathUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(MoveManager)

MoveManager::MoveManager() = default;
// The header only declares AccordingStateBase; the destructor, which lets go of the states, stands
// here where that class is complete.
MoveManager::~MoveManager() = default;

void MoveManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  TessikWorld::RegisterUpdate<MoveManagerUpdateDelegate>("MoveManager.Update", bind(this, &MoveManager::Update));
  // States outlive a Release and are handed the new owner here. Those not made yet get him in
  // CreateAccordingState.
  for (const auto& state : _accordingModeActionMap)
    if (state) state->Reuse(owner);
}

void MoveManager::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate("MoveManager.Update", bind(this, &MoveManager::Update));
  ClearData();
  CreatureManager::Release();
}

// Ends a running move silently: neither its callback nor the state's OnLeave is called. The states
// stay in the map, cleared, and defaultAccordingMode keeps its value.
void MoveManager::ClearData() {
  SCRIPTED(ClearData);
  _moveEndCallBack = nullptr;
  speedMlps.clear();
  touchPosition = {};
  _curAccordingState = nullptr;
  _accordingMode = AccordingMode::AccordingEntity;
  for (const auto& state : _accordingModeActionMap)
    if (state) state->ClearData();
}

void MoveManager::Update() {
  SCRIPTED(Update);
  // Holds the state during its own Update, which may replace _curAccordingState.
  const Ref<AccordingStateBase> state = _curAccordingState;
  // True means that the state is still busy; only false goes on to the next line.
  if (!state || !state->owner() || state->Update()) return;
  // If the state's Update has already switched to another one, that new move mustn't be stopped.
  // The default mode isn't stopped either, since Stop would only lead back to it.
  if (state == _curAccordingState && state->modeType != defaultAccordingMode) Stop();
}

float MoveManager::curMoveSpeed() const {
  GETTER(curMoveSpeed);
  // The entity's speed is in hundredths: 450 gives 4.5.
  return _owner ? float(_owner->speed()) * 0.01f : 0;
}

// ---- modes

int32_t MoveManager::accordingMode() const {
  GETTER(accordingMode);
  return _accordingMode;
}

void MoveManager::accordingMode(int32_t mode) {
  SETTER(accordingMode, mode);
  if (!_owner) return;
  // Fetched before anything is left, so an unknown mode throws while the current one is still
  // intact.
  const Ref<AccordingStateBase> next = GetAccordingState(mode);
  // Asking for the running mode neither leaves nor enters it. A second line during a line
  // therefore goes on in the same state, with what Reset gave it.
  if (next == _curAccordingState) return;
  // OnLeave may start a move, which comes through here again and sets a current state of its own.
  // The outer request wins, so that state is left as well, unless it is the very one wanted.
  leaveState();
  if (_curAccordingState != next) leaveState();  // a move that began while the last one was left
  _accordingMode = mode;
  _curAccordingState = next;
  next->OnEnter();
}

void MoveManager::leaveState() {
  // The member is emptied before OnLeave runs, so a nested change of mode finds nothing to leave
  // and the state isn't left twice.
  if (const auto state = std::exchange(_curAccordingState, nullptr)) state->OnLeave();
}

Ref<AccordingStateBase> MoveManager::GetAccordingState(int32_t mode) {
  SCRIPTED(GetAccordingState, mode);
  // The cast turns a negative mode into a huge number, so one comparison refuses both -1 and 9.
  if (size_t(mode) >= _accordingModeActionMap.size()) throw Error(fmt("There is no movement mode {0}", mode));
  Ref<AccordingStateBase>& state = _accordingModeActionMap[mode];
  if (!state) state = CreateAccordingState(mode);
  return state;
}

static Ref<AccordingStateBase> makeMovementMode(int32_t mode) {
  // A new mode needs a case here and room in _accordingModeActionMap, whose nine places match the
  // modes 0 to 8.
  switch (mode) {
    case AccordingMode::AccordingActor: return make<AccordingActor>();
    case AccordingMode::AccordingEntity: return make<AccordingEntity>();
    case AccordingMode::AccordingStick: return make<AccordingStick>();
    case AccordingMode::AccordingStickInSkill: return make<AccordingStickInSkill>();
    case AccordingMode::AccordingMovement: return make<AccordingMovement>();
    case AccordingMode::AccordingPath: return make<AccordingPath>();
    case AccordingMode::AccordingLine: return make<AccordingLine>();
    case AccordingMode::AccordingDirection: return make<AccordingDirection>();
    case AccordingMode::AccordingAnimationClip: return make<AccordingAnimationClip>();
    default: return nullptr;
  }
}

Ref<AccordingStateBase> MoveManager::CreateAccordingState(int32_t mode) const {
  SCRIPTED(CreateAccordingState, mode);
  const Ref<AccordingStateBase> state = makeMovementMode(mode);
  if (!state) return nullptr;
  state->modeType = mode;
  if (_owner) state->Reuse(_owner.get());
  return state;
}

// The cast relies on Mode::kMode leading makeMovementMode to that same class.
template<class Mode> Ref<Mode> MoveManager::state() { return cast<Mode>(GetAccordingState(Mode::kMode)); }

void MoveManager::startMove(int32_t mode) {
  // Counts even when the mode is already running, since Stop tells by this number whether its
  // callback began a new move.
  movesStarted_++;
  accordingMode(mode);
}

// ---- to a point

void MoveManager::Move(Vec3 targetPosition, float speed, const OnEnd& moveEndCallBack, bool needChangeToFreeAI,
                       bool needReconfigurationPath, uint32_t lockTargetId) {
  SCRIPTED(Move, targetPosition, speed, moveEndCallBack, needChangeToFreeAI, needReconfigurationPath, lockTargetId);
  // Noted before any test, so these fields also show a request that came to nothing.
  speedPre = speed;
  moveEndCallBackPre = moveEndCallBack;
  needChangeToFreeAIPre = needChangeToFreeAI;
  needReconfigurationPathPre = needReconfigurationPath;
  lockTargetIdPre = lockTargetId;
  if (!_owner) return;
  const Vec3 here = _owner->position();
  // Height is ignored here. No state is entered; what would follow an arrival is settled at once.
  if (here.flat().same(targetPosition.flat())) return DoingWhenMovePointIsSame(needChangeToFreeAI, lockTargetId);
  if (PathUtils::CanLine(here, targetPosition, false))
    MoveByLine(targetPosition, speed, moveEndCallBack, needChangeToFreeAI, needReconfigurationPath, lockTargetId);
  else
    MoveByPath(targetPosition, speed, moveEndCallBack, needChangeToFreeAI, needReconfigurationPath, lockTargetId);
  if (needChangeToFreeAI && _owner->IsPlayerAvatar()) PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kFree);
}

void MoveManager::DoingWhenMovePointIsSame(bool needChangeToFreeAI, uint32_t lockTargetId) {
  SCRIPTED(DoingWhenMovePointIsSame, needChangeToFreeAI, lockTargetId);
  if (needChangeToFreeAI) PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kAutoFight);
  if (lockTargetId != 0 && _owner->IsPlayerAvatar())
    PlayerAvatar::Player()->SetLockDropItemIdByAI(lockTargetId, false, false);
}

void MoveManager::MoveByLine(Vec3 targetPosition, float baseSpeed, const OnEnd& moveEndCallBack, bool needChangeAI,
                             bool needReconfigurationPath, uint32_t lockTargetId) {
  SCRIPTED(MoveByLine, targetPosition, baseSpeed, moveEndCallBack, needChangeAI, needReconfigurationPath, lockTargetId);
  // Reset comes first: a refusal returns before the current mode or its callback is touched.
  if (!state<AccordingLine>()->Reset(targetPosition, baseSpeed, needChangeAI, needReconfigurationPath, lockTargetId))
    return;
  startMove(AccordingLine::kMode);
  // Set after the change of mode, because a move begun while the old state was left would have put
  // its own callback here, and this one has to win.
  _moveEndCallBack = moveEndCallBack;
}

void MoveManager::MoveByPath(Vec3 targetPosition, float speed, const OnEnd& moveEndCallBack, bool needChangeAI,
                             bool needReconfigurationPath, uint32_t lockTargetId) {
  SCRIPTED(MoveByPath, targetPosition, speed, moveEndCallBack, needChangeAI, needReconfigurationPath, lockTargetId);
  if (!state<AccordingPath>()->Reset(targetPosition, speed, needChangeAI, needReconfigurationPath, lockTargetId))
    return;
  startMove(AccordingPath::kMode);
  _moveEndCallBack = moveEndCallBack;
}

// Tells the modes whose end is reported: Stop calls the callback for a line or a path and for no
// other mode.
bool MoveManager::isOnItsWay() const {
  return _accordingMode == AccordingLine::kMode || _accordingMode == AccordingPath::kMode;
}

void MoveManager::ReMove(float speed) {
  SCRIPTED(ReMove, speed);
  // The cast yields nothing for a mode that has no goal, and the new speed is then ignored.
  if (const auto way = cast<AccordingGoal>(_curAccordingState)) way->ResetSpeed(speed);
}

// ---- by skills and buffs

void MoveManager::MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix) {
  SCRIPTED(MoveByMovement, targetPosition, baseSpeed, accelerate, needFix);
  if (!state<AccordingMovement>()->Reset(targetPosition, baseSpeed, accelerate, needFix)) return;
  startMove(AccordingMovement::kMode);
  // Takes the first step at once instead of waiting for the next update. A move that is over
  // within this step is also stopped here.
  Update();
}

void MoveManager::MoveBySkill(float duration) {
  SCRIPTED(MoveBySkill, duration);
  if (state<AccordingStickInSkill>()->Reset(duration)) startMove(AccordingStickInSkill::kMode);
}

void MoveManager::MoveByDirection(uint32_t targetID, float speed, float moveTime, bool right) {
  SCRIPTED(MoveByDirection, targetID, speed, moveTime, right);
  if (state<AccordingDirection>()->Reset(targetID, speed, moveTime, right)) startMove(AccordingDirection::kMode);
}

// ---- stopping

void MoveManager::Stop() {
  SCRIPTED(Stop);
  // If the count is 5 here and the callback calls Move, it becomes 6, and the return to the
  // default mode below is left out so that it doesn't end the new move.
  const uint32_t movesBefore = movesStarted_;
  if (_curAccordingState) {
    _curAccordingState->Stop();
    // Taken out before it is called, so a callback set by the next move survives. It is taken out
    // in any mode, so one left from a line that a dash replaced is dropped without a call.
    const OnEnd onEnd = std::exchange(_moveEndCallBack, nullptr);
    if (isOnItsWay() && _owner) onEnd.callIfAlive(_owner.get());
  }
  if (movesStarted_ == movesBefore) accordingMode(defaultAccordingMode);  // else the callback has sent it on
  GameSceneManager::GetInstance()->CheckDropItem();
}

void MoveManager::OnStopMoveResp(uint16_t time, int32_t x, int32_t y, uint8_t face) {
  SCRIPTED(OnStopMoveResp, time, x, y, face);
  // Matters only while the creature follows its entity; in other modes the message is ignored. A
  // time of 500 with an interval of 0.2 gives 0.1.
  if (const auto following = cast<AccordingEntity>(_curAccordingState))
    following->StopMove(float(time) / 1000 * _owner->syncPosInterval, x, y);
}
