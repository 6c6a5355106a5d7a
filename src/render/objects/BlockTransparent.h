#pragma once
#include "engine/Component.h"
#include "engine/world/Material.h"

// On scenery with a collider: it is seen through while it hides the player from the camera.
class BlockTransparent : public eng::Component {
  CLASS(BlockTransparent, eng::Component);
  STATIC_FIELD(Ref<eng::Shader>, s_BlockShader);
  FIELD(0, float, _CheckTime, 0.33333f);  // seconds between two looks
  FIELD(0, bool, _IsBlock);

  void CheckBlock();
  void ChangeMaterial(bool isBlock);
  void enable() override;
  void visible() override { _IsVisible = true; }
  void invisible() override { _IsVisible = false; }
  void update() override;

 private:
  float _PassTime = 0;
  bool _IsVisible = false;
  Ref<eng::Shader> _NormalShader;
};
