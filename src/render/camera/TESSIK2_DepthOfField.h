/*
 * Declares the depth of field effect, whose materials, depth shader and depth camera are made once
 * in start and used again for each image.
 */
#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"
#include "engine/world/Material.h"

// On a camera: blurs what lies behind the focus.
class TESSIK2_DepthOfField : public eng::Component {
  CLASS(TESSIK2_DepthOfField, eng::Component);
  FIELD(0, Handle<eng::Node>, _FocusObj);  // none: the camera itself
  FIELD(0, float, _FocusOffset, 2);
  // Must not be 0, because image divides by it.
  FIELD(0, float, _VaryDistance, 20);
  FIELD(0, float, _BlurRange, 0.005f);

  void start() override;
  void image(eng::RenderTexture& source, eng::Texture* target) override;

 private:
  bool canDraw() const;
  void drawDepth(const eng::Camera& camera, const Ref<eng::Texture>& target);

  Ref<eng::Material> _DownsampleMtrl, _BlurMtrl, _DofMtrl;
  Ref<eng::Shader> _DepthShader;
  Handle<eng::Camera> _DepthCam;
};
