/*
 * Copies the finger's model from TaskData at the first show, then moves that one node from target
 * to target. The copy goes with one reference to its asset in the ObjectPool, which end gives
 * back.
 */
#include "ui/panels/GuideFinger.h"

#include "assets/ObjectPool.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "features/quest/TaskData.h"
#include "ui/widgets/effects/KParticle.h"
#include "world/player/ofPlayer.h"

static const char* assetOf(GuideFinger::Look look) {
  return look == GuideFinger::kFirst ? TaskData::ShowGuideFx : TaskData::ShowGuideFx2;
}

void GuideFinger::show(eng::Node& target, Vec2 place) {
  if (!node_) makeIn(target);
  if (!node_) return;
  node_->parent(&target, false);
  // Turns y round, as `place` counts upward: {-100, 20} hangs at {-100, -20}.
  node_->makeRect().hang({place.x, -place.y}, {});
  node_->active(true);
}

void GuideFinger::hide() {
  if (node_) node_->active(false);
}

void GuideFinger::makeIn(eng::Node& parent) {
  // The node may have gone with its last target while lender_ still holds a reference; this
  // returns it before another is taken.
  end();
  const Ref<TaskData> tasks = ofPlayer<TaskData>();
  if (!tasks) return;
  const eng::Node* model = look_ == kFirst ? tasks->GetShowGuideGo() : tasks->GetShowGuideTwoGo();
  if (!model) return;
  node_ = eng::spawn(model, &parent);
  lender_ = ObjectPool::Instance();
  lender_->IncreaseAssetReference(assetOf(look_));
  node_->name = replace(model->name, "(Clone)", "");
  node_->localScale(Vec3::one);
  node_->localPos({});
  node_->getOrAdd<KParticle>()->Play(true, true);
}

void GuideFinger::end() {
  if (node_) eng::destroy(node_.get());
  if (const auto lender = std::exchange(lender_, nullptr))
    eng::printErrors("giving back the guide's finger", [&] { lender->Release(assetOf(look_)); });
}
