#pragma once
#include "login/servers/ServerInfo.h"
#include "ui/panels/BasePanel.h"

namespace ModuleLogin {

// One category of servers.
struct ServerMenuData : Object {
  CLASS(ServerMenuData, Object);
  FIELD(0, std::string, name);
  FIELD(0, int32_t, iconId);  // for templates whose entries have an icon
  FIELD(0, std::vector<Ref<ServerInfo>>, servers);
  static Ref<ServerMenuData> GetServerMenuData(const std::string& name, int32_t iconId);
};

class ServerMenuItem : public ItemOf<Ref<ServerMenuData>> {
  CLASS(ServerMenuItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void InitGreenPoint();  // only scripts give it a body

 private:
  Child<KButton> plain_{this, "Button_back", &KListItemBase::Click};
  Child<KButton> selected_{this, "Button_checkmark", &KListItemBase::Click};
};

class ServerInfoItem : public ItemOf<Ref<ServerInfo>> {
  CLASS(ServerInfoItem, KListItemBase);
  void Refresh() override;
  void OnClick();

 private:
  Child<KButton> button_{this, "Button_server", &ServerInfoItem::OnClick};
  Child<eng::Text> name_{button_, "label"};
  Child<eng::Node> isNew_{button_, "image02"};
  Child<eng::Node> hasCharacter_{button_, "image03"};
  Child<eng::Node> full_{button_, "baomantuoyuanIcon"};
  Child<eng::Node> busy_{button_, "fanmangIcon"};
  Child<eng::Node> smooth_{button_, "liuchangtuoyuanIcon"};
  Child<eng::Node> closed_{button_, "weihutuoyuanIcon"};
  Child<eng::Node> notOpen_{button_, "weikaifuIcon", kOptional};
};

// The servers of one region, by category: recommended ones, recent ones, named groups, then pages of the rest. The
// newest come first. Its data may name the region. A tap on a server chooses it.
class SelectServerPanel : public BasePanel {
  CLASS(SelectServerPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

  std::string GetSelectedRegionId();
  void RefreshRegionInfo(const Value& data);
  void OnRefreshServerList();
  void RefreshServerList(int32_t index);  // shows that category
  void OnSwithBtn();
  void SdkGetServerTimeHandler(const Text& serverTime);

  using Servers = std::vector<Ref<ServerInfo>>;
  static std::vector<Ref<ServerMenuData>> categoriesOf(const std::string& region);

 private:
  Child<eng::Node> body_{this, "Container_xuanfu"};
  Caption title_{body_, "Label_txtxuanzhefuwuqi", 2003, kOptional};
  Child<KButton> close_{body_, "Button_fanhui", &BasePanel::OnCloseBtnClick};
  Child<KButton> switch_{body_, "Button_qiehuan", &SelectServerPanel::OnSwithBtn, kOptional};
  Child<KList> categories_{body_,
                           "ScrollView_categoryList/mask/content",
                           {.columns = 1, .gapBelow = 3},
                           &SelectServerPanel::RefreshServerList};
  Child<eng::Node> nothing_{body_, "Label_txtkong", kOptional};
  Child<KList> servers_{body_, "ScrollView_fuwuqixuanze/mask/content", {.columns = 1, .gapBelow = 3}};

  FIELD(0, int32_t, _curIndex, 1);
  FIELD(0, std::string, _curReginId);
  FIELD(0, std::vector<Ref<ServerMenuData>>, _serverMenuList);
};

}  // namespace ModuleLogin
