/*
 * Loads the models of a slot and, apart from them, the material of its flow. Subclasses choose the
 * paths, place the models in modelsArrived and name the objects that carry the flow; this code
 * keeps the order in which these steps follow each other. Particles depend on the models, and a
 * flow may depend on the particles, so each waits for the one before it.
 */
#include "actor/equipment/ACTEquipComponent.h"

#include "actor/ACTSystemDebug.h"
#include "actor/loading/borrow.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTEquipComponent)

static std::vector<eng::Renderer*> meshRenderersOf(const Loan<eng::Node>& objects) {
  // Places with no object and objects without a mesh renderer of their own are left out, so the
  // result can be shorter than the loan and its indexes don't match the places.
  std::vector<eng::Renderer*> renderers;
  for (size_t i = 0; i < objects.size(); i++)
    if (const auto renderer = objects[i] ? objects[i]->get<eng::MeshRenderer>() : nullptr)
      renderers.push_back(renderer);
  return renderers;
}

void ACTEquipComponent::wear(const Ref<ACTDataEquipment>& data, int32_t particleID, int32_t flowID,
                             const Names& paths) {
  // Stored before the loan, because the callback takes the ids from these fields when the models
  // arrive.
  curEquipData = data;
  curEquipParticleID = particleID;
  curEquipFlowID = flowID;
  borrowInstances(models_, paths, [this](eng::Node*) {
    // Must come first: particlePaths counts the models, and subclasses hang particles on them.
    modelsArrived();
    PutOnParticle(curEquipParticleID);
    PutOnFlow(curEquipFlowID);
    onLoadEquipFinished.callIfAlive();
  });
}

void ACTEquipComponent::OnPutOnOthers(int32_t particleID, int32_t flowID) {
  SCRIPTED(OnPutOnOthers, particleID, flowID);
  ACTEquip::OnPutOnOthers(particleID, flowID);
  // Stores the new id and compares the old one: from 3 to 5 puts on flow 5, from 5 to 5 does
  // nothing, from 5 to 0 passes 0 on.
  if (std::exchange(curEquipFlowID, flowID) != flowID) PutOnFlow(flowID);
}

void ACTEquipComponent::OnTakeOff() {
  SCRIPTED(OnTakeOff);
  models_.clear();
  curEquipData = nullptr;
}

void ACTEquipComponent::OnActorDestroy() {
  SCRIPTED(OnActorDestroy);
  ACTEquip::OnActorDestroy();
  models_.clear();
  flow_.clear();
}

ACTEquip::Names ACTEquipComponent::particlePaths(const ACTDataEquipParticle& data) const {
  // Two copies if the second model is there, even without the first, so that place 1 still matches
  // model 1; one for a single model, none without models. PrefabList must not be empty, since its
  // front is read even for a count of 0.
  return Names(model(1) ? 2 : model(0) ? 1 : 0, data.PrefabList.front()->PrefabPath);
}

void ACTEquipComponent::OnPutOnFlow(Ref<ACTDataEquipFlow> data) {
  SCRIPTED(OnPutOnFlow, data);
  if (data->MaterialPath.empty()) return ACTSystemDebug::LogError(fmt("ACTDataEquipFlow Data error:{0}", data->ID));
  curEquipFlowID = data->ID;
  curEquipFlowData = data;
  // The id is captured now because curEquipData may be another record, or none, by the time the
  // load fails.
  borrowAsset(flow_, data->MaterialPath, [this, data, equipID = curEquipData->ID](eng::Material* material) {
    if (material) return showFlow(material);
    ACTSystemDebug::LogError(
        fmt("装备流光加载出错，装备{0} 流光{1} MaterialPath:{2}", equipID, data->ID, data->MaterialPath));
  });
}

void ACTEquipComponent::showFlow(const Ref<eng::Material>& material) {
  FlowEnableKeyword(material, true);
  for (eng::Renderer* renderer : meshRenderersOf(flowCarriers())) renderer->shared(material);
  onLoadFlowFinished.callIfAlive();
}

void ACTEquipComponent::OnTakeOffFlow() {
  SCRIPTED(OnTakeOffFlow);
  flow_.cancel();
  for (eng::Renderer* renderer : meshRenderersOf(flowCarriers())) switchFlowOff(renderer);
}
