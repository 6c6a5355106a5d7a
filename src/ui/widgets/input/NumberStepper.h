#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"
#include "ui/kit/KSlider.h"

// A count from 1 to a most, chosen with the buttons and the slider of a view. It is a member of that view, and names
// those parts that the view has:
//   NumberStepper count_{body_, {.plus = "Button_jia", .minus = "Button_jian", .label = "Label_txtshuliang"},
//                        &ShopView::ShowPrice};    told each count that the player chooses
//   count_.reset(1, stock);
class NumberStepper {
 public:
  struct Parts {
    std::string_view plus{}, plusTen{}, minus{}, most{}, slider{}, label{};
    bool shortText = false;    // the label shows large counts in their short form
    bool sliderSnaps = false;  // to the count; else it stays where the player has put it
    bool restsAtEnds = false;  // the buttons that would lead beyond the ends are disabled there
  };
  NumberStepper(ChildOrigin from, const Parts& parts);
  template<class F> NumberStepper(ChildOrigin from, const Parts& parts, F reaction) : NumberStepper(from, parts) {
    onChosen_ = reactionOf(from.view, reaction);
  }

  int64_t value() const { return value_; }
  int64_t most() const { return most_; }
  bool hasChoice() const { return most_ >= 1; }  // else the count is 1 and the slider 0

  // A count beyond the ends becomes the nearest one. Only `choose` tells the view.
  void reset(int64_t value, int64_t most);
  void choose(int64_t value);

 private:
  void set(int64_t value);
  void showSlider();
  void showButtons() const;
  void onSlid(float fraction);

  std::optional<Child<KButton>> plus_, plusTen_, minus_, toMost_;
  std::optional<Child<KSlider>> slider_;
  std::optional<Child<eng::Text>> label_;
  Callback<void(int64_t)> onChosen_;
  const bool shortText_, sliderSnaps_, restsAtEnds_;
  int64_t value_ = 1, most_ = 1;
  bool movesSlider_ = false;
};
