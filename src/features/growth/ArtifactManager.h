/*
 * Declares a singleton that sends its artifact requests through one shared constant and takes the
 * answers in a handler of its own.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Artifacts.
class ArtifactManager : public FeatureManager, public Singleton<ArtifactManager> {
  CLASS(ArtifactManager, FeatureManager);
  static constexpr Requests request{"artifact_action_req"};
  void RequireArtifactInfo();
  void OnArtifactResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ArtifactManager;
