#pragma once
#include "protocol/bosses.h"
#include "ui/dialogs/CommonPanel.h"

// Whose last kills the panel shows.
class BossKillWrapper : public Object {
  CLASS(BossKillWrapper, Object);
  FIELD(0, int32_t, boss_id);
  FIELD(0, int32_t, map_type);  // the ChapterType of its kind
};

namespace ModuleBoss {

// The last five kills of one boss. It asks for them whenever it is given a boss.
class BossKilledPanel : public ModuleCommonUI::CommonPanel {
  CLASS(BossKilledPanel, ModuleCommonUI::CommonPanel);
  CONSTANT(int32_t, MAX_REC_NUM, 5);
  void OnEnable() override;
  void SetData(const Value& data) override;
  void Refresh(const Ref<PbBossKillerResp>& resp);

 private:
  struct Line {
    Line(ChildOrigin from, int32_t number);
    Child<eng::Text> text;
    Child<eng::Image> backdrop;
  };
  void showLine(int32_t place, const std::string& text);

  Child<eng::Node> body_{this, "Container_jishajilu"};
  Line lines_[MAX_REC_NUM]{{body_, 1}, {body_, 2}, {body_, 3}, {body_, 4}, {body_, 5}};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Caption title_{body_, "Container_title/Label_txtTitle", 17755};
};

}  // namespace ModuleBoss
