#include "ui/dialogs/questions.h"

#include "core/ExtensionUtil.h"
#include "core/texts/LangEnum.h"
#include "ui/panels/UIManager.h"

Words::Words(int32_t textId) : std::string(textId == 0 ? "" : ExtensionUtil::ToLanguage(textId)) {}

void ask(const Question& question) {
  const auto box = make<MessageBoxData>();
  box->title = question.title;
  box->content = question.text;
  box->confirmLabel = question.sure;
  box->confirmAction = question.onSure;
  box->cancelLabel = question.cancel;
  box->cancelAction = question.onCancel;
  box->showCheckBox = bool(question.onTick);
  box->checkBoxLabel = question.tick;
  box->checkBoxAction = question.onTick;
  box->isHideCloseBtn = !question.hasCross;
  box->modelCanCancel = question.closesBeside;
  box->isModal = question.isModal;
  box->reverseBtn = question.isReversed;
  box->param = question.param;
  if (!question.panel) return MessageBox::Show(box);  // which scripts may replace
  UIManager::Instance()->ShowPanel(question.panel, box);
}

void tell(Question notice) {
  if (notice.title.empty()) notice.title = MessageBox::DEFAULT_TITLE();
  notice.onCancel = nullptr;
  ask(notice);
}

void askIfSure(Question question) {
  question.sure = LangEnum::COPY_SURE;
  question.cancel = LangEnum::COPY_CANCLE;
  ask(question);
}

void askToLeaveInstance(const Question::Action& onSure, const Question::Action& onCancel) {
  askIfSure({.title = LangEnum::COPY_PROMPT,
             .text = LangEnum::COPY_LEAVE_SCENE_DESC,
             .onSure = onSure,
             .onCancel = onCancel});
}

void askUnlessSilent(TodayMark mark, Question question, TickCounts when) {
  constexpr int32_t kNotAgainToday = 25665;
  if (mark.isSet()) return question.onSure.callIfAlive();
  const auto isTicked = std::make_shared<bool>(false);
  const auto remembering = [=](const Question::Action& action) -> Question::Action {
    return [=] {
      if (*isTicked) mark.set();
      action.callIfAlive();
    };
  };
  if (question.tick.empty()) question.tick = kNotAgainToday;
  question.onTick = [=](bool isOn) { *isTicked = isOn; };
  question.onSure = remembering(question.onSure);
  if (when == TickCounts::WhenAnswered && question.onCancel) question.onCancel = remembering(question.onCancel);
  ask(question);
}
