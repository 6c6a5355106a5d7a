#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/lists/ItemListGrid.h"

// Where a reward to draw stands: a mark "not reached", the button that draws it, or a mark "drawn". It is a member of
// the reward's row, and names those parts that the row has:
//   RewardState state_{this, {.button = "Button_lingqujiangli", .drawn = "Image_yilingicon"}, &DayItem::draw};
//   state_.show(record()->status);
class RewardState {
 public:
  struct Parts {
    std::string_view button = "Button_lingqujiangli", drawn = "Image_yilingicon", unfinished{};
    int32_t caption = 33504;  // of the button
  };
  template<class F> RewardState(ChildOrigin from, const Parts& parts, F onDraw)
      : button_(from, parts.button, onDraw), caption_(button_, "label", parts.caption), drawn_(from, parts.drawn) {
    if (!parts.unfinished.empty()) unfinished_.emplace(from, parts.unfinished);
  }
  void show(int32_t status) const;  // an ACTIVITY_STATUS of public_config; any other shows nothing
  const Child<KButton>& button() const { return button_; }

 private:
  Child<KButton> button_;
  Caption caption_;
  Child<eng::Node> drawn_;
  std::optional<Child<eng::Node>> unfinished_;
};

// The strip of stacks in such a row. It moves sideways when they need more room than it has, and hides without any.
//   ItemStrip rewards_{this, "ScrollView_wupin"};
//   rewards_.show(record()->RewardList, PanelName::HotActivity);
//   rewards_.showAs<ShiningItem>(record()->Rewards());   cells of another class
class ItemStrip {
 public:
  ItemStrip(ChildOrigin from, std::string_view path);
  void show(const Ref<List<Ref<BaseItemInfo>>>& stacks, int32_t context = 0) const;  // where their tooltips open
  template<class Cell, class Records> void showAs(const Records& records) const {
    list_->SetRows(1);
    list_->SetGap(0, kGap);
    list_->Refill<Cell>(records);
    fitWindow();
  }

 private:
  static constexpr int32_t kGap = 5;
  void fitWindow() const;
  Child<KScrollView> scroll_;
  Child<KList> list_;
};
