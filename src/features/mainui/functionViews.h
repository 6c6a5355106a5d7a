#pragma once
#include "features/mainui/buttons/FunctionRecommendData.h"
#include "ui/kit/KContainer.h"
#include "ui/widgets/KParticleExtend.h"

// The parts of the main interface that lead into the features.
namespace ModuleMainUI {

// Leads to the next boss of the main line.
class ChallengeBossView : public KContainer {
  CLASS(ChallengeBossView, KContainer);
  FIELD(0, Ref<KParticleExtend>, particle);  // its guide; may be none
};

class StrongerTipListItem : public KContainer {
  CLASS(StrongerTipListItem, KContainer);
};

}  // namespace ModuleMainUI
