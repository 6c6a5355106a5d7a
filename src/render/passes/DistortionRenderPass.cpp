/*
 * Runs two render passes that use a second camera to draw the distortion layer.
 * DistortionRenderPass depends on the capture of RenderToTextureRenderPass: enabling it registers
 * with both, and disabling it releases both. Its Update() hands that capture to the shaders as a
 * global texture, then draws the layer and returns the new picture. NormalDepthRenderPass needs no
 * capture; it draws the layer with a replacement shader, blurs the picture and publishes it
 * globally.
 */
#include "render/passes/DistortionRenderPass.h"

#include "assets/ShaderRuntime.h"
#include "engine/layers.h"
#include "engine/world/Renderer.h"
#include "render/camera/imageSteps.h"
#include "render/passes/PostProcessEffect.h"
#include "render/passes/RenderToTextureRenderPass.h"

DESCRIBE(DistortionRenderPassSettings, DistortionRenderPass, NormalDepthRenderPassSettings, NormalDepthRenderPass)

static constexpr std::string_view kDistortionLayer = "DistortionLayer";

bool DistortionRenderPass::EnableDistortionRenderPassFor(eng::Camera* camera) {
  if (!DistortionRenderPassSettings::Enable || !RenderToTextureRenderPass::EnableRTTRenderPassFor(camera)) return false;
  // The layer's objects read the capture, so they must not be drawn into it as well.
  RenderPassPipelineManager::find<RenderToTextureRenderPass>(camera)->EnableCullingLayer(kDistortionLayer);
  RenderPassPipelineManager::use<Self>(*camera);
  return true;
}

void DistortionRenderPass::DisableDistortionRenderPassFor(eng::Camera* camera) {
  if (!DistortionRenderPassSettings::Enable || !RenderPassPipelineManager::release<Self>(camera)) return;
  // Only the last user lets the layer back into the capture. This comes before the capture's own
  // release, while that pass is still registered for this user.
  if (RenderPassPipelineManager::find<Self>(camera)->uses == 0)
    RenderPassPipelineManager::find<RenderToTextureRenderPass>(camera)->DisableCullingLayer(kDistortionLayer);
  RenderToTextureRenderPass::DisableRTTRenderPassFor(camera);
}

static eng::Node* makeDistortionBackground() {
  eng::Node* node = eng::create("DistortionBg");
  node->layer = eng::layerOf(kDistortionLayer);
  eng::MeshRenderer& renderer = *node->add<eng::MeshRenderer>();
  // Two corners each way give a single quad over the screen.
  renderer.mesh = PostProcessEffect::CreateScreenMesh(2, 2);
  // Without such bounds, culling could drop the quad, whose vertices are screen positions and not
  // places in the world.
  renderer.mesh->bounds = {{}, Vec3::one * 1e18f};  // never out of view
  renderer.shared(eng::Material::of(ShaderRuntime::Find("TESSIK2/Misc/DistortionBackGround")));
  return node;
}

void DistortionRenderPass::CreateCameraRT() {
  if (takeCamera("DistortCamera")) {
    RTCamera->layers = eng::maskOf({kDistortionLayer});
    // With UseVersion 1 the target already holds the capture, which clearing would wipe out. With
    // 0 the background quad fills the target.
    RTCamera->clear = eng::Camera::Clear::Nothing;
    RTCamera->near = HostCamera->near;
    RTCamera->far = HostCamera->far;
  }
  if (DistortionRenderPassSettings::UseVersion != 0 || _distortGO) return;
  // A node of that name already on the stage is used before a new one is made.
  _distortGO = eng::find("DistortionBg");
  if (!_distortGO) _distortGO = makeDistortionBackground();
}

void DistortionRenderPass::DestroyCameraRT() {
  RenderPass::DestroyCameraRT();
  eng::destroyNow(_distortGO.get());
}

bool DistortionRenderPass::Update(uint32_t frameId, Picture& result) {
  if (!RenderPass::Update(frameId, result) || !RTCamera) return false;
  const RenderPass* capture = RenderPassPipelineManager::find<RenderToTextureRenderPass>(HostCamera.get());
  // Without a capture there is nothing to distort, and result is left as the base class set it.
  if (!capture || !capture->RTOutput) return false;
  if (DistortionRenderPassSettings::UseVersion == 0) result = drawOverCopy(capture->RTOutput);
  if (DistortionRenderPassSettings::UseVersion == 1) result = drawInto(capture->RTOutput);
  return true;
}

RenderPass::Picture DistortionRenderPass::drawOverCopy(const Picture& capture) {
  // The picture is kept from frame to frame and made anew only when the capture's size changes.
  if (!RTOutput || RTOutput->width() != capture->width() || RTOutput->height() != capture->height()) {
    RTOutput = eng::RenderTexture::create(capture->width(), capture->height(), 0, capture->format);
    RTOutput->filter = eng::RenderTexture::Filter::Point;
  }
  eng::globalShaderValues().set("_DistortionTexture", capture);
  return drawObjects(RTOutput);
}

RenderPass::Picture DistortionRenderPass::drawInto(const Picture& capture) {
  // A picture can't be read while it is drawn into, so the objects read a copy at a quarter of the
  // size: 480 by 270 for a capture of 1920 by 1080.
  const Borrowed small(capture->width() / 4, capture->height() / 4, 0, capture->format);
  eng::drawImage(capture, small, g_BlitMaterial.get());
  eng::globalShaderValues().set("_DistortionTexture", small);
  return drawObjects(capture);
}

RenderPass::Picture DistortionRenderPass::drawObjects(const Picture& target) {
  // The host camera may have moved since the last frame, so its place and rotation are copied
  // before each drawing.
  RTCamera->node().pos(HostCamera->node().pos());
  RTCamera->node().rot(HostCamera->node().rot());
  RTCamera->target = target;
  eng::drawView(*RTCamera);
  return target;
}

bool NormalDepthRenderPass::EnableNormalDepthRenderPassFor(eng::Camera* camera) {
  if (!NormalDepthRenderPassSettings::Enable || !camera) return false;
  const Self* pass = RenderPassPipelineManager::find<Self>(camera);
  // With the limit at 100, the 101st registration on a camera is refused. A camera without the
  // pass has no count to check yet.
  if (pass && pass->uses >= NormalDepthRenderPassSettings::AllowNormalDepthTotalCount) return false;
  RenderPassPipelineManager::use<Self>(*camera);
  return true;
}

void NormalDepthRenderPass::DisableNormalDepthRenderPassFor(eng::Camera* camera) {
  if (NormalDepthRenderPassSettings::Enable) RenderPassPipelineManager::release<Self>(camera);
}

void NormalDepthRenderPass::CreateCameraRT() {
  takeCamera("NormalDepthCamera");
  if (!_normalDepthShader) _normalDepthShader = ShaderRuntime::Find("TESSIK2/Replacement/NormalDepthGeneration");
}

bool NormalDepthRenderPass::Update(uint32_t frameId, Picture& result) {
  using Settings = NormalDepthRenderPassSettings;
  if (!RenderPass::Update(frameId, result) || !RTCamera) return false;
  // A scale below 1 counts as 1, which also rules out a division by zero.
  const int scale = std::max(Settings::RTScale, 1);
  const int width = int(HostCamera->pixels().width) / scale, height = int(HostCamera->pixels().height) / scale;
  const Borrowed picture(width, height, 16, Borrowed::Format::ARGB32),
      between(width, height, 0, Borrowed::Format::ARGB32);
  aimLike(*HostCamera, *RTCamera, picture);
  // These planes replace the host camera's. A short range spreads the depth values over the near
  // part of the scene.
  const float near = RTCamera->near = Settings::CameraNearClip, far = RTCamera->far = Settings::CameraFarClip;
  RTCamera->layers = eng::maskOf({kDistortionLayer});
  eng::drawView(*RTCamera, _normalDepthShader);
  // The camera lets go of the picture before the blur reads it and writes to it.
  RTCamera->target = nullptr;
  Blur(picture, between);
  // The second blur brings the result back into picture, the one that is published.
  Blur(between, picture);
  eng::globalShaderValues().set("_GlobalNormalDepthTex", picture);
  // With the default planes this is 0.3, 18, 17.7 and about 0.056, so a shader can scale depths
  // without dividing.
  eng::globalShaderValues().set("_NormalDepthCameraParams", Vec4(near, far, far - near, 1 / (far - near)));
  return true;
}
