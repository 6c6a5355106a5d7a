#include "ui/panels/GuideFinger.h"

#include "assets/ObjectPool.h"
#include "engine/Rectangle.h"
#include "features/quest/TaskData.h"
#include "ui/widgets/KParticle.h"
#include "world/player/PlayerDataManager.h"

static const char* assetOf(GuideFinger::Look look) {
  return look == GuideFinger::kFirst ? TaskData::ShowGuideFx : TaskData::ShowGuideFx2;
}

void GuideFinger::show(eng::Node& target, Vec2 place) {
  if (!node_) node_ = makeNode(look_, target);
  if (!node_) return;
  holdsAsset_ = true;
  node_->parent(&target, false);
  node_->makeRect().hang({place.x, -place.y}, {});
  node_->active(true);
}

void GuideFinger::hide() {
  if (node_) node_->active(false);
}

void GuideFinger::release() {
  if (std::exchange(holdsAsset_, false)) ObjectPool::Instance()->Release(assetOf(look_));
}

eng::Node* GuideFinger::makeNode(Look look, eng::Node& parent) {
  const Ref<TaskData> tasks = PlayerDataManager::Instance()->TaskData;
  if (!tasks) return nullptr;
  const eng::Node* model = look == kFirst ? tasks->GetShowGuideGo() : tasks->GetShowGuideTwoGo();
  if (!model) return nullptr;
  eng::Node* finger = eng::spawn(model, &parent);
  ObjectPool::Instance()->IncreaseAssetReference(assetOf(look));
  finger->name = replace(model->name, "(Clone)", "");
  finger->localScale(Vec3::one);
  finger->localPos({});
  finger->getOrAdd<KParticle>()->Play(true, true);
  return finger;
}
