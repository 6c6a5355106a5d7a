/*
 * Takes the passes of a camera through a frame: update hands each one the shared picture _RTOut in
 * order of id, preCull repeats that when a pass was gained since, and postDraw lets them show the
 * result. AddRenderPass gives a pass its host camera and initializes it. RemoveRenderPass only
 * puts it to sleep, so a later registration revives the same object; disable drops the passes for
 * good.
 */
#include "render/passes/RenderPassPipeline.h"

#include "engine/layers.h"
#include "engine/Node.h"
#include "render/camera/imageSteps.h"

DESCRIBE(RenderPass, RenderPassPipeline)

void RenderPass::Initialize() {
  if (Initialized) return;
  if (!g_BlitMaterial) g_BlitMaterial = drawableMaterial("Hidden/BlitCopy");
  if (HostCamera) CreateCameraRT();
  Initialized = true;
}

void RenderPass::UnInitialize() {
  // The exchange lets DestroyCameraRT run once for each Initialize, so nothing is put back twice.
  if (std::exchange(Initialized, false)) DestroyCameraRT();
}

void RenderPass::EnableCullingLayer(std::string_view layerName) { RTCameraLayerMask &= ~eng::maskOf({layerName}); }

void RenderPass::DisableCullingLayer(std::string_view layerName) { RTCameraLayerMask |= eng::maskOf({layerName}); }

void RenderPass::Blur(const Picture& source, const Picture& target) {
  eng::drawImage(source, target, g_BlitMaterial.get(), 2);
}

bool RenderPass::Update(uint32_t frameId, Picture&) {
  if (!Initialized || !HostCamera) return false;
  if (frameId != FrameID) {
    FrameID++;
    RecreateRT();
  }
  return true;
}

void RenderPass::DestroyCameraRT() {
  if (RTCamera) RTCamera->node().active(false);
  RTOutput = nullptr;
}

bool RenderPass::takeCamera(const std::string& name) {
  // A camera already on a node of that name is taken over, so passes of different hosts can share
  // it; otherwise one is made.
  if (const eng::Node* shared = RTCamera ? nullptr : eng::find(name)) RTCamera = shared->get<eng::Camera>();
  const bool isNew = !RTCamera;
  if (isNew) {
    RTCamera = eng::create(name)->add<eng::Camera>();
    RTCamera->enabled(false);
  }
  RTCamera->node().active(true);
  return isNew;
}

bool RenderPassPipeline::HasPostProcess() const {
  const RenderPass* pass = GetRenderPass(RenderPassID::RPID_POSTPROCESS);
  // Being in the map is not enough, since a released pass stays there with uses at 0.
  return pass && pass->uses > 0;
}

RenderPass* RenderPassPipeline::GetRenderPass(RenderPassID id) const {
  const auto found = _RenderPasses.find(id);
  return found == _RenderPasses.end() ? nullptr : found->second.get();
}

void RenderPassPipeline::AddRenderPass(RenderPassID id, const Ref<RenderPass>& pass) {
  if (!pass) return;
  // try_emplace keeps a pass that is already under this id and ignores the new one. The host must
  // be set before Initialize, which builds the camera only when there is a host, and gainedPass_
  // must look at the flag before Initialize sets it.
  RenderPass& kept = *_RenderPasses.try_emplace(id, pass).first->second;
  kept.HostCamera = node().get<eng::Camera>();
  gainedPass_ |= !kept.Initialized;
  kept.Initialize();
}

void RenderPassPipeline::RemoveRenderPass(RenderPassID id) {
  if (RenderPass* pass = GetRenderPass(id)) pass->UnInitialize();
}

void RenderPassPipeline::update() {
  gainedPass_ = false;
  if (_RenderPasses.empty()) return;
  for (auto& [id, pass] : _RenderPasses) pass->Update(_FrameID, _RTOut);
  _FrameID++;
}

// A pass that came late in the frame has taken the drawing from the host already.
void RenderPassPipeline::preCull() {
  if (gainedPass_) update();
}

void RenderPassPipeline::postDraw() {
  for (auto& [id, pass] : _RenderPasses) pass->PostRender(_RTOut);
}

void RenderPassPipeline::disable() {
  for (auto& [id, pass] : _RenderPasses) pass->UnInitialize();
  _RenderPasses.clear();
  _RTOut = nullptr;
}

RenderPassPipeline& RenderPassPipelineManager::GetPipeline(eng::Camera& camera) {
  return *camera.node().getOrAdd<RenderPassPipeline>();
}
