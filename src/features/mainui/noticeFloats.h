#pragma once
#include "ui/hud/notices/SystemNoticeDisplayer.h"

namespace ModuleMainUI {

// A notice on a black band.
class BlackFloatView : public SystemNoticeDisplayer {
  CLASS(BlackFloatView, SystemNoticeDisplayer);
  void ShowContent(const std::string& content);
};

// Who has killed whom.
class SimpleKillTipView : public SystemNoticeDisplayer {
  CLASS(SimpleKillTipView, SystemNoticeDisplayer);
};

}  // namespace ModuleMainUI
