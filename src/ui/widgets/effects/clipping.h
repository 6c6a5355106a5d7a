#pragma once
#include "engine/ui/Graphic.h"
#include "engine/world/Material.h"

// Hides the images and texts below its node while it sticks out of a mask: in mode 1 by more than half, in mode 2 by
// more than a part of its size, from mode 3 on at all. It looks in every fourth frame.
class UIMaskHideController : public eng::Component {
  CLASS(UIMaskHideController, eng::Component);
  FIELD(0, Handle<eng::Node>, m_mask);  // none: the nearest above
  FIELD(0, int32_t, _mode, 1);
  FIELD(0, float, _modeFactor, 0.3f);
  FIELD(0, bool, _forceHide);  // it switches the whole node; then its owner calls DoUpdate

  void Reset();  // measures itself and the mask, and gathers the graphics that are shown
  void SetMode(int32_t mode, float factor, bool forceHide);
  void DoUpdate();

  void start() override { Reset(); }
  void update() override;

 private:
  bool isHiddenAlong(float Vec2::*axis, Rect own) const;

  std::vector<Handle<eng::Graphic>> graphics_;
  std::optional<Rect> window_;  // this and the size in the world
  Vec2 size_;
  int32_t tick_ = 0;
  bool isShown_ = true;
};

// Tells the materials of the effects and models below its node the rectangle in which they may be seen.
class UIEffectClip : public eng::Component {
  CLASS(UIEffectClip, eng::Component);
  FIELD(0, Handle<eng::Node>, m_rectTrans);
  FIELD(0, Handle<eng::Node>, m_rectTrans2);  // may be none; else what both cover counts
  FIELD(0, float, scaleX, 1);
  FIELD(0, float, scaleY, 1);
  FIELD(0, float, scaleX2, 1);
  FIELD(0, float, scaleY2, 1);

  void Clip(bool ResetMaterial, bool autoFindMask);
  void GetClipRenderers();
  void ResetClipArea();  // after the mask has moved

 private:
  std::vector<Ref<eng::Material>> materials_;
  bool hasMaterials_ = false;
};
