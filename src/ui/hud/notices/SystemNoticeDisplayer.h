#pragma once
#include "ui/kit/kit.h"
#include "ui/tips/SystemNoticeData.h"

namespace ModuleMainUI {

// Shows notices one at a time, each for its own time, those of the lowest priority value first. A pre-empting one
// throws out what is no more important, and cuts a less important one short. A subclass gives them their look.
class SystemNoticeDisplayer : public KContainer {
  CLASS(SystemNoticeDisplayer, KContainer);
  using Notice = Ref<SystemNoticeDisplayData>;
  void Show(const Notice& notice);
  void RemoveNotice(int32_t content);

  virtual void ShowView();
  virtual void HideView();
  virtual void AddSystemNotice(const Notice& notice);
  virtual void TryShowNotice();
  virtual void Refresh(const Notice& notice);

  void OnTimerEnd();
  void StopNoticeDisplay();
  void TryShowNextNotice();
  void RemoveTimer();

  void wake() override;

 private:
  void forgetAll(int32_t);

  std::vector<Notice> waiting_;
  Notice current_;
};

// A red line that slides in from the right and out to the left.
class RedWarningView : public SystemNoticeDisplayer {
  CLASS(RedWarningView, SystemNoticeDisplayer);
  void ShowView() override;
  void HideView() override;
  void Refresh(const Notice& notice) override;

 private:
  Child<eng::Text> text_{this, "Label_txtJineng"};
};

}  // namespace ModuleMainUI
