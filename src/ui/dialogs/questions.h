#pragma once
#include "storage/remembered/TodayMark.h"
#include "ui/dialogs/MessageBox.h"

// A text, or the id of one.
struct Words : std::string {
  Words() = default;
  Words(const std::string& text) : std::string(text) {}
  Words(int32_t textId);  // 0: nothing
};
constexpr int32_t kUsualTitle = 8034;

// What the message box asks, in named parts. What isn't named is as usual.
//   ask({.title = kNoticeText, .text = ExtensionUtil::ToLanguage(kSellText, name), .onSure = [id] { Sell(id); }});
// An action runs after the box has closed. It keeps copies of all that the question names, and does just that: by the
// answer another row may be selected, or the price be another.
struct Question {
  using Action = MessageBoxData::Action;
  Words title, text;
  Words sure;  // the labels of the two buttons
  Action onSure = nullptr;
  Words cancel;
  Action onCancel = [] {};  // nullptr: there is no such button
  Words tick;               // a box to tick, with this label
  MessageBoxData::CheckAction onTick = nullptr;
  bool hasCross = true;
  bool closesBeside = true;  // by a tap beside it
  bool isModal = true;       // such taps reach nothing else
  bool isReversed = false;   // the buttons change places
  Value param = {};          // as in MessageBoxData
  int32_t panel = 0;         // PanelName::SystemAlert: that one shows it, without a tick
};
void ask(const Question& question);
Ref<MessageBoxData> recordOf(const Question& question);
// The same without Cancel, and with the usual title if it names none.
//   tell({.text = kChooseServerText});
void tell(Question notice);

// The same with the labels "Sure" and "Cancel" of the language table's newer texts.
void askIfSure(Question question);

// For the answer to a question that names a price. When it is another one by then, nothing is bought, and he is told.
//   .onSure = atThisPrice(price, [goods] { return goods->newPrice(); }, buy)
Question::Action atThisPrice(int64_t price, const Callback<int64_t()>& priceNow, const Question::Action& buy,
                             const Question::Action& otherwise = nullptr);

// Whether he means to give up the instance that he is in.
void askToLeaveInstance(const Question::Action& onSure, const Question::Action& onCancel = nullptr);

// Asks with a tick "not again today". While the mark is set `onSure` runs at once.
//   askUnlessSilent({LocalName::CostDiamondTip}, {.text = kBuyText, .onSure = buy});
enum class TickCounts { WhenConfirmed, WhenAnswered };  // the latter: also when he cancels
void askUnlessSilent(TodayMark mark, Question question, TickCounts when = TickCounts::WhenConfirmed);
