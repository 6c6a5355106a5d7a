/*
 * Shows where a reward stands, and lays out the strip of its stacks. Each filling of the strip
 * ends in fitWindow, which compares the content with the window and lets it scroll only if it is
 * wider.
 */
#include "ui/widgets/items/RewardState.h"

#include "core/public_config.h"
#include "ui/kit/lists/scrollSideways.h"

void RewardState::show(int32_t status) const {
  button_.show(status == public_config::ACTIVITY_STATUS_ACCOMPLISH);
  drawn_.show(status == public_config::ACTIVITY_STATUS_REWARD);
  if (unfinished_) unfinished_->show(status == public_config::ACTIVITY_STATUS_PROCESS);
}

ItemStrip::ItemStrip(ChildOrigin from, std::string_view path) : scroll_(from, path), list_(scroll_, "mask/content") {}

void ItemStrip::show(const Ref<List<Ref<BaseItemInfo>>>& stacks, int32_t context) const {
  std::vector<Ref<ItemListData>> cells;
  if (stacks)
    for (const auto& stack : *stacks) cells.push_back(ItemListData::GetItemListData(stack, context));
  scroll_.show(!cells.empty());
  showAs<ItemListGrid>(cells);
}

void ItemStrip::fitWindow() const {
  scroll_.show(list_->Count() > 0);
  KScrollRect& window = *scroll_->ScrollRect();
  scrollSideways(*scroll_);
  window.movement = KScrollRect::Movement::Clamped;
  const bool scrolls = list_.node().makeRect().width() > window.node().makeRect().width();
  // Content that fits goes back to its start, because an earlier, longer filling may have been
  // left scrolled and a disabled window could not be moved back.
  if (!scrolls) scroll_->ResetContentPosition();
  window.enabled(scrolls);  // one at rest leaves drags and the wheel to the list around it
}
