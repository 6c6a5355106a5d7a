#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"
#include "world/scenes/SceneManager.h"

namespace eng {
class Node;
}
class BHEntityBase;
class EntityData;
class SpaceActionInspectingManager;
class SpaceData;

// Runs the script of a space: it makes running actions (actions/BHEntityBase.h) of the records of the space file,
// beginning with the first SetBeginStateAction, and ends them. An `actionId` names a record; an `id` names one running
// instance of it, and counts from 1. `position` and `entityId` tell where and by whom an action was triggered.
class SpaceActionManager : public SceneManager {
  CLASS(SpaceActionManager, SceneManager);
  TEXT_CONSTANT(ACTION_ENTITIES, "ActionEntities");  // the node above those of all actions
  FIELD(0, std::vector<int32_t>, clientSceneActions, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12);
  FIELD(0, Ref<SpaceActionInspectingManager>, _spaceActionInspectingCache);
  explicit SpaceActionManager(::Scene* scene);
  ~SpaceActionManager() override;
  void OnEnter() override;
  void OnExit() override;
  Handle<::Scene> Scene() const;

  Ref<EntityData> GetEntityData(int32_t actionId) const;  // none, with an error line, when there is no such record
  bool EntityDataContians(int32_t actionId) const;
  bool IsDelaySetBeginStateActionIsClientAction() const;  // the first one
  bool IsPassWinOrPassLoseIsClientAction() const;         // the last one

  // ---- Starting. The answer is the new id, or 0 beyond the record's limit or authority, and once all were terminated.
  int32_t CreateAction(int32_t actionId, Vec3 position, uint32_t entityId, bool fromServer);
  void CreateActions(const Text& actionIdList, Vec3 position, uint32_t entityId);  // "3,4", as the client's own starts
  void TriggerNextActions(const Text& actionIdList, Vec3 position, uint32_t entityId, uint32_t nextActionDelayTime);
  // The first record of that type, if any.
  void CreateDelaySetBeginStateAction();
  void CreateDelaySetEndStateAction();
  void CreatePassWinAction();
  void CreatePassLoseAction();
  void CreateClientSceneAction(int32_t goneTime);  // the timers among clientSceneActions, with so many ms already gone
  bool ExistAction(int32_t actionId) const;        // was it ever started?
  int32_t GetTriggeredCount(int32_t actionId) const;

  // ---- Ending, without a finish
  void DeleteAction(int32_t id);
  bool TerminateActions(int32_t actionId);  // newest first; false when none runs
  void TerminateAllActions();               // for good

  void OnActionStatusChange(int32_t id, int32_t actionId, int32_t status);
  void AddInspectingCache(int32_t type, int32_t actionId);

 private:
  struct ActionCounter {
    std::vector<int32_t> running;  // ids, oldest first
    int32_t triggeredCount = 0;
  };
  int32_t CreateAction(const Ref<EntityData>& data, Vec3 position, uint32_t entityId, bool fromServer);
  bool mayStart(const EntityData& record, bool fromServer) const;
  Ref<EntityData> firstOfType(std::string_view type) const;
  void startFirstOfType(std::string_view type);
  void CreateSpaceSetting();
  void CreateSetBeginStateAction();
  void RemoveFromSpaceActionList(int32_t id);
  void startDelayed(int32_t delayId, const Text& actionIdList, Vec3 position, uint32_t entityId);

  Ref<SpaceData> _spaceData;
  Handle<eng::Node> _spaceSettingObj;
  OrderedMap<int32_t, Handle<BHEntityBase>> _spaceActionDict;  // by id
  OrderedMap<int32_t, ActionCounter> _actionCounterList;       // by action id
  OrderedMap<int32_t, uint32_t> delayTimers_;                  // by a number of their own
  int32_t lastId_ = 0, lastDelayId_ = 0;
  bool isOver_ = false;
};
