/*
 * Declares the pass that draws in place of its host camera, the switch that its two static entry
 * points check, and the state kept between creating and destroying the capture.
 */
#pragma once
#include "engine/Node.h"
#include "render/passes/RenderPassPipeline.h"

struct RenderToTextureRenderPassSettings : Object {
  CLASS(RenderToTextureRenderPassSettings, Object);
  STATIC_FIELD(bool, Enable, true);
};

// Captures the host's view in RTOutput, and shows it unless the post-process pass does.
class RenderToTextureRenderPass : public RenderPass {
  CLASS(RenderToTextureRenderPass, RenderPass);
  static constexpr RenderPassID ID = RenderPassID::RPID_RTT;

  static bool EnableRTTRenderPassFor(eng::Camera* camera);
  static void DisableRTTRenderPassFor(eng::Camera* camera);

  void captureAs(eng::RenderTexture::Format format);
  bool Update(uint32_t frameId, Picture& result) override;
  bool PostRender(const Picture& result) override;

 protected:
  // Keeps the current format, so a change to ARGB32 through captureAs outlives a new screen size.
  // RTOutput must exist by then, which CreateCameraRT sees to.
  void RecreateRT() override { captureAs(RTOutput->format); }
  void CreateCameraRT() override;
  void DestroyCameraRT() override;

 private:
  uint32_t _hostCameraCullingMaskSaved = ~0u;
  Picture _RTOutput_Final;  // this frame's capture
};
