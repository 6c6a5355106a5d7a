#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// What the two modes of the stick share: the model turns and runs where ControlStickState points.
class AccordingSteering : public AccordingStateBase {
  CLASS(AccordingSteering, AccordingStateBase);
  void Reuse(EntityCreature* owner) override;
  virtual void Move(Vec3 movement);
  virtual void StopMove();

 protected:
  bool steer();  // false: the stick is switched off
  bool _moving = false;
};

// The player's usual mode. The keys write the stick, too.
class AccordingStick : public AccordingSteering {
  CLASS(AccordingStick, AccordingSteering);
  void Reuse(EntityCreature* owner) override;
  bool Update() override;
  void OnLeave() override;
  void Move(Vec3 movement) override;
  void TryClearPlayerAction();  // skills that wait are dropped

 private:
  double _nextClearTime = 0;
};

// A mode that lasts for a part of a skill.
class AccordingSkill : public AccordingSteering {
  CLASS(AccordingSkill, AccordingSteering);
  bool Reset(float duration);
  bool Update() override;

 private:
  double _endTime = 0;  // in real time
};

// The stick during a skill that allows moving. Letting go of it ends the mode.
class AccordingStickInSkill : public AccordingSkill {
  CLASS(AccordingStickInSkill, AccordingSkill);
  static constexpr int32_t kMode = AccordingMode::AccordingStickInSkill;
  bool Update() override;
  void StopMove() override;
  void ChangeAccordingMode(int32_t mode);  // of the player, also as his default
};
