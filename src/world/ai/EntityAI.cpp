/*
 * Drives one creature's AI: Think is called again and again, decides whether a run of the
 * behaviour tree is due, and Proc runs it. The leaves of the tree call back into the Proc methods,
 * which act on the creature or mark its blackboard. Some of them enter a timed state that blocks
 * thinking until a timer, or for the cool-down a time stamp checked in Think, ends it. Destroy
 * stops all this once and gives the blackboard back to the pool.
 */
#include "world/ai/EntityAI.h"

#include "actor/ACTActor.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "core/random/TessikMathUtils.h"
#include "core/time/TimerHeap.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/system/global_params_helper.h"
#include "world/ai/AIContainer.h"
#include "world/ai/aiKinds.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityAI)
OPEN_NEW(EntityAI, EntityCreature*);

EntityAI::EntityAI(EntityCreature* entity)
    : blackBoard(BTBlackBoardPool::GetInstance()->GetBTBlackBoard()),
      _entity(entity),
      _thinkInterval(GameData::global_params_helper::GetAIInterval()) {
  blackBoard->bornPosition = _entity->position();
}
EntityAI::~EntityAI() = default;

// ---- Thinking

bool EntityAI::SetBehaviorTree(uint32_t treeNum) {
  SCRIPTED(SetBehaviorTree, treeNum);
  // The check comes first, so an unknown id leaves the present tree and aiID as they are.
  if (!AIContainer::IsContain(treeNum)) return false;
  _aiRoot = AIContainer::GetBehaviorTreeRoot(treeNum);
  aiID = treeNum;
  return true;
}

void EntityAI::Think(AIEvent triggerEvent, bool forceThink) {
  SCRIPTED(Think, triggerEvent, forceThink);
  if (isDestroyed_) return;
  const Ref<EntityAI> alive = this;  // a leaf may replace it
  // A cool-down has no timer; it ends here, at the first call after its time. The end handler
  // calls Think again, so this call has nothing left to do.
  if (blackBoard->cdTimeStamp != 0 && eng::realTimeD() >= blackBoard->cdTimeStamp) return ProcessAITimerEvent_CDEnd();

  const double now = eng::gameTimeD();
  // The first call only sets the due time, one interval ahead; unless forced, the tree doesn't run
  // yet.
  if (_lastThinkTime == 0) _lastThinkTime = now + _thinkInterval;
  // A forced think skips both the interval and CanThink, but Proc still wants a tree and an actor.
  if (forceThink || (now > _lastThinkTime && CanThink() == 0)) {
    // The due time moves by one interval and is not set from `now`: with an interval of 0.5 and a
    // due time of 10, a think at 10.2 makes the next one due at 10.5, not 10.7.
    _lastThinkTime += _thinkInterval;  // after a pause it thinks in every frame until it has caught up
    Proc();
  }
  // The look-on moves on in calls without a think, too. The test is repeated because the tree may
  // just have destroyed this AI.
  if (!isDestroyed_) advanceLookOn(now);
}

int32_t EntityAI::CanThink() {
  SCRIPTED(CanThink);
  // The first aiState is the static switch for all AIs, the second the state of this creature
  // alone.
  const bool may = aiState && blackBoard->aiState == AIState::THINK_STATE && _entity->actor() && _entity->entityAI &&
                   _entity->stateManager->CanDO(CharacterAction::THINK_ABLE) && blackBoard->thinkable() &&
                   !isDead(*_entity);
  return may ? 0 : 1;
}

void EntityAI::Proc() {
  SCRIPTED(Proc);
  const Ref<EntityAI> alive = this;
  // The local Ref holds the tree while it runs, even if a leaf puts another one into _aiRoot.
  if (const Ref<BehaviorTreeRoot> tree = _aiRoot; tree && !isDestroyed_ && _entity->actor()) tree->Proc(this);
}

void EntityAI::Clear() {
  SCRIPTED(Clear);
  blackBoard->enemyId = 0;
  blackBoard->movePoint = blackBoard->patrolPoint = {};
}

void EntityAI::Destroy() {
  SCRIPTED(Destroy);
  // A second call must stop here, or it would hand the shared spent board to the pool.
  if (std::exchange(isDestroyed_, true)) return;
  // This has to come before the board is returned: the board holds the timer's id, and once that
  // is wiped the timer could no longer be cancelled and would call into a destroyed AI.
  endTimedState();
  // Whoever still holds this AI, such as the leaf that ended it, writes to a board that no living one reads.
  struct Spent {
    Ref<BTBlackBoard> board = make<BTBlackBoard>();
  };
  BTBlackBoardPool::GetInstance()->ReturnBTBlackBoard(std::exchange(blackBoard, eng::single<Spent>().board));
}

Ref<BTBlackBoard> EntityAI::GetBlackBoard() {
  SCRIPTED(GetBlackBoard);
  return blackBoard;
}
void EntityAI::SetBornPosition(Vec3 vec) {
  SCRIPTED(SetBornPosition, vec);
  blackBoard->bornPosition = vec;
}
bool EntityAI::ProcIsFirstThinking() {
  SCRIPTED(ProcIsFirstThinking);
  return std::exchange(blackBoard->isFirstThinking, false);
}
void EntityAI::ResetIsFirstThinking() {
  SCRIPTED(ResetIsFirstThinking);
  blackBoard->isFirstThinking = true;
}

bool EntityAI::ProcSetAI(int32_t ai_id) {
  SCRIPTED(ProcSetAI, ai_id);
  // ChangeAI can replace this very AI, so it is held until the method returns.
  const Ref<EntityAI> alive = this;
  if (ai_id > 0) {
    _entity->aiID(ai_id);
    _entity->ChangeAI();
  } else if (_entity->IsPlayerAvatar()) {
    PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kAutoFight);
    EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_FIGHT_MODE_BTN);
  }
  return true;
}

bool EntityAI::PrintAiId(const std::string& msg) {
  SCRIPTED(PrintAiId, msg);
  eng::error(msg + "===aiID:" + toText(aiID));
  return true;
}

// ---- States in which it doesn't think

void EntityAI::endTimedState() {
  // The id is set to 0 along with the deletion, so that a later call doesn't delete the same timer
  // again.
  if (blackBoard->timeoutId != 0) TimerHeap::DelTimer(std::exchange(blackBoard->timeoutId, 0));
  blackBoard->cdTimeStamp = 0;
  blackBoard->inLookOn = blackBoard->inLookOn_New = false;
  blackBoard->ChangeState(AIState::THINK_STATE);
}

void EntityAI::enterState(AIState state) {
  endTimedState();
  blackBoard->ChangeState(state);
}

void EntityAI::enterState(AIState state, int64_t msec, void (EntityAI::*end)()) {
  // A destroyed AI holds the spent board that it shares with others; a state or timer must not be
  // started on it.
  if (isDestroyed_) return;
  enterState(state);
  // The wide type takes signed and unsigned times alike; a negative one becomes 0 rather than a
  // huge unsigned wait.
  blackBoard->timeoutId = TimerHeap::AddTimer(uint32_t(std::max<int64_t>(msec, 0)), 0, bind(this, end));
}

void EntityAI::ProcEnterRest(uint32_t msec) {
  SCRIPTED(ProcEnterRest, msec);
  enterState(AIState::REST_STATE, msec, &EntityAI::ProcessAITimerEvent_RestEnd);
}
void EntityAI::ProcEnterDuck(uint32_t msec) {
  SCRIPTED(ProcEnterDuck, msec);
  enterState(AIState::DUCK_STATE, msec, &EntityAI::ProcessAITimerEvent_DuckEnd);
}
void EntityAI::ProcEnterAISleep(int32_t msec) {
  SCRIPTED(ProcEnterAISleep, msec);
  enterState(AIState::AISLEEP_STATE, msec, &EntityAI::ProcessAITimerEvent_AISleepEnd);
}
void EntityAI::ProcEnterCD(int32_t msec) {
  SCRIPTED(ProcEnterCD, msec);
  enterState(AIState::CD_STATE);
  // Set after enterState, which zeroes the stamp. With 1500 ms asked for and a last cast of 800
  // ms, it ends 2.3 s from now. The cast time is taken out of the board, so it lengthens one
  // cool-down only.
  blackBoard->cdTimeStamp = eng::realTimeD() + (double(msec) + std::exchange(blackBoard->skillActTime, 0)) * 0.001;
}

void EntityAI::ProcessAITimerEvent_RestEnd() {
  SCRIPTED(ProcessAITimerEvent_RestEnd);
  blackBoard->LookOn_Mode(-1);
  endTimedState();
}
void EntityAI::ProcessAITimerEvent_DuckEnd() {
  SCRIPTED(ProcessAITimerEvent_DuckEnd);
  endTimedState();
}
void EntityAI::ProcessAITimerEvent_PatrolCDEnd() {
  SCRIPTED(ProcessAITimerEvent_PatrolCDEnd);
  endTimedState();
}
void EntityAI::ProcessAITimerEvent_AISleepEnd() {
  SCRIPTED(ProcessAITimerEvent_AISleepEnd);
  endTimedState();
  // Unlike the end of a rest, this asks for a think at once, though the interval and CanThink
  // still decide.
  Think(AIEvent::Self, false);
}
void EntityAI::ProcessAITimerEvent_CDEnd() {
  SCRIPTED(ProcessAITimerEvent_CDEnd);
  // The stamp must be cleared before Think is called; otherwise Think would find it expired and
  // come back here without end.
  endTimedState();
  Think(AIEvent::CDEnd, false);
}

// ---- The creature itself, and its marks

bool EntityAI::isDead(const EntityCreature& creature) {
  // A creature without a state manager counts as living.
  return creature.stateManager && creature.stateManager->InState(state_config::AVATAR_STATE_DEATH);
}

uint32_t EntityAI::GetOwnerEntityId() {
  SCRIPTED(GetOwnerEntityId);
  return _entity ? _entity->id : 0;
}
Handle<eng::Node> EntityAI::GetTransform() {
  SCRIPTED(GetTransform);
  return _entity->GetTransform();
}
bool EntityAI::IsEntityRobotAI() {
  SCRIPTED(IsEntityRobotAI);
  return cast<EntityRobotAI>(this) != nullptr;
}
bool EntityAI::ProcIsInDeathState() {
  SCRIPTED(ProcIsInDeathState);
  return isDead(*_entity);
}
float EntityAI::GetHpPercent() {
  SCRIPTED(GetHpPercent);
  // A fraction, not a percentage: 150 of 200 gives 0.75. A maximum of 0 gives 0 instead of a
  // division by zero.
  return _entity->max_hp == 0 ? 0 : float(_entity->cur_hp) / float(_entity->max_hp);
}
int32_t EntityAI::GetEpPercent() {
  SCRIPTED(GetEpPercent);
  if (!_entity || _entity->max_ep == 0) return 0;
  // Here it is whole per cent, held between 0 and 100: 50 of 200 gives 25.
  return roundEven<int32_t>(std::clamp(float(_entity->cur_ep) / float(_entity->max_ep) * 100, 0.f, 100.f));
}
double EntityAI::GetAttriValue(int32_t attriID) {
  SCRIPTED(GetAttriValue, attriID);
  return _entity->GetAttribute(attriID);
}
int32_t EntityAI::Random(int32_t min, int32_t max) {
  SCRIPTED(Random, min, max);
  // An empty or reversed range gives min without drawing.
  return min < max ? TessikMathUtils::Random(min, max) : min;
}
bool EntityAI::ProTestBuff(int32_t buffId) {
  SCRIPTED(ProTestBuff, buffId);
  return _entity->bufferManager->ContainsBuffer(buffId);
}
void EntityAI::ProcAddBuff(int32_t buffId, int32_t msec) {
  SCRIPTED(ProcAddBuff, buffId, msec);
  _entity->bufferManager->give(buffId, float(msec));
}
void EntityAI::ProcMonsterSpeech(int32_t id, int32_t speechType) {
  SCRIPTED(ProcMonsterSpeech, id, speechType);
  // The type is read as two bits: 3 sets both flags, 4 sets neither.
  _entity->Speak(id, speechType & 1, speechType & 2);
}
void EntityAI::ProcEnterFight() {
  SCRIPTED(ProcEnterFight);
  blackBoard->AddFightingState();
}
void EntityAI::ProcCancelFightState() {
  SCRIPTED(ProcCancelFightState);
  blackBoard->RemoveFightingState();
}
bool EntityAI::ProIsFightState() {
  SCRIPTED(ProIsFightState);
  return blackBoard->inFightingState();
}
bool EntityAI::ProcIsForceBackState() {
  SCRIPTED(ProcIsForceBackState);
  return blackBoard->inForceBackState;
}
bool EntityAI::ProcIsFleeState() {
  SCRIPTED(ProcIsFleeState);
  return blackBoard->inFleeState;
}
bool EntityAI::ProcExitFleeState() {
  SCRIPTED(ProcExitFleeState);
  blackBoard->inFleeState = false;
  return true;
}
int32_t EntityAI::ProcGetFlagTimeStamp(int32_t id) {
  SCRIPTED(ProcGetFlagTimeStamp, id);
  return blackBoard->GetFlagTime(id);
}
void EntityAI::ProcSetFlag(int32_t id) {
  SCRIPTED(ProcSetFlag, id);
  blackBoard->SetFlagTime(id);
}
bool EntityAI::ProcDeleteFlag(int32_t id) {
  SCRIPTED(ProcDeleteFlag, id);
  return blackBoard->DeleteFlagTime(id);
}

bool EntityAI::ProcCmpControlStick(CmpType cmp, int32_t time) {
  SCRIPTED(ProcCmpControlStick, cmp, time);
  if (!_entity->IsPlayerAvatar() || !_entity->moveManager) return false;
  const int32_t mode = _entity->moveManager->accordingMode();
  // While the avatar follows a path or a line, the comparison fails whatever the time is.
  if (mode == AccordingMode::AccordingPath || mode == AccordingMode::AccordingLine) return false;
  const double elapsed = (eng::realTime() - PlayerAvatar::Player()->lastControlStickTime) * 1000;
  // The elapsed time stands on the left of the comparison: 2.5 s since the last use compares 2500
  // with `time`. It is capped before the rounding because a larger value would not fit into 32
  // bits.
  return CmpTypeMethod::Cmp(cmp, roundEven<int32_t>(std::min<double>(elapsed, INT32_MAX)), time);
}
