#pragma once
#include "events/CrossManorEvents.h"
#include "events/ManorEvents.h"
#include "tables/function/FunctionIdEnum.h"
#include "ui/dialogs/FeatureBar.h"

// The functions above all others of the two features.
namespace territories {
constexpr int32_t kGuilds = FunctionIdEnum::Manor, kServers = 173;
}

namespace ModuleManor {

class ContainerTopView : public FeatureBar {
  CLASS(ContainerTopView, FeatureBar);
  ContainerTopView() : FeatureBar(territories::kGuilds, ManorEvents::CLOSE_MANOR_PANEL, "Button_guanbi") {}
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class ContainerTopView : public FeatureBar {
  CLASS(ContainerTopView, FeatureBar);
  ContainerTopView() : FeatureBar(territories::kServers, CrossManorEvents::CLOSE_CROSS_MANOR_PANEL, "Button_guanbi") {}
};

}  // namespace ModuleCrossManor
