#pragma once
#include "engine/ui/PointerEvent.h"
#include "ui/kit/KComponentEvent.h"
#include "ui/kit/KContainer.h"

// Turns a model about the vertical while the player drags across the rectangle of its node.
class ModelDragComponent : public eng::Component {
  CLASS(ModelDragComponent, eng::Component);
  CONSTANT(float, ROTE_SPEED, 1);  // degrees for each unit
  FIELD(0, bool, Dragable, true);  // without it the rectangle still catches the pointer

  void SetDragable(bool state);            // without it the pointer passes through
  void SetModel(Handle<eng::Node> model);  // these two destroy the model before, at once
  void Clear();

  void made() override;
  void beginDrag(eng::PointerEvent& event) override;
  void drag(eng::PointerEvent& event) override;

 private:
  std::optional<Vec2> pointerAt(const eng::PointerEvent& event) const;

  Handle<eng::Node> model_;
  Vec3 axis_ = Vec3::up;  // in the model's own space
  Vec2 currentPosition_;
};

// These two hand a drag on.
class DragableComponent : public eng::Component {
  CLASS(DragableComponent, eng::Component);
  KComponentEvent<eng::PointerEvent*> onBeginDrag, onDrag, onEndDrag;
  void beginDrag(eng::PointerEvent& event) override { onBeginDrag.Invoke(&event); }
  void drag(eng::PointerEvent& event) override { onDrag.Invoke(&event); }
  void endDrag(eng::PointerEvent& event) override { onEndDrag.Invoke(&event); }
};

namespace Common::ExtendComponent::Dragable {
class KDragable : public KContainer {
  CLASS(KDragable, KContainer);
  KComponentEvent<KDragable*, eng::PointerEvent*> onBegineDrag, onDrag, onEndDrag;
  void beginDrag(eng::PointerEvent& event) override { onBegineDrag.Invoke(this, &event); }
  void drag(eng::PointerEvent& event) override { onDrag.Invoke(this, &event); }
  void endDrag(eng::PointerEvent& event) override { onEndDrag.Invoke(this, &event); }
};
}  // namespace Common::ExtendComponent::Dragable

using Common::ExtendComponent::Dragable::KDragable;
