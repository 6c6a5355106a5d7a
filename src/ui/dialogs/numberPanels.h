#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/NumberStepper.h"

// The count that a chooser starts with.
CONSTANTS(DefaultSelectMode, MaxCount = 1, MinCount = 2, AppointNum = 3);

inline int64_t firstCountOf(int32_t selectMode, int64_t most, int64_t appointed) {
  return selectMode == DefaultSelectMode::MaxCount ? most : selectMode == DefaultSelectMode::AppointNum ? appointed : 1;
}

// What the chooser of a count with a price is opened with.
class NumberSelectDataWrapper : public Object {
  CLASS(NumberSelectDataWrapper, Object);
  using Action = Callback<void(int32_t count, int32_t totalPrice)>;
  FIELD(0, int32_t, SelectMode);
  FIELD(0, std::string, title);
  FIELD(0, std::string, des);
  FIELD(0, std::string, costText);             // "{0}" is the total price
  FIELD(0, std::vector<int32_t>, countStage);  // where each tier ends; the last is the most that can be chosen
  FIELD(0, std::vector<int32_t>, priceStage);  // the price of one in each tier
  FIELD(0, int32_t, defaultSelectNum);
  FIELD(0, Action, callback);
};

// Opens the keypad above a node, mostly the label of the count. Only this opener hears what is typed on it, and it
// closes when the node is hidden.
//   openNumberPad(count_.node(), bind(this, &X::UpdateInputValue), bind(this, &X::ConfirmInputValue));
void openNumberPad(const eng::Node& above, const Callback<void(double)>& onTyped,
                   const Callback<void(double)>& onConfirmed);

// What a key of the keyboard means on a keypad: a digit, or one of these.
enum PadKey : int32_t { kPadClear = -1, kPadConfirm = -2, kNoPadKey = -3 };
int32_t padKeyOf(int32_t keyCode);

namespace ModuleCommonUI {

// A keypad above the point of the world that it is opened with. It tells NumberInputEvents; the listeners set limits.
class NumberInputPanel : public CommonPanel {
  CLASS(NumberInputPanel, CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void onBackKey() override { confirm(); }  // what its opener shows meanwhile is what counts
  void update() override;

 private:
  void onKey(int32_t key);
  std::optional<double> typed() const;  // none: nothing yet
  void type(int32_t digit);
  void clear();
  void confirm();
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &NumberInputPanel::confirm};
  Child<eng::Node> pad_{this, "Container_shuzhijian"};
  Child<KButton> clear_{pad_, "Button_qingchu", &NumberInputPanel::clear};
  Child<KButton> confirm_{pad_, "Button_queding", &NumberInputPanel::confirm};
  std::string typed_;
};

class NumberSelectPanel : public CommonPanel {
  CLASS(NumberSelectPanel, CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;
  static int32_t CalculatePrice(int32_t selected, const std::vector<int32_t>& countStage,
                                const std::vector<int32_t>& priceStage);

 private:
  int32_t totalPrice() const;
  void showPrice();
  void confirm();
  Child<eng::Node> body_{this, "Container_shuliangxuanze"};
  Child<eng::Text> title_{body_, "Label_txtbiaoti"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<eng::Text> description_{body_, "Label_txtmiaoshu"};
  NumberStepper count_{body_,
                       {.plus = "Button_jia",
                        .minus = "Button_jian",
                        .slider = "Slider_shuliang",
                        .label = "Slider_shuliang/handleArea/handleHolder/handle/tip/Label_txtshuliang",
                        .sliderSnaps = true},
                       &NumberSelectPanel::showPrice};
  Child<eng::Text> price_{body_, "Label_txtzongjia"};
  Child<KButton> cancel_{body_, "Button_quxiao", &BasePanel::ClosePanel};
  Child<KButton> confirm_{body_, "Button_queding", &NumberSelectPanel::confirm};
  Ref<NumberSelectDataWrapper> offer_;
};

class PickerItem : public KListItemBase {
  CLASS(PickerItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> label_{this, "Label_txtLevel"};
};

// A wheel of numbers that comes to rest on one of them. It sits on a scroll view.
class NumberPicker : public KContainer {
  CLASS(NumberPicker, KContainer);
  FIELD(0, std::vector<int32_t>, valueList);
  void InitPicker(int32_t minNumber, int32_t maxNumber);
  void InitPickerWithNumberList(const std::vector<int32_t>& numberList);
  int32_t CurrentValue() const;
  void CurrentValue(int32_t value);
  void OnCreate() override;
  void update() override;

 private:
  int32_t rowHeight() const;
  int32_t scrolled() const;
  Child<KScrollRect> scroll_{this, "mask"};
  Child<KPageableList> list_{this, "mask/content"};
  Child<eng::Node> row_{list_, "item"};
  bool hasMoved_ = false;
};
}  // namespace ModuleCommonUI
