#pragma once
#include "features/character/wardrobe/DressUpDetailView.h"
#include "features/character/wardrobe/DressUpPreView.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleRoleInfo {

// The wardrobe: the row of all dress-ups of one type, and above it the selected one or the type as a whole. The tab of its
// function says which type.
class DressUpPanel : public BasePanel {
  CLASS(DressUpPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnDressTypeChange(int32_t index);
  void UpdateDressUpList(int32_t dressUpType);
  void UpdateDressUpList(int32_t dressUpType, int32_t dressUpId);  // this one has been raised
  void OnSelectedEquipmentChange(KList* list, int32_t index);
  void OnClickBackPreViewBtn();

 private:
  static bool isShown(const RoleDressUpDetailData& dressUp);
  void showOverview();
  using DressUps = std::vector<Ref<RoleDressUpDetailData>>;
  static DressUps listed(const RoleDressUpData& type);
  bool fillList(const RoleDressUpData& type);  // false when the rows are others now
  void listWhatIsLeft(int32_t dressUpType);
  void listWhatHeGains();

  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::ClosePanel};
  View<DressUpPreView> overview_{this, "Container_shizhuang/Container_zhuangbanzonglan"};
  View<DressUpDetailView> detail_{this, "Container_shizhuang/Container_zhuangban", &DressUpPanel::OnClickBackPreViewBtn};
  Child<KScrollView> scroll_{this, "Container_shizhuang/Container_zhuangbanliebiao/ScrollView_zhuangban"};
  Child<KList> list_{scroll_, "mask/content", {.rows = 1}, &DressUpPanel::OnSelectedEquipmentChange};

  int32_t _currDressUpType = 1;
  int32_t selectedId_ = 0;  // 0: the type as a whole
  bool isFilled_ = false;   // the list, since this type is shown
  DressUps dressUps_;
};

}  // namespace ModuleRoleInfo
