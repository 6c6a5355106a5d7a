#pragma once
#include <map>
#include "engine/Camera.h"
#include "engine/world/Material.h"
#include "engine/world/RenderTexture.h"

// A camera with screen effects draws nothing itself. Passes capture its view, work on the picture, and the last one
// draws it to the screen. Effects register the passes they need; a pass works as long as it has a registration.

ENUM(RenderPassID, int32_t, RPID_NORMALDEPTH = 1, RPID_RTT, RPID_DISTORTION, RPID_POSTPROCESS, RPID_ALL);

class RenderPass : public Object {
  CLASS(RenderPass, Object);
  using Picture = Ref<eng::RenderTexture>;
  STATIC_FIELD(Ref<eng::Material>, g_BlitMaterial);  // pass 0 copies, pass 2 blurs

  Handle<eng::Camera> HostCamera;
  Handle<eng::Camera> RTCamera;  // its own, which draws only when told
  uint32_t RTCameraLayerMask = ~0u;
  Picture RTOutput;
  bool Initialized = false;
  int32_t uses = 0;

  void Initialize();
  void UnInitialize();
  void EnableCullingLayer(std::string_view layerName);  // its camera no longer draws that layer
  void DisableCullingLayer(std::string_view layerName);
  static void Blur(const Picture& source, const Picture& target);

  // The two steps of a frame, before and after the host draws. `result` is the picture so far.
  virtual bool Update(uint32_t frameId, Picture& result);
  virtual bool PostRender(const Picture& result) { return Initialized && result; }

 protected:
  virtual void RecreateRT() {}
  virtual void CreateCameraRT() {}
  virtual void DestroyCameraRT();
  bool takeCamera(const std::string& name);  // true when it had to be made

 private:
  uint32_t FrameID = 0;
};

// On a camera: runs its passes in the order of their ids.
class RenderPassPipeline : public eng::Component {
  CLASS(RenderPassPipeline, eng::Component);
  bool HasPostProcess() const;

  RenderPass* GetRenderPass(RenderPassID id) const;                  // none when it never was registered
  void AddRenderPass(RenderPassID id, const Ref<RenderPass>& pass);  // one that is there already is revived instead
  void RemoveRenderPass(RenderPassID id);                            // it stays, dormant

  void update() override;
  void preCull() override;
  void postDraw() override;
  void disable() override;

 private:
  std::map<RenderPassID, Ref<RenderPass>> _RenderPasses;
  RenderPass::Picture _RTOut;
  uint32_t _FrameID = 0;
  bool gainedPass_ = false;  // since the last update
};

struct RenderPassPipelineManager {
  static RenderPassPipeline& GetPipeline(eng::Camera& camera);  // added when it has none

  template<class Pass> static Pass* find(const eng::Camera* camera) {
    const RenderPassPipeline* pipeline = camera ? camera->node().get<RenderPassPipeline>() : nullptr;
    return pipeline ? static_cast<Pass*>(pipeline->GetRenderPass(Pass::ID)) : nullptr;
  }
  // Registers one use.
  template<class Pass> static Pass& use(eng::Camera& camera) {
    GetPipeline(camera).AddRenderPass(Pass::ID, make<Pass>());
    Pass& pass = *find<Pass>(&camera);
    pass.uses++;
    return pass;
  }
  // Releases one; false when there was none.
  template<class Pass> static bool release(eng::Camera* camera) {
    Pass* pass = find<Pass>(camera);
    if (!pass || pass->uses == 0) return false;
    if (--pass->uses == 0) GetPipeline(*camera).RemoveRenderPass(Pass::ID);
    return true;
  }
};
