#pragma once
#include "kernel/OrderedMap.h"
#include "ui/widgets/effects/KParticleExtend.h"
#include "ui/widgets/items/ItemCell.h"

class BaseItemData;

// The cell that shows one item with all its marks. A tap opens the item's tooltip.
//   View<ItemGrid> reward_{this, "Container_wupin"};
//   reward_->SetItemData(itemId, count);                 by its id
//   cost_->SetItemDataWithGrey(itemId, owned, needed);   "2/5", coloured by whether it is enough
//   cell_->SetItemDataWithBaseItemInfo(stack);           a stack of the bags
// Id 0 and none empty it. A count of 1 is not shown, unless `isShowNum`.
class ItemGrid : public ItemCell {
  CLASS(ItemGrid, ItemCell);
  using OnLoaded = IconContainer::OnPlaced;
  using Action = Callback<void()>;

  virtual void SetItemData(int32_t itemId, int64_t itemCount = 1, const OnLoaded& loadCallback = nullptr,
                           bool isShowNum = false);
  void SetItemDataWithGrey(int32_t itemId, int64_t itemCount, int64_t needCount, int32_t grey = 0,
                           const OnLoaded& loadCallback = nullptr);
  virtual void SetItemDataWithBaseItemData(const Ref<BaseItemData>& itemData, const OnLoaded& loadCallback = nullptr);
  virtual void SetItemDataWithBaseItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t grey = 0,
                                           const OnLoaded& loadCallback = nullptr);
  virtual void Clear();  // drops `onClick`, too
  int32_t ItemID() const;
  void SetLoadCallback(const OnLoaded& loadCallback);
  void SetNumTextAnchor(int32_t anchor);
  void DecreaseHadNum();

  FIELD(0, Action, onClick);  // in place of the tooltip
  bool IsClickable() const;
  void IsClickable(bool value);
  void SetGridBtnEnable(bool enable);
  Found<KDummyButton> gridBtn();

  void ChangeBrokenSprite(bool show);
  void RrefreshBrokenImg();

  // The glow of ultra equipment, while the player wears this very stack.
  void RefreshUltraEquip();
  void UpdateParticle(const std::string& name);
  void ShowUltraParticle(const std::string& name);
  void HideUltraParticle();
  void SetAsFirstSibling(eng::Node* go);

 protected:
  virtual void RefreshQuality(int32_t quality, int32_t bagType);
  void arrangeParts() override;
  void OnClickHandler() override;

 private:
  void showStack(const Ref<BaseItemInfo>& stack, int32_t grey, const OnLoaded& loadCallback);
  void RefreshIcon(int32_t iconId, int32_t grey);
  void RefreshNum(int64_t number, int64_t needNum, bool isShowNum);
  void RefreshForbid(bool isForbid);
  void RefreshBind(bool isBind);
  void RefreshStar(int32_t starCount);
  void OnIconLoaded(eng::Node* go);
  void onBrokenMarkLoaded(eng::Node* holder);
  void placeBrokenMark();
  std::optional<int32_t> wornTexture() const;
  void drawMarksAboveEffects();

  Child<eng::Image> forbidMark_{this, "Image_jinzhiicon", kOptional};
  Child<eng::Node> starRow_{this, "Container_xingji", kOptional};
  std::vector<Handle<eng::Image>> stars_;
  Handle<eng::Node> bindMark_, brokenMark_;
  OnLoaded loadCallback_;
  bool isClickable_ = true, isBroken_ = false, isShowNum_ = false;
  int64_t hadNumber_ = 0, needNum_ = 0;
  OrderedMap<std::string, Ref<KParticleExtend>> ultraParticles_;
  std::string ultraParticleName_;  // of the one that was started last
};

// The same for runes: round, and without a frame.
class RuneGrid : public ItemGrid {
  CLASS(RuneGrid, ItemGrid);

 protected:
  void RefreshQuality(int32_t quality, int32_t bagType) override;
};
