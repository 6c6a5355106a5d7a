#pragma once
#include "tables/system/functionTables.h"
#include "ui/kit/kit.h"
#include "ui/panels/BasePanel.h"

// The ways into the boss hunt.
namespace ModuleBoss {

// A kind of bosses. Once it is open, a tap leads to its page.
class BossSelectTypeItem : public ItemOf<Ref<GameData::function>> {
  CLASS(BossSelectTypeItem, KListItemBase);
  FIELD(0, bool, isOpen);
  void Refresh() override;
  int32_t GetLevelLimit() const;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  void showPicture(std::string_view path, bool visible);  // it is named after the tab

  Child<eng::Text> name_{this, "Label_txtwanfamingzi"};
  Child<eng::Text> level_{this, "Label_txtkaifangdengji"};
  Child<eng::Image> news_{this, "Image_sharedtishi"};
  Child<eng::Node> lock_{this, "Container_suotubiao"};
  Child<eng::Text> description_{this, "Label_txtdiaoluo"};
};

class BossSelectPanel : public BasePanel {
  CLASS(BossSelectPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void RefreshList();
  void OnSelectedItemChanged(KList* list, KListItemBase* item);  // scripts may supply it

 private:
  Caption title_{this, "Label_txtyuyuehunli", 17806};
  Child<KButton> close_{this, "Button_guanbi", &BasePanel::ClosePanel};
  Child<KButton> back_{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<KScrollView> view_{this, "ScrollView_chongwuliebiao"};
  Child<KList> kinds_{view_, "mask/content", {.columns = 2, .gapBelow = 30, .gapBeside = 30}};
};

// Shows nothing: it leads to the page of the present map's kind, or lets the player choose one.
class BossEmptyPanel : public BasePanel {
  CLASS(BossEmptyPanel, BasePanel);
  void OnShow(const Value& data) override;
  void CheckShowBossTypeSelectPanel();
};

}  // namespace ModuleBoss
