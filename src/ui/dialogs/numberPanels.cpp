/*
 * Three ways to enter a number: a keypad, a count with a staged price, and a wheel. The keypad
 * serves one opener at a time, whose callbacks lie in a shared PadOpener until the pad closes; the
 * same numbers also go out as events. The price dialog computes the total from its stages and
 * hands count and price to the callback of the offer. The wheel has no stored value: its scroll
 * offset is the value, and update() brings it to rest on a row.
 */
#include "ui/dialogs/numberPanels.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "engine/ui/Tween.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/NumberInputEvents.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

DESCRIBE(NumberSelectDataWrapper)

namespace {
// What the open pad reports to. Opening the pad for another label replaces it as a whole.
struct PadOpener {
  Callback<void(double)> onTyped, onConfirmed;
  std::optional<Handle<eng::Node>> label;  // none: the scripts have opened it

  // An empty optional never counts as hidden. With a label, both a handle that has lost its node
  // and a node inactive in the tree do.
  bool isHidden() const { return label && !(*label && (*label)->activeInTree()); }
};
PadOpener& padOpener() { return eng::single<PadOpener>(); }
}  // namespace

void openNumberPad(const eng::Node& above, const Callback<void(double)>& onTyped,
                   const Callback<void(double)>& onConfirmed) {
  // Set before the pad is shown, because its update() closes it by this label.
  padOpener() = {onTyped, onConfirmed, Handle(&above)};
  ExtensionUtil::Show(PanelName::NumberInput, above.pos());
}

// The digit 7 arrives as 55 from the main keys, less 48, or as 263 from the number pad, less 256.
// As onKey types each result from 0 up, the special results must be negative.
int32_t padKeyOf(int32_t keyCode) {
  constexpr int32_t kBackspace = 8, kReturn = 13, kPadZero = 256, kPadEnter = 271;
  if (keyCode == kBackspace) return kPadClear;
  if (keyCode == kReturn || keyCode == kPadEnter) return kPadConfirm;
  if (keyCode >= '0' && keyCode <= '9') return keyCode - '0';
  if (keyCode >= kPadZero && keyCode <= kPadZero + 9) return keyCode - kPadZero;
  return kNoPadKey;
}

namespace ModuleCommonUI {

DESCRIBE(NumberInputPanel, NumberSelectPanel, PickerItem, NumberPicker)

// ---- The keypad

void NumberInputPanel::OnCreate() {
  constexpr int32_t kClearText = 17211, kOkText = 17212;
  if (!node().grown) pad_->rect()->pivot({0.5f, 0});
  clear_->Label()->text(ExtensionUtil::ToLanguage(kClearText));
  confirm_->Label()->text(ExtensionUtil::ToLanguage(kOkText));
  for (int32_t digit = 0; digit < 10; digit++)
    Ref(GetChildComponent<KButton>(fmt("Container_shuzhijian/Button_shuzi{0}", digit)))
        ->react(bind(this, &NumberInputPanel::type).with(digit));
}

void NumberInputPanel::OnEnable() {
  typed_.clear();
  node().last();
  listen(MainUIEvents::INPUT_KET_CODE, &NumberInputPanel::onKey);
}

void NumberInputPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  typed_.clear();
  // Opened without a position, the pad stays where it is.
  if (!data.isNone()) pad_->pos(data.to<Vec3>());
  BasePanel::SetData(data);
}

void NumberInputPanel::OnClose() {
  SCRIPTED(OnClose);
  // Drops the callbacks and the label, so that a pad opened next by the scripts doesn't report to
  // the former opener or close with its label.
  padOpener() = {};
  BasePanel::OnClose();
}

void NumberInputPanel::update() {
  if (padOpener().isHidden()) ClosePanel();
}

void NumberInputPanel::onKey(int32_t key) {
  const int32_t meant = padKeyOf(key);
  if (meant == kPadClear) clear();
  if (meant == kPadConfirm) confirm();
  if (meant >= 0) type(meant);
}

std::optional<double> NumberInputPanel::typed() const {
  // 2 to the power of 53; beyond it a double can no longer hold every whole number.
  constexpr double kMost = 0x1p53;  // listeners make whole numbers of it
  // Nothing typed gives no number, which differs from a typed 0.
  const auto number = tryParse<double>(typed_);
  return number ? std::min(*number, kMost) : number;
}

void NumberInputPanel::type(int32_t digit) {
  // The digits are kept as text, so a leading zero does no harm: after clear() a 5 makes "05",
  // which reads as 5.
  typed_ += toText(digit);
  const auto number = typed();
  if (!number) return;
  // Called through a copy, since the listener may close the pad, and OnClose empties the opener
  // while the call is still running.
  Callback(padOpener().onTyped).callIfAlive(*number);
  EventDispatcher::TriggerEvent(NumberInputEvents::NUMBER_INPUT, *number);
}

void NumberInputPanel::clear() {
  typed_.clear();
  // Listeners are told of the 0, and a confirm straight after clearing reports 0.
  type(0);
}

void NumberInputPanel::confirm() {
  // Without a digit the pad closes and reports nothing. The report must precede ClosePanel, which
  // drops the opener.
  if (const auto number = typed()) {
    Callback(padOpener().onConfirmed).callIfAlive(*number);
    EventDispatcher::TriggerEvent(NumberInputEvents::NUMBER_COMFIRM, *number);
  }
  ClosePanel();
}

// ---- A count with its price

void NumberSelectPanel::OnCreate() {
  constexpr int32_t kConfirmText = 17761, kCancelText = 17798;
  confirm_->Label()->text(ExtensionUtil::ToLanguage(kConfirmText));
  cancel_->Label()->text(ExtensionUtil::ToLanguage(kCancelText));
}

void NumberSelectPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  offer_ = data.to<Ref<NumberSelectDataWrapper>>();
  title_->text(offer_->title);
  description_->text(offer_->des);
  // The last stage is also the most that can be chosen; without stages that is 0.
  const int32_t most = offer_->countStage.empty() ? 0 : offer_->countStage.back();
  count_.reset(firstCountOf(offer_->SelectMode, most, offer_->defaultSelectNum), most);
  // Only after the reset, because the price is worked out from the count.
  showPrice();
  BasePanel::SetData(data);
}

// Each stage prices the items up to its own count, so countStage must ascend. With counts {10, 20}
// and prices {5, 8}, 15 items cost 10 * 5 + 5 * 8 = 90. Items beyond the last stage add nothing,
// and lists of unequal length give 0.
int32_t NumberSelectPanel::CalculatePrice(int32_t selected, const std::vector<int32_t>& countStage,
                                          const std::vector<int32_t>& priceStage) {
  SCRIPTED_STATIC(NumberSelectPanel, CalculatePrice, selected, countStage, priceStage);
  if (countStage.size() != priceStage.size()) return 0;
  int64_t sum = 0, paidFor = 0;
  for (size_t i = 0; i < countStage.size() && paidFor < selected; i++) {
    // paidFor has 64 bits, so the product is formed in 64 bits before it is narrowed.
    sum = narrow<int32_t>(sum + priceStage[i] * (std::min(selected, countStage[i]) - paidFor));
    // May pass the selected count in the last stage needed, which ends the loop.
    paidFor = countStage[i];
  }

  return int32_t(sum);
}

int32_t NumberSelectPanel::totalPrice() const {
  return CalculatePrice(int32_t(count_.value()), offer_->countStage, offer_->priceStage);
}

void NumberSelectPanel::showPrice() { price_->text(fmtSoft(offer_->costText, totalPrice())); }

void NumberSelectPanel::confirm() {
  // The price is computed afresh from the count being confirmed.
  if (count_.hasChoice()) offer_->callback.callIfAlive(int32_t(count_.value()), totalPrice());
  ClosePanel();
}

// ---- The wheel

void PickerItem::Refresh() {
  const Value number = Data();
  label_->text(number.is<int32_t>()
                   ? ColorDefine::GetColorHtmlStringByColorId(ColorDefine::COLOR_ID_NEW_GREEN, toText(number))
                   : "");
}

// At least 1, since the offset is divided by it. Rounded up: 39.5 gives 40.
int32_t NumberPicker::rowHeight() const { return std::max(1, trunc32(std::ceil(row_->rect()->height()))); }
int32_t NumberPicker::scrolled() const { return roundEven<int32_t>(list_.node().rect()->at().y); }

void NumberPicker::InitPicker(int32_t minNumber, int32_t maxNumber) {
  SCRIPTED(InitPicker, minNumber, maxNumber);
  std::vector<int32_t> numbers;
  // The limits may come in either order: 5 and 2 give 2 to 5. The counter has 64 bits, so it can
  // step past the largest int32_t and end the loop.
  for (int64_t n = std::min(minNumber, maxNumber); n <= std::max(minNumber, maxNumber); n++)
    numbers.push_back(int32_t(n));
  InitPickerWithNumberList(numbers);
}

// Room above and below lets the first and the last number reach the middle.
void NumberPicker::InitPickerWithNumberList(const std::vector<int32_t>& numberList) {
  SCRIPTED(InitPickerWithNumberList, numberList);
  valueList = numberList;
  // With a view of 200 and rows of 40 the room is 80. Five numbers make the list 360 high, which
  // leaves 160 to scroll, just the four rows from first to last.
  const float height = float(rowHeight()), room = (scroll_.node().rect()->height() - height) / 2;
  list_->SetColumns(1);
  list_->Fill<PickerItem>(valueList);
  list_.node().rect()->setHeight(2 * room + float(valueList.size()) * height);
  // Placed by hand after Fill: with the numbers above, the third row lies at -(80 + 2 * 40) =
  // -160.
  for (KListItemBase* row : list_->Items<KListItemBase>())
    row->node().rect()->at({0, -(room + float(row->Index) * height)});
}

int32_t NumberPicker::CurrentValue() const {
  GETTER(CurrentValue);
  // An offset of 85 with rows of 40 gives index 2. The clamp catches a list pulled beyond either
  // end; an empty list gives 0.
  return valueList.empty() ? 0 : valueList[std::clamp(scrolled() / rowHeight(), 0, int32_t(valueList.size()) - 1)];
}

void NumberPicker::CurrentValue(int32_t value) {
  SETTER(CurrentValue, value);
  const auto found = std::ranges::find(valueList, value);
  // The reverse of the getter: index 2 puts the list at 80. A value that isn't in the list leaves
  // the wheel where it stands.
  if (found != valueList.end()) list_.node().rect()->at({0, float((found - valueList.begin()) * rowHeight())});
}

// So short a drag that it throws nothing leaves it between two numbers, too.
void NumberPicker::OnCreate() {
  scroll_->onEndDrag.AddListener([this](eng::PointerEvent*, KScrollRect*) { hasMoved_ = true; });
}

void NumberPicker::update() {
  // hasMoved_ takes the state of this frame and wasMoving that of the last, so the wheel is set
  // right once, in the first frame at rest.
  const bool wasMoving = std::exchange(hasMoved_, scroll_->velocity.y != 0);
  if (hasMoved_ || !wasMoving) return;
  const int32_t beyond = scrolled() % rowHeight();
  // Goes to the nearer row. With rows of 40, an offset of 95 moves back by 15 to 80, and 105 moves
  // on by 15 to 120; exactly half goes back.
  const int32_t shift = beyond > rowHeight() / 2 ? rowHeight() - beyond : -beyond;
  eng::tweenAt(list_.node(), list_.node().rect()->at() + Vec2(0, float(shift)), 0.05f);
}
}  // namespace ModuleCommonUI
