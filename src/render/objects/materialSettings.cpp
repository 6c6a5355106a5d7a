/*
 * Changes settings of a node's material: its place in the draw order until the component is
 * destroyed, or a shader keyword at the start.
 */
#include "render/objects/materialSettings.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "render/objects/materialOf.h"

DESCRIBE(AdjustRenderQueue, CharacterMaterialController, CharacterSelfShading, DevadoResourceMix)

void AdjustRenderQueue::adjust() {
  eng::Material* material = adjusted ? nullptr : sharedMaterialOf(node());
  // With nothing changed, adjusted stays empty: update() tries again, and destroy() has nothing to
  // put back.
  if (!material || material->queue == RenderQueueId) return;
  eng::print(fmt("AdjustRenderQueue : {0} {1} to {2}", std::string(node().name), material->queue, RenderQueueId));
  orgRenderQueueID = std::exchange(material->queue, RenderQueueId);
  adjusted = material;
}

void AdjustRenderQueue::destroy() {
  if (adjusted) adjusted->queue = orgRenderQueueID;
}

void CharacterMaterialController::start() {
  // UpdateKeyWord() reads the private copy, so it must be filled first.
  _IsEmissiveFlow = _EmissiveFlow;
  UpdateMaterial();
}

void CharacterMaterialController::UpdateMaterial() {
  if (eng::Material* material = ownMaterialOf(node())) UpdateKeyWord(*material);
}
