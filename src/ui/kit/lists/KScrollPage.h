#pragma once
#include "engine/ui/ScrollArea.h"
#include "ui/kit/lists/arrows.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/kit/lists/ScrollPageDisplay.h"

// Pages side by side, each as wide as the window "mask"; the player swipes from one to the next. It may have "arrow"s
// and a "pager" with a dot for each page. With a pageable list as its content:
//   pages_->ContentList()->SetDirection(KList::LeftToRight, 4, 5);
//   pages_->Fill<BagItem>(items);
class KScrollPage : public KContainer {
  CLASS(KScrollPage, KContainer);
  static constexpr std::string_view kRole = "ScrollPage";
  using Movement = eng::ScrollArea::Movement;
  NESTED_ENUM(KScrollPageDirection, int32_t, TopToDown = 0, LeftToRight = 1);
  FIELD(0, float, bounce, 0.5f);  // the part of the remaining way that it glides in a frame
  FIELD(0, bool, Dragable, true);
  FIELD(0, Movement, MoveType, Movement::Elastic);  // a clamped one can't be pulled beyond its ends
  FIELD(0, bool, CreatePagerByFrames);

  // After swipes only. The requests tell of a swipe beyond the first or the last page.
  KComponentEvent<KScrollPage*, int32_t> onCurrentPageChanged;
  KComponentEvent<KScrollPage*> onRequestPrePage, onRequestNextPage;
  void react(Callback<void(KScrollPage*, int32_t page)> onTurned);

  Found<KPageableList> ContentList() const { return list_.get(); }  // none when the content is something else
  // Replaces the records of the list and counts their pages; the current page stays as far as it still exists.
  template<class Item, class Records> void Fill(const Records& records) {
    list_->Fill<Item>(records);
    TotalPage(std::max(list_->TotalPage(), 1));
    CurrentPage(currentPage_);
  }

  int32_t TotalPage() const { return totalPage_; }
  void TotalPage(int32_t count);
  int32_t CurrentPage() const { return currentPage_; }
  void CurrentPage(int32_t page);  // at once
  bool IsDragging() const { return isDragging_; }
  bool IsMoving() const { return target_.has_value(); }
  void SetDirection(KScrollPageDirection) {}  // pages always lie side by side
  void UpdateArrow(int32_t current, int32_t total);

  void update() override;
  void beginDrag(eng::PointerEvent& event) override;
  void drag(eng::PointerEvent& event) override;
  void endDrag(eng::PointerEvent& event) override;

 private:
  enum class Request : uint8_t { Nothing, PreviousPage, NextPage };
  float width() const;
  float placeOf(int32_t page) const;
  float contentX() const;
  void contentX(float x);
  float pointerX(Vec2 pixels, const eng::PointerEvent& event) const;
  void turnTo(int32_t page);
  void settle();

  Child<eng::Node> view_{this, "mask"};
  Child<eng::Node> content_{this, "mask/content"};
  Child<KPageableList> list_{this, "mask/content", kOptional};
  Child<ScrollPageArrow> arrow_{this, "arrow", kOptional};
  Child<ScrollPageDisplay> pager_{this, "pager", kOptional};
  int32_t totalPage_ = 1, currentPage_ = 0;
  bool isDragging_ = false;
  float pointerStartX_ = 0, contentStartX_ = 0;
  std::optional<float> target_;  // of the content, while it glides
  Request request_ = Request::Nothing;
};
