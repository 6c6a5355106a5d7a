#pragma once
#include "ui/hud/bars/CreatureInfoManager.h"
#include "ui/hud/popups/noticeFloats.h"
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

// Hands each notice of a space to the view of its type, which shows it for its time, or until it is taken back.
class InformationView : public KContainer {
  CLASS(InformationView, KContainer);
  void ShowContent(const std::string& content);
  void OnShowSystemNotice(const Ref<SystemNoticeData>& notice);
  void OnCreate() override;
  void OnEnable() override;

 private:
  SystemNoticeDisplayer* displayerOf(int32_t noticeType) const;
  void takeBack(int32_t noticeType, int32_t content);

  Child<eng::Node> middle_{this, "Container_middleCenter"};
  View<BlackFloatView> float_{middle_, "Container_boss"};
  View<RedWarningView> warning_{middle_, "Container_jineng"};
  View<RedWarningView> spareWarning_{middle_, "Container_jineng2"};
  View<SimpleKillTipView> killTip_{middle_, "Container_jishaxinxi"};
  Child<eng::Node> unusedTip_{middle_, "Container_jishatishi"};
  Vec3 floatPlace_;
};

class BattleElementView : public KContainer {
  CLASS(BattleElementView, KContainer);
  // Scripts may supply these.
  void OnShow();
  void AddEventListener();
  void RemoveEventListener();
  void OnEnable() override { AddEventListener(); }
  void OnDisable() override { RemoveEventListener(); }

 private:
  View<InformationView> information_{this, "Container_notice"};
};

// Below the main panel: holds the bars above the heads and the notices of a fight. The pointer passes through it.
class BattleElementPanel : public BasePanel {
  CLASS(BattleElementPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;
  void OnLeaveMap(int32_t mapId) override;
  void OnEnterMap(int32_t mapId) override;
  void GMCloseHud(int32_t type);  // 0 hides the bars
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);

  // Scripts may supply these.
  void InitListView();
  void RefresheBattleElementVisibility();
  void GMCloseDamage(int32_t type);
  void ShowBattleFloatTip(int32_t type, int32_t value);

 private:
  View<ModuleBattle::CreatureHpList> bars_{this, "Container_hud"};
  View<BattleElementView> notices_{this, "Container_battleElement"};
};

}  // namespace ModuleMainUI
