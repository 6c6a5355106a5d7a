/*
 * Turns swipes into page changes by moving the content sideways. A drag shifts the content
 * directly, endDrag() only chooses a target, and update() glides there frame by frame. The page
 * number, arrows, pager and list change in settle(), once the glide has arrived; until then the
 * list's window of three pages supplies the neighbour that slides into view. CurrentPage() skips
 * the glide and raises no event.
 */
#include "ui/kit/lists/KScrollPage.h"

#include "engine/Rectangle.h"

DESCRIBE(KScrollPage)

float KScrollPage::width() const { return view_->makeRect().width(); }
// Pages further right need the content further left: at a width of 600, page 2 lies at -1200.
float KScrollPage::placeOf(int32_t page) const { return -roundEven<float>(width() * float(page)); }
float KScrollPage::contentX() const { return content_->makeRect().at().x; }
void KScrollPage::contentX(float x) { content_->makeRect().at({x, content_->makeRect().at().y}); }

float KScrollPage::pointerX(Vec2 pixels, const eng::PointerEvent& event) const {
  // A point that can't be mapped counts as the start of the drag, which makes the way 0.
  return view_->makeRect().fromScreen(pixels, event.camera.get()).value_or(Vec2(pointerStartX_, 0)).x;
}

void KScrollPage::react(Callback<void(KScrollPage*, int32_t)> onTurned) { onCurrentPageChanged.AddListener(onTurned); }

// ---- Pages

void KScrollPage::TotalPage(int32_t count) {
  // The pager is rebuilt only for a new count. The current page isn't clamped here, so Fill()
  // calls CurrentPage() afterwards.
  if (std::exchange(totalPage_, count) != count && pager_)
    pager_->SetTotalPage(count, view_->makeRect(), CreatePagerByFrames);
  UpdateArrow(currentPage_, totalPage_);
}

void KScrollPage::CurrentPage(int32_t page) {
  page = std::min(std::max(page, 0), totalPage_ - 1);
  target_.reset();  // a glide would take it back
  contentX(placeOf(page));
  turnTo(page);
}

void KScrollPage::turnTo(int32_t page) {
  currentPage_ = page;
  UpdateArrow(page, totalPage_);
  if (pager_) pager_->SetCurrentPage(page);
  if (list_) list_->CurrentPage(page);
}

void KScrollPage::UpdateArrow(int32_t current, int32_t total) {
  if (arrow_) arrow_->UpdateArrow(current, total);
}

// ---- Swiping

void KScrollPage::beginDrag(eng::PointerEvent& event) {
  if (!Dragable || event.button != 0) return;
  pointerStartX_ = pointerX(event.pressPosition, event);
  contentStartX_ = contentX();
  isDragging_ = true;
}

void KScrollPage::drag(eng::PointerEvent& event) {
  if (!Dragable || event.button != 0 || !isDragging_) return;
  const float way = pointerX(event.position, event) - pointerStartX_;
  // A positive way pulls the content right, toward the previous page.
  const bool isBeyondEnd = (way > 0 && currentPage_ == 0) || (way < 0 && currentPage_ == totalPage_ - 1);
  if (MoveType != Movement::Clamped || !isBeyondEnd) contentX(contentStartX_ + way);
}

// The last drag counts: a finger that is taken away lets go beside the screen. One that has only slipped turns no page,
// and holds up none that is turning.
void KScrollPage::endDrag(eng::PointerEvent& event) {
  if (event.button != 0 || !std::exchange(isDragging_, false)) return;
  if (event.slips) {
    if (!target_) target_ = placeOf(currentPage_);
    return;
  }
  // If dragging was switched off meanwhile, the way is 0 and the content glides back to its page.
  const float way = Dragable ? pointerX(event.position - event.movement, event) - pointerStartX_ : 0;
  // Any way turns the page, however short: -80 on page 1 wants page 2. On page 0, +80 wants -1,
  // which becomes a request for a previous page while the target stays page 0.
  const int32_t wanted = currentPage_ + (way < 0) - (way > 0);
  request_ = wanted < 0 && way > 0             ? Request::PreviousPage
             : wanted >= totalPage_ && way < 0 ? Request::NextPage
                                               : Request::Nothing;
  target_ = placeOf(std::max(0, std::min(wanted, totalPage_ - 1)));
}

void KScrollPage::update() {
  if (!target_) return;
  const float step = (*target_ - contentX()) * bounce;
  // At a bounce of 0.5, a rest of 3 moves by 1.5; the next step would be 0.75, so the content
  // jumps to the exact target instead of creeping on.
  if (std::abs(step) >= 1) return contentX(contentX() + step);
  // Target and request are emptied before the listeners run, so a listener that calls
  // CurrentPage() isn't overridden by an old glide.
  contentX(*std::exchange(target_, std::nullopt));
  settle();
  const Request request = std::exchange(request_, Request::Nothing);
  if (request == Request::NextPage) onRequestNextPage.Invoke(this);
  if (request == Request::PreviousPage) onRequestPrePage.Invoke(this);
}

void KScrollPage::settle() {
  if (width() == 0) return;
  const auto page = -roundEven<int32_t>(contentX() / width());
  if (page == currentPage_) return;
  turnTo(page);
  onCurrentPageChanged.Invoke(this, page);
}
