/*
 * Declares a page with three territory views, a block of rules and a strip of rewards.
 * ManorBossPreviewPanel sets the ids of the views once and later hands them their records; from
 * then on a view fetches and counts its bosses by itself.
 */
#pragma once
#include "features/territory/guilds/GuildRanksButton.h"
#include "protocol/bosses.h"
#include "protocol/territories.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/items/RewardState.h"

namespace ModuleManor {

// A territory and how many of its bosses are there. A tap leads to its own page.
class ManorPreviewInfoView : public KContainer {
  CLASS(ManorPreviewInfoView, KContainer);
  // Both ids are 0 until ManorBossPreviewPanel::OnCreate sets them.
  FIELD(0, int32_t, funcId);  // of that page
  FIELD(0, int32_t, territoryId);
  void OnEnable() override;
  void SetInfo(const Ref<PbTerritory>& territory);  // none: nobody holds it
  void OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info);
  void OnClick();

 private:
  // The mission whose bosses are counted, taken from the territory's table row in SetInfo; 0 when
  // there is no row.
  int32_t _missionId = 0;
  View<KDummyButton> tap_{this, "", &ManorPreviewInfoView::OnClick};
  Child<eng::Text> holder_{this, "Label_txtlianmengmingzi"};
  Caption go_{this, "Label_txtdianjiqianwang", 57237};
  Child<eng::Text> bosses_{this, "Label_txtjingjingqiangkuang"};
  Child<eng::Image> free_{this, "Image_tkongxian"};
};

// The first tab of the bosses: all three territories, and what their bosses bring.
class ManorBossPreviewPanel : public HostedPage {
  CLASS(ManorBossPreviewPanel, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void onTerritories();

 private:
  void refreshRankButton() { ranks_.refresh(); }
  Child<eng::Node> body_{this, "Container_lingdi"};
  // The order carries meaning: OnCreate numbers these 1, 2 and 3 by their index, and the function
  // ids follow the same order.
  View<ManorPreviewInfoView> territories_[3]{
      {body_, "Container_lingdongxinxi"}, {body_, "Container_qiangweixinxi"}, {body_, "Container_guangmingxinxi"}};
  Child<eng::Node> rules_{body_, "Container_guizhe"};
  Caption settlement_{rules_, "Label_txtjiesuanshijian", 57239}, rulesText_{rules_, "Label_txtguizemiaoshu", 57240};
  // Repeats the text of settlement_, in layouts that have a label for it.
  Caption settlementHeading_{rules_, "Label_txtjiangli", 57239, kOptional};
  GuildRanksButton ranks_{rules_, "Button_chakanpaiming", 57241, GuildRanksButton::kOfGuilds};
  Child<eng::Node> gains_{body_, "Container_jiangli"};
  Caption gainsHeading_{gains_, "Label_txtjiangli", 57265};
  Child<eng::Node> noGains_{gains_, "Label_txtzanwulingdi", kOptional};
  ItemStrip rewards_{gains_, "ScrollView_jiangli"};
  Child<eng::Image> frame_{body_, "Container_tupiankuang/ScaleImage_dituhuawenkuang", kOptional};
};

}  // namespace ModuleManor
