#pragma once
#include "features/artifacts/ArtifactData.h"
#include "ui/widgets/widgets.h"

namespace ModuleArtifact {

// A type of artifacts, by its id.
class ArtifactTypeItem : public ItemOf<int32_t> {
  CLASS(ArtifactTypeItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void UpdateTips();
  void OnBagItemUpdate(int32_t bagType);

  void OnEnable() override;

 private:
  Child<eng::Node> _tabImages{this, "Container_shenqibg"};  // a backdrop for each colour
  Child<eng::Node> _unselectedContainer{this, "Container_weixuanzhong"};
  Child<eng::Node> _unselectedTabNames{_unselectedContainer, "Container_shenqmingzi"};  // a label for each colour
  Child<eng::Node> _selectedContainer{this, "Container_xuanzhong"};
  Child<eng::Text> _selectedTabName{_selectedContainer, "Label_txtmingzi"};
  Child<eng::Node> _tips{this, "Image_sharedtishi"};
};

class ArtifactTabItem : public ItemOf<Ref<ArtifactData>> {
  CLASS(ArtifactTabItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _selectedImage.show(selected); }
  void UpdateScore();
  void UpdateTips();
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);

  void OnEnable() override;

 private:
  Child<eng::Node> _selectedImage{this, "ScaleImage_shichangliebiaobgbxuanzhong"};
  View<IconContainer> _itemIcon{this, "Container_wupin"};
  Child<eng::Text> _nameLabel{this, "Label_txtwupinmingzi"};
  Child<eng::Text> _scoreLabel{this, "Label_txtchushou"};
  Child<eng::Node> _tips{this, "Image_sharedtishi"};
};

// The types, with the artifacts of the open one below its row. A type opens on its first artifact.
class ArtifactTabView : public KContainer {
  CLASS(ArtifactTabView, KContainer);
  KComponentEvent<int32_t, int32_t> onSelectedArtifactItem;  // the type and the artifact
  void react(Callback<void(int32_t, int32_t)> onSelected) { onSelectedArtifactItem.AddListener(onSelected); }
  void SetData();
  void OnClickArtifactType(KList* list, KListItemBase* item);
  void OnSelectedArtifactItem(KList* list, int32_t index);
  void ReLayout(int32_t selectedIndex);  // below 0: none is open

  void OnCreate() override;

 private:
  static constexpr int32_t kNone = -1;
  Child<KScrollView> _artifactTypeScrolView{this, ""};
  Child<KList> _artifactTypeList{this, "mask/content", {.columns = 1}};
  Child<KList> _artifactList{this, "mask/content/content", {.columns = 1}, &ArtifactTabView::OnSelectedArtifactItem};
  int32_t _artifactTypeIndex = kNone;  // the open one
};

}  // namespace ModuleArtifact
