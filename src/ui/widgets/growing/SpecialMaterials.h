#pragma once
#include "ui/widgets/growing/MaterialIcon.h"
#include "ui/widgets/slots.h"

// What is used beside the feeding: a slot for each material, with how many were used and how many can be used now. They
// are a member of their view, on its children "Container_wupin0" and so on:
//   SpecialMaterials special_{growth_, "Container_xianyu/Container_wupin", 3, &WingView::OnClickSpecialMaterialIcon};
//   special_.show(wing->SpecialMaterialList);
class SpecialMaterials {
 public:
  template<class F> SpecialMaterials(ChildOrigin from, const std::string& path, int32_t count, F onTap) {
    addSlots(icons_, from, path, count, onTap);
  }
  template<class List> void show(const Ref<List>& materials) {  // slots that are left over hide
    for (size_t i = 0; i < icons_.size(); i++) {
      icons_[i].show(i < materials->size());
      if (i >= materials->size()) continue;
      const auto one = (*materials)[i];
      icons_[i]->SetDataWithUpgradeText(one->id, toText(one->used_num), toText(one->have_num), int32_t(i));
    }
  }
  void explain(int32_t slot, const Value& material) const;  // in a bubble
  eng::Node& slot(int32_t index) const { return icons_[size_t(index)].node(); }

 private:
  std::deque<View<MaterialIcon>> icons_;
};
