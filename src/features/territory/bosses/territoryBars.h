/*
 * Gives the panels of both features their top bar, by passing FeatureBar a function id, the name
 * of the close button and the event for closing. The two classes share one name, so the namespace
 * alone decides which event goes out.
 */
#pragma once
#include "events/CrossManorEvents.h"
#include "events/ManorEvents.h"
#include "features/functions/FunctionIdEnum.h"
#include "ui/dialogs/FeatureBar.h"

// The functions above all others of the two features.
namespace territories {
constexpr int32_t kGuilds = FunctionIdEnum::Manor, kServers = 173;
}

namespace ModuleManor {

class ContainerTopView : public FeatureBar {
  CLASS(ContainerTopView, FeatureBar);
  ContainerTopView() : FeatureBar(territories::kGuilds, "Button_guanbi", ManorEvents::CLOSE_MANOR_PANEL) {}
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class ContainerTopView : public FeatureBar {
  CLASS(ContainerTopView, FeatureBar);
  ContainerTopView() : FeatureBar(territories::kServers, "Button_guanbi", CrossManorEvents::CLOSE_CROSS_MANOR_PANEL) {}
};

}  // namespace ModuleCrossManor
