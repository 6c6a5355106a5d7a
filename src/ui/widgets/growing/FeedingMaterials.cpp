/*
 * Keeps a list of materials and the slot chosen from it, and hands that choice to a LevellingRun
 * as an id and a held count. show() replaces the list but leaves the chosen slot as it is;
 * chooseHeld and keepHeld move it by the new counts.
 */
#include "ui/widgets/growing/FeedingMaterials.h"

#include "items/itemCreators.h"
#include "ui/tips/ToolTipsManager.h"

void FeedingMaterials::show(const Materials& materials) {
  materials_ = materials;
  for (size_t i = 0; i < icons_.size(); i++) {
    icons_[i].show(i < materials->size());
    if (i >= materials->size()) continue;
    const auto one = (*materials)[i];
    icons_[i]->SetDataWithClickPassBack(one->Id(), toText(one->StackCount()), int32_t(i));
  }
}

void FeedingMaterials::choose(int32_t slot) {
  slot_ = slot;
  isLookedUp_ = false;
  for (size_t i = 0; i < icons_.size(); i++) icons_[i]->IsSelected(int32_t(i) == slot);
}

void FeedingMaterials::chooseHeld() {
  if (!materials_ || materials_->size() == 0) return forget();
  const auto held = std::ranges::find_if(*materials_, [](const auto& one) { return one->StackCount() >= 1; });
  choose(held == materials_->end() ? 0 : int32_t(held - materials_->begin()));
}

void FeedingMaterials::keepHeld() {
  if (chosen().held < 1 && !isLookedUp_) chooseHeld();
}

void FeedingMaterials::tap(int32_t slot, LevellingRun& run) {
  // The cast turns a slot of -1 into a huge index, so this one comparison also covers "none".
  if (!materials_ || size_t(slot) >= materials_->size()) return;
  if (slot == slot_)
    return ToolTipsManager::Instance()->ShowItemTip(
        ItemInfoCreator::CreateItemInfo(chosen().itemId, int32_t(chosen().held)));
  // Sends off what the run has used of the old material before the choice moves on.
  run.changeMaterial();
  choose(slot);
  isLookedUp_ = chosen().held < 1;
}

LevellingRun::Material FeedingMaterials::chosen() const {
  if (!materials_ || size_t(slot_) >= materials_->size()) return {};
  const auto material = (*materials_)[size_t(slot_)];
  return {.itemId = material->Id(), .held = material->StackCount()};
}
