/*
 * Asks the server for artifact data with a bare action id; answers enter as an action id, an error
 * id and bytes that are still undecoded.
 */
#include "features/growth/ArtifactManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ArtifactManager)

void ArtifactManager::RequireArtifactInfo() {
  SCRIPTED(RequireArtifactInfo);
  request(ACTION_ARTIFACT_QUERY_INFO);
}

void ArtifactManager::OnArtifactResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnArtifactResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
