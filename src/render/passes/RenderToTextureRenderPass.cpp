/*
 * Takes over the drawing of a host camera: the host's layer mask is saved and set to 0, and a
 * second camera draws those layers into RTOutput. Update makes the capture and hands it to later
 * passes through result; PostRender puts it on the screen when no post-process pass is in use.
 * DestroyCameraRT gives the mask back, so it must stay paired with CreateCameraRT.
 */
#include "render/passes/RenderToTextureRenderPass.h"

#include "render/camera/imageSteps.h"

DESCRIBE(RenderToTextureRenderPassSettings, RenderToTextureRenderPass)

bool RenderToTextureRenderPass::EnableRTTRenderPassFor(eng::Camera* camera) {
  if (!RenderToTextureRenderPassSettings::Enable || !camera) return false;
  RenderPassPipelineManager::use<Self>(*camera);
  return true;
}

void RenderToTextureRenderPass::DisableRTTRenderPassFor(eng::Camera* camera) {
  if (RenderToTextureRenderPassSettings::Enable) RenderPassPipelineManager::release<Self>(camera);
}

void RenderToTextureRenderPass::CreateCameraRT() {
  takeCamera("RTTCamera");
  _hostCameraCullingMaskSaved = std::exchange(HostCamera->layers, 0);
  captureAs(eng::RenderTexture::Format::RGB565);
}

void RenderToTextureRenderPass::DestroyCameraRT() {
  RenderPass::DestroyCameraRT();
  if (HostCamera) HostCamera->layers = _hostCameraCullingMaskSaved;
}

void RenderToTextureRenderPass::captureAs(eng::RenderTexture::Format format) {
  const int width = std::max(1, int(HostCamera->pixels().width)),
            height = std::max(1, int(HostCamera->pixels().height));
  // RecreateRT comes through here again and again, so a texture that still has the right size and
  // format is kept.
  if (RTOutput && RTOutput->width() == width && RTOutput->height() == height && RTOutput->format == format) return;
  RTOutput = eng::RenderTexture::create(width, height, 16, format);
  RTOutput->filter = eng::RenderTexture::Filter::Point;
}

bool RenderToTextureRenderPass::Update(uint32_t frameId, Picture& result) {
  if (!RenderPass::Update(frameId, result) || !RTCamera) return false;
  result = _RTOutput_Final = RTOutput;
  aimLike(*HostCamera, *RTCamera, result);
  // The layers the host used to draw, less those culled for this camera: 0111 with 0010 culled
  // leaves 0101.
  RTCamera->layers = _hostCameraCullingMaskSaved & RTCameraLayerMask;
  eng::drawView(*RTCamera);
  eng::globalShaderValues().set("_SceneTexture", result);
  return true;
}

bool RenderToTextureRenderPass::PostRender(const Picture& result) {
  if (!RenderPass::PostRender(result)) return false;
  if (!RenderPassPipelineManager::GetPipeline(*HostCamera).HasPostProcess())
    eng::drawImage(_RTOutput_Final, eng::drawnPicture(), g_BlitMaterial.get());
  return true;
}
