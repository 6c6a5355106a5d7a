// The events of the widgets as the scripts see them: icon.onClickIcon:AddListener(function(object) ... end).
#include "ui/kit/eventRows.h"
#include "ui/models/PerspectiveModelComponent.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/input/holdButtons.h"
#include "ui/widgets/input/pointerRelays.h"
#include "ui/widgets/KParticle.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/PageableScrollView.h"
#include "ui/widgets/lists/scrollPages.h"
#include "ui/widgets/panelHelpers.h"
#include "ui/widgets/SkillIcon.h"
#include "ui/widgets/tweens/TweenProgressBar.h"

namespace script::kit {

constinit Method widgetEvents[] = {EVENTS};

[[maybe_unused]] const bool widgetEventsListed = enlist({widgetEvents});

}  // namespace script::kit
