#pragma once
#include "engine/Node.h"
#include "render/passes/RenderPassPipeline.h"

struct DistortionRenderPassSettings : Object {
  CLASS(DistortionRenderPassSettings, Object);
  STATIC_FIELD(bool, Enable, true);
  STATIC_FIELD(int32_t, AllowDistortionTotalCount);  // only kept
  STATIC_FIELD(int32_t, UseVersion);                 // 0: into a picture of its own; 1: into the capture
};

// Draws the objects on "DistortionLayer", which read the capture as "_DistortionTexture" and are left out of it.
class DistortionRenderPass : public RenderPass {
  CLASS(DistortionRenderPass, RenderPass);
  static constexpr RenderPassID ID = RenderPassID::RPID_DISTORTION;

  static bool EnableDistortionRenderPassFor(eng::Camera* camera);
  static void DisableDistortionRenderPassFor(eng::Camera* camera);

  bool Update(uint32_t frameId, Picture& result) override;

 protected:
  void CreateCameraRT() override;
  void DestroyCameraRT() override;

 private:
  Picture drawOverCopy(const Picture& capture);
  Picture drawInto(const Picture& capture);
  Picture drawObjects(const Picture& target);

  Handle<eng::Node> _distortGO;  // shows the capture behind them
};

struct NormalDepthRenderPassSettings : Object {
  CLASS(NormalDepthRenderPassSettings, Object);
  STATIC_FIELD(bool, Enable, true);
  STATIC_FIELD(int32_t, AllowNormalDepthTotalCount, 100);  // registrations on one camera
  STATIC_FIELD(float, CameraNearClip, 0.3f);
  STATIC_FIELD(float, CameraFarClip, 18);
  STATIC_FIELD(int32_t, RTScale, 4);
};

// Publishes a small, blurred picture of the normals and depths of the same objects as "_GlobalNormalDepthTex".
class NormalDepthRenderPass : public RenderPass {
  CLASS(NormalDepthRenderPass, RenderPass);
  static constexpr RenderPassID ID = RenderPassID::RPID_NORMALDEPTH;

  static bool EnableNormalDepthRenderPassFor(eng::Camera* camera);
  static void DisableNormalDepthRenderPassFor(eng::Camera* camera);

  bool Update(uint32_t frameId, Picture& result) override;

 protected:
  void CreateCameraRT() override;

 private:
  Ref<eng::Shader> _normalDepthShader;
};
