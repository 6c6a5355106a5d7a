#include "ui/panels/GuideFinger.h"

#include "assets/ObjectPool.h"
#include "engine/Effect.h"
#include "engine/Rectangle.h"
#include "features/quest/TaskData.h"
#include "world/player/PlayerDataManager.h"

void GuideFinger::show(eng::Node& target, Vec2 place) {
  if (!node_) node_ = makeNode(look_, target);
  if (!node_) return;
  node_->parent(&target, false);
  node_->makeRect().hang({place.x, -place.y}, {});
  node_->active(true);
}

void GuideFinger::hide() {
  if (node_) node_->active(false);
}

eng::Node* GuideFinger::makeNode(Look look, eng::Node& parent) {
  const Ref<TaskData> tasks = PlayerDataManager::Instance()->TaskData;
  if (!tasks) return nullptr;
  const eng::Node* model = look == kFirst ? tasks->GetShowGuideGo() : tasks->GetShowGuideTwoGo();
  if (!model) return nullptr;
  eng::Node* finger = eng::spawn(model, &parent);
  ObjectPool::Instance()->IncreaseAssetReference(look == kFirst ? TaskData::ShowGuideFx : TaskData::ShowGuideFx2);
  finger->name = model->name;
  finger->localScale(Vec3::one);
  finger->localPos({});
  for (eng::Effect* effect : finger->below<eng::Effect>(true)) effect->loop = effect->playWhenShown = true;
  return finger;
}
