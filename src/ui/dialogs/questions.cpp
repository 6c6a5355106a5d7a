/*
 * Turns a Question into a call on one kind of box: a panel made by the scripts, the message box or
 * the system alert. ask() picks the call; tell(), askIfSure() and askToLeaveInstance() fill in or
 * change parts of the question and then go through it. atThisPrice() and askUnlessSilent() wrap
 * the actions instead, so that the price is compared, or the mark for today set, at the moment of
 * the answer and not when the question is put.
 */
#include "ui/dialogs/questions.h"

#include "core/error_code.h"
#include "core/ExtensionUtil.h"
#include "core/texts/LangEnum.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/SystemInfoManager.h"

// Id 0 becomes an empty text, which ask() and tell() read as "not named".
Words::Words(int32_t textId) : std::string(textId == 0 ? "" : ExtensionUtil::ToLanguage(textId)) {}

Ref<MessageBoxData> recordOf(const Question& question) {
  const auto box = make<MessageBoxData>();
  box->title = question.title;
  box->content = question.text;
  box->confirmLabel = question.sure;
  box->confirmAction = question.onSure;
  box->cancelLabel = question.cancel;
  box->cancelAction = question.onCancel;
  // The action decides whether there is a tick box: a label in `tick` without `onTick` shows none.
  box->showCheckBox = bool(question.onTick);
  box->checkBoxLabel = question.tick;
  box->checkBoxAction = question.onTick;
  box->isHideCloseBtn = !question.hasCross;
  box->modelCanCancel = question.closesBeside;
  box->isModal = question.isModal;
  box->reverseBtn = question.isReversed;
  box->param = question.param;
  return box;
}

namespace {
// How the scripts know a kind of box. Each of these may be replaced, so every question takes the one that says just
// what it names.
struct Ways {
  decltype(&MessageBox::ShowCompleteVersion) complete;
  decltype(&MessageBox::ShowWithoutLabel) withoutLabel;
  decltype(&MessageBox::ShowWithConfirm) withConfirm;  // this and the next give an empty title the usual one
  decltype(&MessageBox::ShowNoConfirm) noConfirm;
};
constexpr Ways kMessageBox{&MessageBox::ShowCompleteVersion, &MessageBox::ShowWithoutLabel,
                           &MessageBox::ShowWithConfirm, &MessageBox::ShowNoConfirm};
constexpr Ways kSystemAlert{&SystemAlert::ShowCompleteVersion, &SystemAlert::ShowWithoutLabel,
                            &SystemAlert::ShowWithConfirm, &SystemAlert::ShowNoComfirm};
}  // namespace

void ask(const Question& question) {
  const bool isForAlert = question.panel == PanelName::SystemAlert;
  // A box that the scripts have made.
  if (question.panel != 0 && !isForAlert) return UIManager::Instance()->ShowPanel(question.panel, recordOf(question));
  // The calls in Ways have no parameter for a tick, so this question goes as a whole record.
  if (question.onTick) return MessageBox::Show(recordOf(question));
  const Ways& box = isForAlert ? kSystemAlert : kMessageBox;
  const bool hidesCross = !question.hasCross;
  // From here on the calls go from the fullest to the plainest, and each test catches what the
  // later ones can't carry. With a title, a text and `onSure` named, the default `onCancel` leads
  // to withoutLabel; with `onCancel` set to nullptr it is withConfirm.
  if (!question.sure.empty() || !question.cancel.empty() || !question.param.isNone())
    return box.complete(question.isModal, question.title, question.text, question.onSure, question.onCancel,
                        question.sure, question.cancel, question.param, hidesCross, question.closesBeside,
                        question.isReversed);
  // A title left empty on purpose must be caught here, as the two calls below would replace it.
  if (question.onCancel || question.isReversed || question.title.empty())
    return box.withoutLabel(question.isModal, question.title, question.text, question.onSure, question.onCancel,
                            hidesCross, question.closesBeside, question.isReversed);
  if (question.onSure)
    return box.withConfirm(question.isModal, question.title, question.text, question.onSure, hidesCross,
                           question.closesBeside);
  box.noConfirm(question.isModal, question.title, question.text, hidesCross, question.closesBeside);
}

void tell(Question notice) {
  if (notice.title.empty()) notice.title = MessageBox::DEFAULT_TITLE();
  notice.onCancel = nullptr;
  ask(notice);
}

void askIfSure(Question question) {
  // Labels that the caller has named are overwritten.
  question.sure = LangEnum::COPY_SURE;
  question.cancel = LangEnum::COPY_CANCLE;
  ask(question);
}

Question::Action atThisPrice(int64_t price, const Callback<int64_t()>& priceNow, const Question::Action& buy,
                             const Question::Action& otherwise) {
  // The copies matter, since the references are long gone by the answer. Asked at 500, a price of
  // 450 by then also counts as changed: the message is shown and `otherwise` runs.
  return [=] {
    if (priceNow() == price) return buy.callIfAlive();
    SystemInfoManager::Instance()->Show(error_code::ERR_MARKET_VERSION_ERR);
    otherwise.callIfAlive();
  };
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
  // The tick is written by one action and read by another after this function has returned, so
  // they share one bool on the heap.
  const auto isTicked = std::make_shared<bool>(false);
  const auto remembering = [=](const Question::Action& action) -> Question::Action {
    return [=] {
      // The mark is set before the action runs, so an action that asks the same again already
      // finds it set.
      if (*isTicked) mark.set();
      action.callIfAlive();
    };
  };
  if (question.tick.empty()) question.tick = kNotAgainToday;
  question.onTick = [=](bool isOn) { *isTicked = isOn; };
  question.onSure = remembering(question.onSure);
  // A missing `onCancel` stays missing: wrapped, it would no longer be nullptr, and the box would
  // get a Cancel button.
  if (when == TickCounts::WhenAnswered && question.onCancel) question.onCancel = remembering(question.onCancel);
  ask(question);
}
