#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"
#include "world/player/playerActions.h"

// Decides which of the player's actions runs, which wait, and which are dropped. Controls go through
// PlayerCommandManager.
class PlayerActionManager : public Object, public Singleton<PlayerActionManager> {
  CLASS(PlayerActionManager, Object);
  using Actions = Ref<List<Ref<BaseAction>>>;
  static PlayerActionManager* GetInstance() { return Instance(); }
  FIELD(0, Ref<BaseAction>, currentAction);                        // may be none
  FIELD(0, Actions, waitingQueue, make<List<Ref<BaseAction>>>());  // the oldest first
  STATIC_FIELD(float, _lastActionTime);                            // the real time at which an action last had a step

  void made() override;
  void LoadGlobalSetting();
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void Update();

  static Actions CreateActionQueue();
  static void ReturnActionQueue(const Actions& list);
  void AddActionQueue(const Actions& list);  // empties the list; an action that may run does so at once
  void add(const Ref<BaseAction>& action);   // the same for one
  void StopCurrentAction();
  void CleanWaitingQueue();
  void StopAllActions();  // but not the buffered skills

  Ref<BaseAction> GetCurrentAction() const;
  Actions GetWaitingQueue() const;
  Ref<BaseAction> GetFirstWaitting() const;
  bool HasActionByDefine(int32_t define) const;
  static float GetlastActionTime();

  // Skills that couldn't be cast when they were pressed are tried again after the common cool-down.
  void AddToSkillActionQueue(const Ref<BaseAction>& action);
  void ClearSkillActionQueue();
  int32_t GetSkillActioncount();

 private:
  void AddWaitingQueue(const Actions& list);
  Ref<BaseAction> GetNextAction();
  void CheckWaitingQueue();
  uint32_t GetActionQueuePri(const Actions& list) const;
  bool GetActionCanWait(const Actions& list) const;
  Ref<BaseAction> GetSkillAction();
  void UpdateSkillActionList();
  void OnActionStart();
  void OnActionEnd();
  void OnActionFail();
  void OnIdle();

  int32_t _actionQueueMax = 5;
  float _actionLifeTime = 1;  // seconds for which an action waits
  std::vector<Ref<BaseAction>> _skillActionList;
};
