#pragma once
#include <deque>

#include "kernel/Type.h"

namespace Modules::Data {

// Tells the player when his fight force has risen. It is silent for the first seconds, about falls, and while a season
// takes its own figures over. During the effect of a vow the rises are added up and told after it.
class FightForceTipManager : public Object {
  CLASS(FightForceTipManager, Object);
  FIELD(0, bool, inLoginCd);        // silent
  FIELD(0, int32_t, addedSum);      // of the rises during automatic strengthening, which is told after it
  FIELD(0, bool, needToDelayShow);  // the vow's effect is playing
  FIELD(0, bool, IsInAutoStrengthen);  // strengthening goes on by itself
  void made() override;
  ~FightForceTipManager() override;

  void AddFightForceChangedTip();
  void AddFightForceChangedTipWithAddedForce(int32_t addedForce);
  void ShowFightForceTip();
  void SetDelayShowTip();
  void OnHolylightVowEffectStart();
  void OnHolylightVowEffectEnd();

 private:
  void show(int64_t rise) const;
  void tellDelayed();
  void tellSum();
  void speakAgain() { inLoginCd = false; }

  std::deque<int64_t> fightForceQueue;
  uint64_t _lastFightForce64 = 0;  // 0: not known yet
  int64_t totalChangeValue = 0;
  uint32_t delayShowTipTimerId = 0, silenceTimer_ = 0, sumTimer_ = 0;
};

}  // namespace Modules::Data

using Modules::Data::FightForceTipManager;
