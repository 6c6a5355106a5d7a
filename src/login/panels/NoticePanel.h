#pragma once
#include "login/servers/LoginNoticeMgr.h"
#include "ui/panels/BasePanel.h"

namespace ModuleLogin {

// One notice, as tall as its text. A tap opens its link.
class NoticeInfoItem : public ItemOf<Ref<NoticeInfo>> {
  CLASS(NoticeInfoItem, KListItemBase);
  static Text GetURL(const std::string& content);                  // none without a link
  static std::string FilterURLString(const std::string& content);  // without its link
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  Child<eng::Text> text_{this, "Label_txtneirong"};
};

// The layout of a list of them: they differ in height, which the equal cells of a list don't allow for.
void stackNotices(const KList& notices);

// The tab of a group of notices, for scripts that show a column of them.
class NoticeTitleItem : public ItemOf<Ref<NoticeInfo>> {
  CLASS(NoticeTitleItem, KListItemBase);
  EVENT(SELECTED, "select_notice_item", Ref<NoticeInfo>);
  void Refresh() override;
  void RefreshLab();
  void UpdateImage(int32_t typeTag);
  void ShowSelected(bool selected) override { tab_->on(selected); }

 private:
  void onToggled() { EventDispatcher::TriggerEvent(SELECTED, record()); }

  Child<KToggle> tab_{this, "Toggle_zhuangbei", &NoticeTitleItem::onToggled};
  Child<eng::Node> hot_{tab_, "HOT"};
  Child<eng::Node> new_{tab_, "NEW"};
};

// The notices of one group, at first of the first.
class NoticePanel : public BasePanel {
  CLASS(NoticePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void RefreshLeftList();  // the groups stay those of its first opening
  void RefreshNoticeList(int32_t index);

 private:
  Caption title_{this, "Container_gonggao/Label_txtgonggao", 2063};
  Child<KButton> close_{this, "Container_gonggao/Button_gunbi", &BasePanel::OnCloseBtnClick};
  Child<KList> notices_{this,
                        "Container_gonggao/Container_neirong/ScrollView_neirong/mask/content",
                        {.columns = 1, .padding = {.left = 5}}};

  std::vector<std::string> groups_;
  FIELD(0, std::vector<Ref<NoticeInfo>>, _leftNoticeInfoList);  // the first of each group
  FIELD(0, std::vector<Ref<NoticeInfo>>, _noticeDataList);
};

}  // namespace ModuleLogin
