#pragma once
#include "world/space/actions/BHEntityBase.h"

// The actions that steer the script itself. None of them starts its record's next actions.

// Ends other actions. It succeeds when each of them was running.
class BHEntityTerminateAction : public ActionOf<EntityTerminateActionData> {
  CLASS(BHEntityTerminateAction, BHEntityBase);
  void OnActive() override;
};

// Draws actions by their weights.
class BHEntityRandomAction : public ActionOf<EntityRandomActionData> {
  CLASS(BHEntityRandomAction, BHEntityBase);
  void OnActive() override;
};

// Starts the actions that are listed for the camp of whoever has triggered it.
class BHEntityJudgeAction : public ActionOf<EntityJudgeActionData> {
  CLASS(BHEntityJudgeAction, BHEntityBase);
  void OnActive() override;
};

// Offers the player some actions; the scripts show them.
class BHEntityChoiceAction : public ActionOf<EntityChoiceActionData> {
  CLASS(BHEntityChoiceAction, BHEntityBase);
  void OnActive() override;
};

// Changes the score that conditions keep.
class BHEntityCountAction : public ActionOf<EntityCountActionData> {
  CLASS(BHEntityCountAction, BHEntityBase);
  void OnActive() override;
};

// Counts a wave of the dungeon.
class BHEntityWeaveCountAction : public ActionOf<EntityWeaveCountActionData> {
  CLASS(BHEntityWeaveCountAction, BHEntityBase);
  void OnActive() override;
};

// These four only finish, which conditions can wait for.
class BHEntityDispatchAction : public ActionOf<EntityDispatchActionData> {
  CLASS(BHEntityDispatchAction, BHEntityBase);
};

class BHEnterInstanceAction : public ActionOf<EnterInstanceActionData> {
  CLASS(BHEnterInstanceAction, BHEntityBase);
};

class BHEntityCreateElevatorAction : public ActionOf<EntityCreateElevatorActionData> {
  CLASS(BHEntityCreateElevatorAction, BHEntityBase);
};

class BHCombatUpdateAction : public ActionOf<CombatUpdateActionData> {
  CLASS(BHCombatUpdateAction, BHEntityBase);
};
