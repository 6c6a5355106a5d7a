#pragma once
#include "engine/Node.h"

class KListItemBase;

// On an item of a scrolled list: while it lies outside the window it is not drawn, and data that it marked as dirty
// waits until it comes into view.
class RenderingAgent : public eng::Component {
  CLASS(RenderingAgent, eng::Component);
  Handle<KListItemBase> Item;
  void SetBoundary(eng::Node* window) { boundary_ = window; }
  void Watch(KListItemBase* item, eng::Node* window);
  void late() override;

 private:
  bool isInside() const;
  void draw(bool on);

  Handle<eng::Node> boundary_;
  bool isDrawn_ = true;
};
