#pragma once
#include "engine/ui/Mask.h"
#include "ui/kit/lists/arrows.h"
#include "ui/kit/lists/KList.h"
#include "ui/kit/lists/KScrollRect.h"

// A window, "mask", over something larger, "mask/content", which mostly is a KList. It scrolls up and down unless its
// view sets the axes of ScrollRect().
class KScrollView : public KContainer {
  CLASS(KScrollView, KContainer);
  static constexpr std::string_view kRole = "ScrollView";
  Found<KScrollRect> ScrollRect() const { return scrollRect_.get(); }
  Found<eng::Mask> Mask() const { return scrollRect_.node().get<eng::Mask>(); }
  Found<eng::Node> Content() const { return content_.get(); }
  Found<ScrollViewArrow> Arrow() const { return arrow_.get(); }
  Found<KList> ContentList() const { return list_.get(); }  // none when the content is no list

  // Scrolls to the item of this index, as soon as it exists, and again whenever the list has filled itself in batches.
  void JumpToSelectedIndex(int32_t index);
  void Jump();
  void ResetContentPosition();
  void RefreshContent() { scrollRect_->content = Content(); }
  void UpdateArrow();

  void start() override { UpdateArrow(); }
  void enable() override;

 private:
  void onScrolled(Vec2);

  Child<KScrollRect> scrollRect_{this, "mask"};
  Child<eng::Node> content_{this, "mask/content"};
  Child<KList> list_{this, "mask/content", kOptional};
  Child<ScrollViewArrow> arrow_{this, "arrow", kOptional};
  std::optional<int32_t> jumpIndex_;
};

// On the content of a scroll view: switches scrolling off while the content fits.
class KScrollViewContent : public eng::Component {
  CLASS_AS("KScrollView.KScrollViewContent", KScrollViewContent, eng::Component);
  FIELD(0, Handle<eng::Node>, maskGo);
  FIELD(0, Handle<eng::Node>, arrowGo);
  void UpdateUsability();
  void rectChanged() override { UpdateUsability(); }
};
