#pragma once
#include "actor/testscene/settings.h"

// Plays skills on the actor under test: by their keys, and the chosen one by the space bar.
class ACTEditDriver : public eng::Component {
  CLASS(ACTEditDriver, eng::Component);
  FIELD(0, Ref<ACTDataSetting>, CustomSetting, make<ACTDataSetting>());
  FIELD(0, int32_t, CurrentSelectSkillID);
  void PlayAction(int32_t actionID);
  void update() override;
};
