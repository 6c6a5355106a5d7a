/*
 * Sends the artifact requests to the server and handles its answers. Each answer is routed by its
 * action to a small function that first writes the new state into ArtifactDataManager and then
 * raises the event for the views. The red dot of the whole feature is checked again at the end.
 */
#include "features/artifacts/ArtifactManager.h"

#include "core/action_config.h"
#include "core/LuaTable.h"
#include "events/ArtifactEvent.h"
#include "events/EventDispatcher.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(ArtifactManager)

void ArtifactManager::RequireArtifactInfo() {
  SCRIPTED(RequireArtifactInfo);
  RPC(ACTION_ARTIFACT_QUERY_INFO, {});
}

void ArtifactManager::RequireArtifactActive(int32_t artifactId) {
  SCRIPTED(RequireArtifactActive, artifactId);
  // Waking and new stars are wrapped in paid. The view asks isStillPaying about the star action
  // before it offers the next one.
  RPC(paid(ACTION_ARTIFACT_ACTIVE), {artifactId});
}

void ArtifactManager::RequireArtifactUpgrade(int32_t artifactId) {
  SCRIPTED(RequireArtifactUpgrade, artifactId);
  RPC(paid(ACTION_ARTIFACT_STAR_UP, Next::Differs), {artifactId});
}

void ArtifactManager::RequireArtifactStrength(int32_t artifactId) {
  SCRIPTED(RequireArtifactStrength, artifactId);
  RPC(ACTION_ARTIFACT_STRENGTHEN, {artifactId});
}

void ArtifactManager::RequireArtifactCompose(int32_t artifactId) {
  SCRIPTED(RequireArtifactCompose, artifactId);
  RPC(ACTION_ARTIFACT_FUSION, {artifactId});
}

void ArtifactManager::RequireArtifactDecompose(const ItemStacks& itemList) {
  SCRIPTED(RequireArtifactDecompose, itemList);
  OrderedMap<int32_t, int64_t> counts;
  // Stacks of the same item are added up first, so each item appears once in the table. Stacks of
  // 20 and 5 of one item become a single entry of 25.
  for (const auto& stack : *itemList) counts.getOrAdd(stack->Id()) += stack->StackCount();
  const auto table = make<LuaTable>();
  for (const auto& [item, count] : counts) table->Add(item, count);
  RPC(ACTION_ARTIFACT_DECOMPOSE, {table});
}

// ---- answers

static void onStars(const Ref<PbArtifactUpdate>& artifact) {
  // The data has to change before the event, because the listeners read it at once. Waking is
  // answered here as well, since it is simply the first star.
  ofPlayer<ArtifactDataManager>()->UpdateArtifactStarLevel(artifact);
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_INFO_UPDATE);
}

static void onStrength(const Ref<PbArtifactUpdate>& artifact) {
  ofPlayer<ArtifactDataManager>()->UpdateArtifactStrengthLevel(artifact);
  // A narrower event than that for stars: only level, attributes and dots need to be redrawn.
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_LEVEL_UP);
}

static void onFusion(const Ref<PbArtifactUpdate>& artifact) {
  // Stores the new count through the setter, so the weights are current when the views build their
  // fusion text.
  ofPlayer<ArtifactDataManager>()->UpdateArtifactComposeTime(artifact);
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_COMPOSE);
}

static void onAll(const Ref<PbArtifactList>& list) {
  // Carries stars, strengthening and fusions of several artifacts, and one event covers the whole
  // list.
  ofPlayer<ArtifactDataManager>()->UpdateArtifactInfo(list);
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_INFO_UPDATE);
}

ANSWER(OnArtifactResp, ArtifactManager, OnArtifactResp)
void ArtifactManager::OnArtifactResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnArtifactResp, actionId, errorId, bytes);
  // The two actions that change stars share a handler; the others have their own. A new kind of
  // answer needs an entry here.
  answer(actionId, errorId, bytes,
         {{ACTION_ARTIFACT_ACTIVE, &onStars},
          {ACTION_ARTIFACT_STAR_UP, &onStars},
          {ACTION_ARTIFACT_STRENGTHEN, &onStrength},
          {ACTION_ARTIFACT_FUSION, &onFusion},
          {ACTION_ARTIFACT_QUERY_INFO, &onAll}});
  // Runs after the handlers, so the check sees the updated artifacts.
  GameData::Function::CheckNotice(FunctionIdEnum::Artifact);
}

}  // namespace Modules::Mgr
