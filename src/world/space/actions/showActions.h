#pragma once
#include "assets/Loan.h"
#include "world/space/actions/BHEntityBase.h"

// The actions that show something to the player.

// An effect with sounds and music. It finishes at once, and stays until it is terminated.
class BHEntityPlayEffectAction : public ActionOf<EntityPlayEffectActionData> {
  CLASS(BHEntityPlayEffectAction, BHEntityBase);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnExit() override;
  void update() override;

 private:
  void setState(int32_t actionId, int32_t state);

  Loan<eng::Node> _effectObj;
  int32_t _gap = 5;  // frames until it looks for the player again
};

// Sets the state of the effects of one record.
class BHEntityCtrlEffectAction : public ActionOf<EntityCtrlEffectActionData> {
  CLASS(BHEntityCtrlEffectAction, BHEntityBase);
  void OnActive() override;
};

// A projectile. It finishes when it hits.
class BHEntityPlayBulletVisualFXAction : public ActionOf<EntityPlayBulletVisualFXActionData> {
  CLASS(BHEntityPlayBulletVisualFXAction, BHEntityBase);
  FIELD(0, Vec3, _targetPosition);
  void OnActive() override;

 private:
  void hit();
};

// A cut-scene. Its next actions follow when that has ended, or can't be played.
class BHEntityPlayCGAction : public ActionOf<EntityPlayCGActionData> {
  CLASS(BHEntityPlayCGAction, BHEntityBase);
  FIELD(0, std::string, _dramaKey);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void OnExit() override;

  // For scripts: the buff of watching, on every creature.
  void AddCGBuff() const;
  void RemoveCGBuff() const;

 private:
  bool play();
  void onDramaEnd(int32_t dramaId, const std::string& dramaKey);
};

// Counters at the top of the screen. An entry of its record is "kind:count,highest count".
class BHEntityCreateUIAction : public ActionOf<EntityCreateUIActionData> {
  CLASS(BHEntityCreateUIAction, BHEntityBase);
  void OnActive() override;
};

class BHEntitySystemNoticeAction : public ActionOf<EntitySystemNoticeActionData> {
  CLASS(BHEntitySystemNoticeAction, BHEntityBase);
  void OnActive() override;
};

// Slow motion.
class BHEntityTimeScaleAction : public ActionOf<EntityTimeScaleActionData> {
  CLASS(BHEntityTimeScaleAction, BHEntityBase);
  void OnActive() override;
};
