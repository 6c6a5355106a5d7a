#pragma once
#include "tables/system/functionTables.h"
#include "ui/kit/KToggle.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/panels/GuideFinger.h"

// A sub-tab inside a feature's panel. Its record is a function whose `em` is the feature; a tap opens that feature with
// the record's `tab` as its argument. Its red dot is that of FunctionData::UpdateFunctionSubIndexNotice.
//   const auto tabs = function_helper::GetTabList(id, true);
//   list_->Fill<SubToggleTypeOptionItem>(function_helper::GetOpenedFunction(tabs, false));
class SubToggleTypeOptionItem : public LazyItemOf<GameData::function> {
  CLASS(SubToggleTypeOptionItem, KListItemBase);
  void OnCreate() override;
  void Show() override;
  void Dispose() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { toggle_->on(selected); }

  void OnValueChanged(KToggle* toggle, bool isOn);
  void SetFunction(const Ref<GameData::function>& function);  // only shows the red dot: the record stays
  void RefreshNotice();
  void CheckRefreshNotice(int32_t funcId);
  void OnCheckShowGuide(int32_t funcId);
  void CheckShowGuide(int32_t funcId);
  void ShowGuideFx();
  void HideGuideFx();

 private:
  void keepRecord(const Value& data) override;
  void openSubTab();

  Child<KToggle> toggle_{this, "Toggle_item", &Self::OnValueChanged};
  GuideFinger finger_{GuideFinger::kSecond};
  bool isGuided_ = false;
};
