#include "ui/dialogs/questions.h"

#include "core/ExtensionUtil.h"
#include "core/texts/LangEnum.h"

void askIfSure(int32_t titleId, const std::string& question, const MessageBox::Action& onSure,
               const MessageBox::Action& onCancel) {
  const std::string title = titleId == kNoTitle ? "" : ExtensionUtil::ToLanguage(titleId);
  MessageBox::ShowCompleteVersion(true, title, question, onSure, onCancel,
                                  ExtensionUtil::ToLanguage(LangEnum::COPY_SURE),
                                  ExtensionUtil::ToLanguage(LangEnum::COPY_CANCLE));
}

void askToLeaveInstance(const MessageBox::Action& onSure, const MessageBox::Action& onCancel) {
  askIfSure(LangEnum::COPY_PROMPT, ExtensionUtil::ToLanguage(LangEnum::COPY_LEAVE_SCENE_DESC), onSure, onCancel);
}

void offerSilence(TodayMark mark, MessageBoxData& box, TickCounts when) {
  constexpr int32_t kNotAgainToday = 25665;
  const auto isTicked = std::make_shared<bool>(false);
  const auto remembering = [=](const MessageBox::Action& action) -> MessageBox::Action {
    return [=] {
      if (*isTicked) mark.set();
      action.callIfAlive();
    };
  };
  box.showCheckBox = true;
  box.checkBoxLabel = ExtensionUtil::ToLanguage(kNotAgainToday);
  box.checkBoxAction = [=](bool isOn) { *isTicked = isOn; };
  box.confirmAction = remembering(box.confirmAction);
  if (when == TickCounts::WhenAnswered && box.cancelAction) box.cancelAction = remembering(box.cancelAction);
}

void askUnlessSilent(TodayMark mark, const Ref<MessageBoxData>& box, TickCounts when) {
  if (mark.isSet()) return box->confirmAction.callIfAlive();
  offerSilence(mark, *box, when);
  MessageBox::Show(box);
}
