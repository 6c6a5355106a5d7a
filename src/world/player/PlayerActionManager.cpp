/*
 * Runs one action at a time and keeps the others in a queue. AddActionQueue may stop the running
 * action, lines up the new ones and calls Update at once. Update moves a buffered skill into the
 * queue when the common cool-down is over, then steps the current action or starts the next, and
 * at last drops those that waited too long. The buffered skills are a list of their own with their
 * own deadlines. Update runs by itself only between OnPlayerEnterWorld and OnPlayerLeaveWorld.
 */
#include "world/player/PlayerActionManager.h"

#include "combat/skills/SkillManager.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/player/parameterText.h"
#include "world/player/playerActions.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerActionManager)

void PlayerActionManager::made() { LoadGlobalSetting(); }

void PlayerActionManager::LoadGlobalSetting() {
  SCRIPTED(LoadGlobalSetting);
  constexpr int32_t kCapacity = 85, kLifeTimeMs = 86;
  // At least 1, even if the parameter is 0 or negative; 5 if it is no number.
  _actionQueueMax = std::max(1, tryParse<int32_t>(parameterText(kCapacity)).value_or(5));
  // From milliseconds to seconds: 1500 becomes 1.5.
  _actionLifeTime = tryParse<float>(parameterText(kLifeTimeMs)).value_or(1000) * 0.001f;
}

void PlayerActionManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  TessikWorld::RegisterUpdate<PlayerActionManagerUpdateDelegate>("PlayerActionManager.Update",
                                                                 bind(this, &PlayerActionManager::Update));
}

// The next character doesn't carry out what was asked of this one.
void PlayerActionManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  TessikWorld::UnregisterUpdate("PlayerActionManager.Update", bind(this, &PlayerActionManager::Update));
  // This stops the current action but leaves it set, and doesn't touch the buffered skills, hence
  // the two steps after it.
  StopAllActions();
  ClearSkillActionQueue();
  currentAction = nullptr;
}

void PlayerActionManager::Update() {
  SCRIPTED(Update);
  const auto player = PlayerAvatar::Player();
  if (!player) return;
  // GetCommonCD is compared as the moment at which the cool-down ends. add calls Update again from
  // within, and each such nested call takes a further skill out of the buffer.
  if (!_skillActionList.empty() && player->skillManager->GetCommonCD() < eng::frameRealTime())
    if (const auto buffered = GetSkillAction()) add(buffered);

  // A reference of its own keeps the action alive if its step clears or replaces currentAction.
  if (const Ref<BaseAction> action = currentAction) {
    const uint32_t state = action->Does();
    _lastActionTime = eng::realTime();
    // While the action goes on, the queue isn't searched for expired ones; that waits for the pass
    // in which it ends or fails.
    if (state == PlayerActionState::ACTION_STATE_DOING) return;
    if (state == PlayerActionState::ACTION_STATE_END) OnActionEnd();
    if (state == PlayerActionState::ACTION_STATE_FAIL) OnActionFail();
  } else if ((currentAction = GetNextAction())) {
    // It is only started in this pass. Its first Does comes with the next Update.
    OnActionStart();
  } else {
    OnIdle();
  }
  CheckWaitingQueue();
}

void PlayerActionManager::OnActionStart() {
  SCRIPTED(OnActionStart);
  // The temporary reference holds the action through Start, even if that puts another in its
  // place.
  Ref(currentAction)->Start();
}
void PlayerActionManager::OnActionEnd() {
  SCRIPTED(OnActionEnd);
  currentAction = nullptr;
}
void PlayerActionManager::OnActionFail() {
  SCRIPTED(OnActionFail);
  currentAction = nullptr;
}
void PlayerActionManager::OnIdle() { SCRIPTED(OnIdle); }

// ---- the waiting queue

PlayerActionManager::Actions PlayerActionManager::CreateActionQueue() {
  SCRIPTED_STATIC(PlayerActionManager, CreateActionQueue);
  return make<List<Ref<BaseAction>>>();
}
void PlayerActionManager::ReturnActionQueue(const Actions& list) {
  SCRIPTED_STATIC(PlayerActionManager, ReturnActionQueue, list);
  // The caller's list is emptied, so nobody may count on its contents after handing it in.
  list->items.clear();
}

void PlayerActionManager::add(const Ref<BaseAction>& action) {
  const Actions list = CreateActionQueue();
  list->items.push_back(action);
  AddActionQueue(list);
}

void PlayerActionManager::AddActionQueue(const Actions& list) {
  SCRIPTED(AddActionQueue, list);
  const uint32_t priority = GetActionQueuePri(list);
  // With a running action of priority 2, a list of 3 stops it, one of 2 does so only if canBreak
  // is set, and one of 1 has to line up.
  if (currentAction &&
      (currentAction->priority < priority || (currentAction->priority == priority && currentAction->canBreak))) {
    StopCurrentAction();
    currentAction = nullptr;
  }
  AddWaitingQueue(list);
  // Saves the new action a wait until the next frame. If the current one wasn't stopped, it gets
  // an extra step here.
  Update();
}

// Only actions that can wait line up behind each other; any other replaces all that waited.
void PlayerActionManager::AddWaitingQueue(const Actions& list) {
  SCRIPTED(AddWaitingQueue, list);
  auto& waiting = waitingQueue->items;
  // A single action that can wait is enough for its whole list to count as waiting. An empty queue
  // doesn't count, but then there is nothing to clear.
  if (!GetActionCanWait(waitingQueue) || !GetActionCanWait(list)) waiting.clear();
  for (const auto& action : std::vector(list->items)) {
    if (action->canWait) action->overtime = eng::realTime() + _actionLifeTime;
    waiting.push_back(action);
  }
  // The newest stay: with a maximum of 5 and 7 in the queue, the first two go.
  if (GetActionCanWait(waitingQueue) && std::ssize(waiting) > _actionQueueMax)
    waiting.erase(waiting.begin(), waiting.end() - _actionQueueMax);
  ReturnActionQueue(list);
}

// Those that still have to wait are dropped when a later one can run.
Ref<BaseAction> PlayerActionManager::GetNextAction() {
  SCRIPTED(GetNextAction);
  auto& waiting = waitingQueue->items;
  for (size_t i = 0; i < waiting.size(); i++) {
    const Ref<BaseAction> action = waiting[i];
    if (action->canWait && action->NeedWaiting()) continue;
    // Takes out the action and those skipped before it: if the third can run, i is 2 and three go.
    // The limit matters if NeedWaiting itself has shortened the queue.
    waiting.erase(waiting.begin(), waiting.begin() + std::min(i + 1, waiting.size()));
    return action;
  }
  return nullptr;
}

void PlayerActionManager::CheckWaitingQueue() {
  SCRIPTED(CheckWaitingQueue);
  auto& waiting = waitingQueue->items;
  // Deadlines are set on joining the queue, so the oldest stand in front, and the search ends at
  // the first action that is still in time or can't wait.
  while (!waiting.empty() && waiting.front()->canWait && waiting.front()->overtime <= eng::realTime())
    waiting.erase(waiting.begin());
}

uint32_t PlayerActionManager::GetActionQueuePri(const Actions& list) const {
  SCRIPTED(GetActionQueuePri, list);
  // An empty list gets 0, so it can't outrank a running action.
  uint32_t highest = 0;
  for (const auto& action : *list) highest = std::max(highest, action->priority);
  return highest;
}
bool PlayerActionManager::GetActionCanWait(const Actions& list) const {
  SCRIPTED(GetActionCanWait, list);
  return std::ranges::any_of(list->items, [](const auto& action) { return action->canWait; });
}

void PlayerActionManager::StopCurrentAction() {
  SCRIPTED(StopCurrentAction);
  // currentAction stays set; the callers clear it afterwards.
  if (const Ref<BaseAction> action = currentAction) action->Stop();
}
void PlayerActionManager::CleanWaitingQueue() {
  SCRIPTED(CleanWaitingQueue);
  waitingQueue->items.clear();
}
void PlayerActionManager::StopAllActions() {
  SCRIPTED(StopAllActions);
  StopCurrentAction();
  CleanWaitingQueue();
}

// ---- questions

Ref<BaseAction> PlayerActionManager::GetCurrentAction() const {
  SCRIPTED(GetCurrentAction);
  return currentAction;
}
PlayerActionManager::Actions PlayerActionManager::GetWaitingQueue() const {
  SCRIPTED(GetWaitingQueue);
  return waitingQueue;
}
Ref<BaseAction> PlayerActionManager::GetFirstWaitting() const {
  SCRIPTED(GetFirstWaitting);
  return waitingQueue->items.empty() ? nullptr : waitingQueue->items.front();
}
bool PlayerActionManager::HasActionByDefine(int32_t define) const {
  SCRIPTED(HasActionByDefine, define);
  // The test for null is for currentAction, which may be none.
  const auto fits = [&](const Ref<BaseAction>& action) { return action && action->define == define; };
  return fits(currentAction) || std::ranges::any_of(waitingQueue->items, fits);
}
float PlayerActionManager::GetlastActionTime() {
  SCRIPTED_STATIC(PlayerActionManager, GetlastActionTime);
  return _lastActionTime;
}

// ---- the buffered skills

void PlayerActionManager::AddToSkillActionQueue(const Ref<BaseAction>& action) {
  SCRIPTED(AddToSkillActionQueue, action);
  // Uses the clock of the frame, as UpdateSkillActionList does; the waiting queue goes by
  // eng::realTime instead. The two must not be mixed.
  action->overtime = eng::frameRealTime() + _actionLifeTime;
  // Expired skills go first, so that they don't cost one that is still in time its place.
  UpdateSkillActionList();
  if (std::ssize(_skillActionList) >= _actionQueueMax) _skillActionList.erase(_skillActionList.begin());
  _skillActionList.push_back(action);
}

void PlayerActionManager::ClearSkillActionQueue() {
  SCRIPTED(ClearSkillActionQueue);
  _skillActionList.clear();
}

int32_t PlayerActionManager::GetSkillActioncount() {
  SCRIPTED(GetSkillActioncount);
  UpdateSkillActionList();
  return int32_t(_skillActionList.size());
}

Ref<BaseAction> PlayerActionManager::GetSkillAction() {
  SCRIPTED(GetSkillAction);
  UpdateSkillActionList();
  // Update saw a filled list, but all of it may just have expired.
  if (_skillActionList.empty()) return nullptr;
  const Ref<BaseAction> oldest = _skillActionList.front();
  _skillActionList.erase(_skillActionList.begin());
  return oldest;
}

void PlayerActionManager::UpdateSkillActionList() {
  SCRIPTED(UpdateSkillActionList);
  std::erase_if(_skillActionList, [](const auto& action) { return eng::frameRealTime() > action->overtime; });
}
