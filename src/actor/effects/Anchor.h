#pragma once
#include "actor/ACTActor.h"

// A node that an effect aims at or starts from. It reads as none once it is destroyed, and also once the actor that it
// belongs to has gone back to the pool: that model may be somebody else by now.
class Anchor {
 public:
  Anchor() = default;
  Anchor(Handle<eng::Node> node)
      : node_(node), actor_(node ? node->above<ACTActor>() : nullptr), parkings_(actor_ ? actor_->parkings() : 0) {}

  eng::Node* get() const {
    const ACTActor* actor = actor_.get();
    return actor && (actor->isParked() || actor->parkings() != parkings_) ? nullptr : node_.get();
  }
  explicit operator bool() const { return get(); }
  eng::Node* operator->() const { return &*node_; }

 private:
  Handle<eng::Node> node_;
  Handle<ACTActor> actor_;
  uint32_t parkings_ = 0;
};
