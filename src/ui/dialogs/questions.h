#pragma once
#include "storage/remembered/TodayMark.h"
#include "ui/dialogs/MessageBox.h"

// The message box with the labels "Sure" and "Cancel". Without `onCancel` it has no such button, only its cross.
//   askIfSure(LangEnum::COPY_PROMPT, ExtensionUtil::ToLanguage(kSellText, name), [id] { Sell(id); });
// The action keeps copies of all that the question names, and sends just that: by the answer another row may be
// selected, or the price be another.
constexpr int32_t kNoTitle = 0;
void askIfSure(int32_t titleId, const std::string& question, const MessageBox::Action& onSure,
               const MessageBox::Action& onCancel = {});

// Whether he means to give up the instance that he is in.
void askToLeaveInstance(const MessageBox::Action& onSure, const MessageBox::Action& onCancel = {});

// Asks with a tick "not again today". While the mark is set the box's confirmAction runs at once.
//   askUnlessSilent({LocalName::CostDiamondTip}, box);
enum class TickCounts { WhenConfirmed, WhenAnswered };  // the latter: also when he cancels
void askUnlessSilent(TodayMark mark, const Ref<MessageBoxData>& box, TickCounts when = TickCounts::WhenConfirmed);
// Only puts the tick on the box, for those who show it by themselves.
void offerSilence(TodayMark mark, MessageBoxData& box, TickCounts when = TickCounts::WhenConfirmed);
