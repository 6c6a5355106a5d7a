/*
 * Connects a scroll window with its list and arrows, and scrolls to a wanted item. Each scroll
 * makes the list follow the view before the arrows are updated. A jump asked for during a batched
 * fill waits in jumpIndex_ until the list reports that all items exist. KScrollViewContent works
 * apart from this and reacts to changes of the content's size.
 */
#include "ui/kit/lists/KScrollView.h"

#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"

DESCRIBE(KScrollView, KScrollViewContent)

void KScrollView::enable() {
  KContainer::enable();
  const Handle<KScrollRect> area = ScrollRect();
  const Handle<KList> list = ContentList();
  const auto scrolled = bind(this, &KScrollView::onScrolled);
  area->changed.add(scrolled);
  // Undoes the connection made by this enable(), so that enabling again doesn't add a second one.
  // The handles are tested because the window or the list may be gone by then.
  whenHidden([=] {
    if (area) area->changed.remove(scrolled);
  });
  if (!list) return;
  const auto jump = bind(this, &KScrollView::Jump);
  const auto slipped = bind(list.get(), &KList::OnDragFaild);
  list->onAllItemCreated.AddListener(jump);
  area->onClick.AddListener(slipped);
  whenHidden([=] {
    if (list) list->onAllItemCreated.RemoveListener(jump);
    if (area) area->onClick.RemoveListener(slipped);
  });
}

void KScrollView::onScrolled(Vec2) {
  if (list_) list_->FollowView();
  UpdateArrow();
}

void KScrollView::UpdateArrow() {
  if (arrow_) arrow_->UpdateArrow(scrollRect_.node().makeRect(), content_->makeRect(), scrollRect_->vertical);
}

void KScrollView::ResetContentPosition() {
  content_->localPos({});
  scrollRect_->velocity = {};
  onScrolled({});
}

void KScrollView::JumpToSelectedIndex(int32_t index) {
  jumpIndex_ = index;
  Jump();
}

void KScrollView::Jump() {
  if (!jumpIndex_) return;
  if (!list_) {
    jumpIndex_.reset();
    return LoggerHelper::Error("只有子节点有KList组件的KScrollView才可使用JumpToSelectedIndex");
  }
  // The index is kept; onAllItemCreated calls this again.
  if (list_->IsExecutingBatch()) return;
  const Vec2 place = list_->GetItemPosition(*jumpIndex_);
  const Vec2 hidden = content_->makeRect().size() - scrollRect_.node().makeRect().size();
  // 1 is the top. With 1000 of content in a window of 400, 600 are hidden; an item at y = -300
  // gives 1 - 0.5 = 0.5, and one at -900 is clamped to 0, the lower end. The test for 0 avoids a
  // division by zero.
  if (scrollRect_->vertical && hidden.y != 0) scrollRect_->verticalPosition(1 - clamp01(-place.y / hidden.y));
  if (!scrollRect_->vertical && hidden.x != 0) scrollRect_->horizontalPosition(clamp01(place.x / hidden.x));
  list_->FollowView();
}

void KScrollViewContent::UpdateUsability() {
  const auto area = maskGo ? maskGo->get<eng::ScrollArea>() : nullptr;
  if (!area) return;
  const Vec2 hidden = node().makeRect().size() - maskGo->makeRect().size();
  const bool scrolls = (area->vertical ? hidden.y : hidden.x) > 0;
  if (auto mask = maskGo->get<eng::Mask>()) mask->enabled(scrolls);
  // Content that fits goes back to its start before the area is switched off, or it could remain
  // shifted.
  if (!scrolls) area->vertical ? area->verticalPosition(1) : area->horizontalPosition(0);
  area->enabled(scrolls);
  if (arrowGo) arrowGo->active(scrolls);
}
