/*
 * Declares the singleton through which the artifact screens make their requests. Most of them name
 * one artifact by its id, decomposing takes a list of stacks, and the answers share one handler
 * that gets an action id, an error id and raw bytes.
 */
#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Artifacts, by the id of their row.
class ArtifactManager : public FeatureManager, public Singleton<ArtifactManager> {
  CLASS(ArtifactManager, FeatureManager);
  SENDER(RPC, "artifact_action_req");
  void OnArtifactResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireArtifactInfo();
  void RequireArtifactActive(int32_t artifactId);
  void RequireArtifactUpgrade(int32_t artifactId);  // of its stars
  void RequireArtifactStrength(int32_t artifactId);
  void RequireArtifactCompose(int32_t artifactId);
  void RequireArtifactDecompose(const ItemStacks& itemList);  // materials
};

}  // namespace Modules::Mgr

using Modules::Mgr::ArtifactManager;
