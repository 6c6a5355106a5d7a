#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"

// Shows the state of the local player over everything else, once more than five fingers have touched the screen.
class ShowInformation : public eng::Component {
  CLASS(ShowInformation, eng::Component);
  FIELD(0, bool, show);
  void update() override;
  void destroy() override { eng::destroy(overlay_.get()); }

 private:
  void makeOverlay();
  void hide() { show = false; }

  Handle<eng::Node> overlay_;
  Handle<eng::Text> lines_;
};
