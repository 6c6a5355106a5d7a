#pragma once
#include "events/Event.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/PanelCloseButton.h"

// The bar above the windows of one feature. Its button closes them all, and so does, where there is one, an event that
// names the window which the bar belongs to.
//   class ContainerTopView : public FeatureBar {
//     CLASS(ContainerTopView, FeatureBar);
//     ContainerTopView() : FeatureBar(FunctionIdEnum::Manor, "Button_guanbi", ManorEvents::CLOSE_MANOR_PANEL) {}
//   };
class FeatureBar : public KContainer {
  CLASS(FeatureBar, KContainer);
  using CloseEvent = TessikEngine::Events::Event<int32_t>;  // with the id of a panel
  using Functions = Ref<List<Ref<GameData::function>>>;
  FIELD(0, int32_t, context);  // the panel around it
  void OnCreate() override;
  void OnEnable() override;
  void OnClosePanel(int32_t panel);

 protected:
  FeatureBar(int32_t function, std::string_view closeButton, std::optional<CloseEvent> closes = {})
      : function_(function), closes_(closes), close_(this, closeButton) {}

 private:
  const int32_t function_;  // the root of the feature
  const std::optional<CloseEvent> closes_;
  View<PanelCloseButton> close_;
  FIELD(0, Functions, _functionList, make<List<Ref<GameData::function>>>());
};
