#pragma once
#include "engine/Node.h"

// Passes the hooks of a node on to those who are no components.
class ACTEventListener : public eng::Component {
  CLASS(ACTEventListener, eng::Component);
  using VoidDelegate = Callback<void(eng::Node*)>;
  static Found<ACTEventListener> Get(eng::Node* node);  // added when the node has none

  FIELD(0, Value, parameter);  // free for the user
  CallbackList<eng::Node*> onUpdate, onDestroy, onBecameVisible, onBecameInvisible;

  void update() override { onUpdate.run(&node()); }
  void destroy() override { onDestroy.run(&node()); }
  void visible() override { onBecameVisible.run(&node()); }
  void invisible() override { onBecameInvisible.run(&node()); }
};
