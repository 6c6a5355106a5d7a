#pragma once
#include "features/guild/depot/depotItems.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/DropDownList.h"

namespace ModuleGuild {

// What the members have donated, and may take for their score. Those with the right mark stacks and clear them. A mark
// belongs to a position of the depot, and goes as soon as that leaves the grid.
class GuildDepotPanel : public BasePanel {
  CLASS(GuildDepotPanel, BasePanel);
  using Cells = Ref<List<Ref<BaseItemInfo>>>;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void RefreshAlliancePkgScore();
  void CheckRights();
  void RefreshEquipList();
  Cells GetGuildDepotItemsInfo() const;  // what the filters leave, then empty cells
  void SetEquipDataList(const Cells& list, bool isReset);
  void RefreshRecords();
  void SetRecordDataList(const std::vector<Ref<PbAllianceRecord>>& records);

  void OnClickDonateBtn();
  void OnClickBatchProcessBtn();
  void OnClickCancelBatchProcessBtn();
  void OnClickDestroyBtn();

 private:
  // A choice of a quality or a stage.
  struct Filter {
    bool lets(int32_t value) const { return wanted < 1 || value == wanted; }
    void set(const View<DropDownList>& list, int32_t parameter, int32_t allId);
    std::vector<int32_t> values;
    int32_t wanted = 0;
  };
  void onNewPost();
  void chooseQuality(int32_t index);
  void chooseStairs(int32_t index);
  void askForRecords() { GuildManager::Instance()->AlliancePkgRecordsReq(); }

  View<ContainerTopView> bar_{this, "Container_top"};
  Child<eng::Node> body_{this, "Container_lianmengcangku"};
  Caption title_{body_, "Label_txtbiaoti", 20773};
  Child<eng::Text> score_{body_, "Label_txtjifen"};
  Child<KToggle> ownVocation_{body_, "Toggle_benzhiye", &GuildDepotPanel::RefreshEquipList};
  Caption ownVocationLabel_{body_, "Label_txtbenzhiye", 20777};
  View<DropDownList> quality_{body_, "Container_pinzhi", &GuildDepotPanel::chooseQuality};
  View<DropDownList> stairs_{body_, "Container_jieshu", &GuildDepotPanel::chooseStairs};
  View<PageableScrollView> cells_{body_, "ScrollView_zhuangbei", {.columns = 6, .items = 50}},
      records_{body_, "ScrollView_jilu", {.columns = 1, .items = 20}};
  Child<KButton> donate_{body_, "Button_juanxian", &GuildDepotPanel::OnClickDonateBtn};
  Caption donateLabel_{donate_, "label", 20779};
  Child<KButton> batch_{body_, "Button_piliang", &GuildDepotPanel::OnClickBatchProcessBtn};
  Caption batchLabel_{batch_, "label", 20778};
  Child<KButton> destroy_{body_, "Button_xiaohui", &GuildDepotPanel::OnClickDestroyBtn};
  Caption destroyLabel_{destroy_, "label", 20783};
  Child<KButton> cancel_{body_, "Button_quxiao", &GuildDepotPanel::OnClickCancelBatchProcessBtn};
  Caption cancelLabel_{cancel_, "label", 20780};
  View<GuildDonateEquipView> donating_{this, "Container_juanxian"};
  Filter qualityFilter_, stairsFilter_;
};

}  // namespace ModuleGuild
