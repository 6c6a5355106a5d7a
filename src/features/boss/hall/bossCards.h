#pragma once
#include "engine/ui/Text.h"
#include "features/boss/BossKind.h"
#include "protocol/bosses.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/SecondsLeft.h"

// What the lists of bosses consist of: a card for each boss, and a button for each floor.
namespace ModuleBoss {

int32_t secondsUntilBack(const PbBossInfo& boss);  // 0: it is there

// A boss with its picture and, while it is dead, the time until it is back.
class BossCard : public KListItemBase {
  CLASS(BossCard, KListItemBase);
  explicit BossCard(const BossKind& kind = BossKind::world) : kind_(kind) {}
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void Show() override;
  const Ref<PbBossInfo>& boss() const { return boss_; }

  virtual void RefreshInfo();
  void RefreshTime();

 protected:
  void keepRecord(const Value& data) override;
  void stopTime();

  const BossKind& kind_;
  Ref<PbBossInfo> boss_;
  Child<eng::Image> frame_{this, "ScaleImage_sharedxuanzhongkuang"};
  Child<eng::Text> leftTime_{this, "Label_txtshuaxinshijian"};
  Child<eng::Text> name_{this, "Label_txtguaiwumingzi"};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  View<IconContainer> body_{this, "Container_bosskapai"};

 private:
  SecondsLeft untilBack_{this};
};

// Of a world boss. In a season some are special: they are locked until the scripts report a bonus kill.
class BossListItem : public BossCard {
  CLASS(BossListItem, BossCard);
  FIELD(0, bool, isSpecial);
  void RefreshInfo() override;
  void RefreshSpecial();
  bool IsUnLock() const;

 private:
  Child<eng::Image> lock_{this, "Image_suolian"};
  Child<eng::Image> backing_{body_, "bg_holder", kOptional};
  View<IconContainer> usualLook_{this, "Container_bosskapaidiputong"};
  View<IconContainer> specialLook_{this, "Container_bosskapaiditesu"};
};

class BossFamilyListItem : public BossCard {
  CLASS(BossFamilyListItem, BossCard);
  BossFamilyListItem() : BossCard(BossKind::home) {}
};

class GhostdomBossListItem : public BossCard {
  CLASS(GhostdomBossListItem, BossCard);
  GhostdomBossListItem() : BossCard(BossKind::ghostdom) {}
};

// It is red for a player of another level.
class PersionalBossListItem : public BossCard {
  CLASS(PersionalBossListItem, BossCard);
  PersionalBossListItem() : BossCard(BossKind::personal) {}
  void RefreshInfo() override;
  bool IsInLevelLimit() const;
};

// The guard of an ancient floor, who comes when too many bosses have died.
class LawDataWrapper : public Object {
  CLASS(LawDataWrapper, Object);
  using Levels = List<Ref<PbLawLevelNum>>;
  FIELD(0, Ref<Levels>, law_infos);
  FIELD(0, int32_t, instId);
};

// An entry in the list of an ancient floor: a boss, or the guard.
class AncientBossItemWrapper : public Object {
  CLASS(AncientBossItemWrapper, Object);
  FIELD(0, Ref<PbBossInfo>, bossInfo);
  FIELD(0, Ref<LawDataWrapper>, law_data);
  FIELD(0, bool, isLawEnforce);
};

class AncientBossListItem : public BossCard {
  CLASS(AncientBossListItem, BossCard);
  AncientBossListItem() : BossCard(BossKind::ancient) {}
  void Refresh() override;
  const Ref<AncientBossItemWrapper>& entry() const { return entry_; }
  void RefreshLawInfo();
  int32_t GetLawNum() const;

 private:
  void keepRecord(const Value& data) override;
  Ref<AncientBossItemWrapper> entry_;
};

// ---- floors

// A floor, counted from 0, whose name is the language text after that of floor 0.
class FloorNumberData : public Object {
  CLASS(FloorNumberData, Object);
  FIELD(0, int32_t, _floorNum);
  FIELD(0, int32_t, _languageStart);
  FloorNumberData(int32_t floor = 0, int32_t firstName = 0) : _floorNum(floor), _languageStart(firstName) {}
};

class FloorNumData : public FloorNumberData {
  CLASS(FloorNumData, FloorNumberData);
  FIELD(0, bool, _tipsEnable);
  FloorNumData(int32_t floor = 0, int32_t firstName = 0, bool hasTip = false)
      : FloorNumberData(floor, firstName), _tipsEnable(hasTip) {}
};

class BossFloorNumberListItem : public ItemOf<Ref<FloorNumberData>> {
  CLASS(BossFloorNumberListItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  Child<KButton> usualFace_{this, "Button_image"};
  Child<KButton> selectedFace_{this, "Button_checkmark"};
  Child<eng::Text> usualName_{usualFace_, "label"};
  Child<eng::Text> selectedName_{selectedFace_, "label"};
  Child<eng::Image> selectedImage_{selectedFace_, "image"};
};

// The same with a mark, for the tip on the first floor.
class BossFloorNumListItem : public BossFloorNumberListItem {
  CLASS(BossFloorNumListItem, BossFloorNumberListItem);
  void Refresh() override;
  void hideTip() { tip_.show(false); }

 private:
  Child<eng::Image> tip_{this, "Image_sharedtishi"};
};

}  // namespace ModuleBoss
