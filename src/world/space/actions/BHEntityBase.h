#pragma once
#include "core/time/TimerHeap.h"
#include "engine/Node.h"
#include "net/Listeners.h"
#include "world/space/actionConstants.h"
#include "world/space/actionRecords.h"
#include "world/space/actions/ActionEntitiesUtils.h"
#include "world/space/SpaceActionManager.h"

CONSTANTS(SpaceActionStatus, NONE = 0, ON_ENTER = 1, ON_START = 2, ON_ACTIVE = 3, ON_FINISH = 4, ON_EXIT = 5);

// A running action of a space, on a node of its own. It enters when it is made and starts in the next frame. Unless its
// class knows better it then becomes active, finishes and exits at once, so most classes only say what they do:
//   class BHEntityWeaveCountAction : public ActionOf<EntityWeaveCountActionData> {
//     CLASS(BHEntityWeaveCountAction, BHEntityBase);
//     void OnActive() override;  // its work, then Finish()
//   };
// A new class needs a row in SpaceSystemAdapter. The record's next actions follow only where the class triggers them.
// The manager may make it exit at any time, without a finish. A hook that throws leaves it where it was until then.
class BHEntityBase : public eng::Component {
  CLASS(BHEntityBase, eng::Component);
  FIELD(0, Handle<SpaceActionManager>, _owner);  // none once it has exited
  FIELD(0, Handle<Scene>, _scene);
  FIELD(0, int32_t, _id);
  FIELD(0, Ref<EntityData>, _data);  // its own copy
  FIELD(0, Vec3, _nextActionPosition);
  FIELD(0, uint32_t, _nextActionEntityId);
  FIELD(0, int32_t, _status);
  FIELD(0, bool, _isPersistent);  // it doesn't exit by finishing

  int32_t GetID() const;
  int32_t GetActionID() const;
  int32_t GetStatus() const;
  int32_t status() const;
  bool IsPersistent() const;
  Ref<EntityData> data() const;

  void Enter(int32_t id, const Ref<EntityData>& data, SpaceActionManager* owner);
  void start() override;
  void Active();
  void Finish();
  void Exit();

  virtual void OnEnter();
  virtual void OnStart();   // Active
  virtual void OnActive();  // Finish
  virtual void OnFinish();
  virtual void OnExit();
  virtual void TriggerNextActions();  // or asks the server for them, where it runs the space

 protected:
  bool hasExited() const { return !_owner; }
  void startActions(const Text& actionIdList);  // here, at once and by nobody

  // Its listeners and its one timer end when it exits. A new timer replaces the running one.
  Listeners listeners_;
  void startTimer(uint32_t afterMs, int32_t everyMs, const Callback<void()>& handler);
  void stopTimer();

  // The record's region: its turn, the size of its box (1 by 1 by 1 without one), and a trigger on the action's node.
  void turnAsRecorded();
  Vec3 boxSize() const;
  Vec3 wholeBoxSize() const;  // of the records that allow no fractions
  void addTrigger(Vec3 size);
  bool isInBox(const Entity& entity) const;  // within the upright box around the trigger

 private:
  void ChangeStatus(int32_t status);
  bool NeedToInformNextActionsToServer() const;
  void InformNextActionsToServer() const;

  uint32_t timer_ = 0;
};

// Gives an action its record by the record's own class.
template<class Record, class Action = BHEntityBase> class ActionOf : public Action {
 public:
  Ref<Record> data() const { return cast<Record>(this->_data); }
};
