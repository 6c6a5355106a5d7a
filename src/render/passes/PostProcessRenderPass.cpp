/*
 * Keeps a camera's post-process effects in a map and runs them over the captured picture. Enabling
 * the pass also registers with the capture pass, and disabling releases both. AddPostEffects()
 * prepares an effect and gives it the host camera, which it needs to be drawn; PostRender() then
 * passes the picture from one effect to the next.
 */
#include "render/passes/PostProcessRenderPass.h"

#include "render/camera/imageSteps.h"
#include "render/passes/RenderToTextureRenderPass.h"

DESCRIBE(PostProcessRenderPassSettings, PostProcessRenderPass)

bool PostProcessRenderPass::EnablePostProcessRenderPassFor(eng::Camera* camera) {
  if (!PostProcessRenderPassSettings::Enable || !RenderToTextureRenderPass::EnableRTTRenderPassFor(camera))
    return false;
  RenderPassPipelineManager::use<Self>(*camera);
  return true;
}

void PostProcessRenderPass::DisablePostProcessRenderPassFor(eng::Camera* camera) {
  if (PostProcessRenderPassSettings::Enable && RenderPassPipelineManager::release<Self>(camera))
    RenderToTextureRenderPass::DisableRTTRenderPassFor(camera);
}

PostProcessEffect* PostProcessRenderPass::GetPostEffect(PostProcessEffectID id) const {
  const auto found = _postEffects.find(id);
  return found == _postEffects.end() ? nullptr : found->second.get();
}

bool PostProcessRenderPass::AddPostEffects(PostProcessEffectID id, const Ref<PostProcessEffect>& effect) {
  // When the id is taken, the old effect stays and the new one is not initialised.
  if (!_postEffects.try_emplace(id, effect).second) return false;
  effect->Initialize();
  effect->HostCamera = HostCamera;
  return true;
}

bool PostProcessRenderPass::RemovePostEffects(PostProcessEffectID id) {
  // Others may still hold the effect, so its material is dropped before it leaves the map.
  if (PostProcessEffect* effect = GetPostEffect(id)) effect->UnInitialize();
  return _postEffects.erase(id);
}

// The picture goes back and forth between the capture and one temporary.
bool PostProcessRenderPass::PostRender(const Picture& result) {
  if (!RenderPass::PostRender(result)) return false;
  std::vector<PostProcessEffect*> chain;
  for (auto& [id, effect] : _postEffects)
    if (effect->canDraw()) chain.push_back(effect.get());
  // With no effect to draw, the capture is copied to the screen unchanged, and the loop below does
  // nothing.
  if (chain.empty()) eng::drawImage(result, eng::drawnPicture(), g_BlitMaterial.get());

  std::optional<Borrowed> spare;
  // A single effect draws straight to the screen and needs no temporary. This format has no alpha,
  // so alpha is lost on the way through it.
  if (chain.size() > 1) spare.emplace(result->width(), result->height(), 0, Borrowed::Format::RGB565);
  Picture input = result, output = spare ? spare->get() : nullptr;
  for (PostProcessEffect* effect : chain) {
    effect->Draw(input, effect == chain.back() ? eng::drawnPicture() : Ref<eng::Texture>(output));
    // With three effects the picture goes from the capture to the temporary, back into the
    // capture, then to the screen. The capture's first content is overwritten from the second
    // effect on, if there are at least three.
    std::swap(input, output);
  }
  return true;
}
