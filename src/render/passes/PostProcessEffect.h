#pragma once
#include "engine/Camera.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"
#include "engine/world/RenderTexture.h"

// One link in the chain of the post-process pass: it draws one picture into another with its material.
class PostProcessEffect : public Object {
  CLASS(PostProcessEffect, Object);
  static constexpr int32_t ShaderLODS[] = {300, 250, 200, 150, 100, 50};  // by quality level

  Handle<eng::Camera> HostCamera;
  Ref<eng::Material> MateralApply;  // none while it is not initialised

  bool Initialized() const { return bool(MateralApply); }
  void Initialize();  // it stays as it is when its shader can't be drawn here
  void UnInitialize() { MateralApply = nullptr; }
  int32_t QualityLevel() const { return _QualityLevel; }
  void QualityLevel(int32_t level);

  virtual bool canDraw() const { return Initialized() && HostCamera; }
  virtual void Draw(const Ref<eng::RenderTexture>& /*input*/, const Ref<eng::Texture>& /*output*/) {}

  // A grid over the whole screen, with at least two corners each way. Those inside have z = 1, those on the border 0.
  static Ref<eng::Mesh> CreateScreenMesh(int32_t VertCountX, int32_t VertCountY);

 protected:
  virtual std::string shaderName() const { return ""; }

 private:
  Ref<eng::Shader> ShaderApply;
  int32_t _QualityLevel = 0;
};
