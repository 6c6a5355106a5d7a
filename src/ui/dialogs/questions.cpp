#include "ui/dialogs/questions.h"

#include "core/ExtensionUtil.h"
#include "core/LangEnum.h"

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
