#pragma once
#include "ui/dialogs/MessageBox.h"

// The message box with the labels "Sure" and "Cancel". Without `onCancel` it has no such button, only its cross.
//   askIfSure(LangEnum::COPY_PROMPT, ExtensionUtil::ToLanguage(kSellText, name), [] { Sell(); });
constexpr int32_t kNoTitle = 0;
void askIfSure(int32_t titleId, const std::string& question, const MessageBox::Action& onSure,
               const MessageBox::Action& onCancel = {});

// Whether he means to give up the instance that he is in.
void askToLeaveInstance(const MessageBox::Action& onSure, const MessageBox::Action& onCancel = {});
