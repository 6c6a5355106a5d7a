#pragma once
#include "engine/Node.h"
#include "render/passes/PostProcessEffect.h"
#include "render/passes/RenderPassPipeline.h"

ENUM(PostProcessEffectID, int32_t, PPEID_BLOOM, PPEID_BLOOMDOF, PPEID_BLOOMDOFCG, PPEID_RADIALBLUR,
     PPEID_SCREENDISTORTION, PPEID_COLORGRADING, PPEID_ALL);

struct PostProcessRenderPassSettings : Object {
  CLASS(PostProcessRenderPassSettings, Object);
  STATIC_FIELD(bool, Enable, true);
};

// Takes the capture through the camera's effects, in the order of their ids, to the screen. One that can't draw is left
// out.
class PostProcessRenderPass : public RenderPass {
  CLASS(PostProcessRenderPass, RenderPass);
  static constexpr RenderPassID ID = RenderPassID::RPID_POSTPROCESS;

  static bool EnablePostProcessRenderPassFor(eng::Camera* camera);
  static void DisablePostProcessRenderPassFor(eng::Camera* camera);

  PostProcessEffect* GetPostEffect(PostProcessEffectID id) const;
  bool AddPostEffects(PostProcessEffectID id, const Ref<PostProcessEffect>& effect);  // false when the id is taken
  bool RemovePostEffects(PostProcessEffectID id);

  bool PostRender(const Picture& result) override;

 private:
  std::map<PostProcessEffectID, Ref<PostProcessEffect>> _postEffects;
};
