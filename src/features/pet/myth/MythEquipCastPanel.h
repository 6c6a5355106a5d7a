#pragma once
#include <set>

#include "features/pet/myth/mythBag.h"
#include "features/pet/MythDataManager.h"
#include "items/mythEquipGrids.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/DropDownList.h"

// The quality that was chosen last, as the character's cache keeps it. 0: none yet.
class QualityCache : public Object {
  CLASS(QualityCache, Object);
  FIELD(0, int32_t, quality);
};

namespace ModuleMythAnimal {

// A piece is grey while it lies in a place of the casting.
class MythCastDepotEquipItem : public MythBagCell {
  CLASS(MythCastDepotEquipItem, MythBagCell);
  MythCastDepotEquipItem();
  void OnEnable() override;
  void CastStateChanged(int32_t updateItemId, int32_t updateItemGridPosition);

 protected:
  int32_t comparison() const override;  // with the weakest piece that an assisting beast wears there
  bool isGrey() const override;
};

// After a cast the bag changes cell by cell. The grid waits for the last one, and then has the next pieces chosen.
class MythCastEquipBagView : public MythBagView {
  CLASS(MythCastEquipBagView, MythBagView);
  MythCastEquipBagView() : MythBagView(typeOf<MythCastDepotEquipItem>(), 7, 7) {}
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) override;

 private:
  void refresh() { RefreshGrid(false); }
  void chooseAnew();
};

// Four pieces of one level become one of the next. A filter chooses those that are worth little; above a level of the
// player the casting repeats by itself until he stops it or the scripts no longer confirm a cast.
class MythEquipCastPanel : public BasePanel {
  CLASS(MythEquipCastPanel, BasePanel);
  CONSTANT(int32_t, MAX_MATEARIAL_NUM, 4);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void EnableCanvas() override;
  void DisableCanvas() override;

  int32_t curQuality() const { return _curQuality; }  // -1: none is chosen
  void curQuality(int32_t value);
  void SelectItemsByQuality(int32_t quality);
  void PutOnItem(const Ref<BaseItemInfo>& item);
  void TakeOutItem(const Ref<BaseItemInfo>& item);
  void RefreshResultInfo();
  void RefreshExtraCostInfo();
  void RefreshCastItem();
  void OnCaseResp();
  void OnQualityChosen(int32_t index);

  void OnCast();
  void OnCastReqCallback(const std::vector<Ref<BaseItemInfo>>& castItemList);
  void CastSucess();

 private:
  using Pieces = std::vector<Ref<MythEquipItemInfo>>;
  Pieces worthLittle(int32_t quality) const;  // sorted by level
  void place(const Ref<BaseItemInfo>& item, int32_t slot);
  void SetCastItemEmpty();
  int32_t GetMaxCastLevel() const;
  bool repeats() const;
  void onCastTime();
  void endCasting();

  Child<eng::Node> body_{this, "Container_hunzhuangzhuzhao"};
  Caption title_{this, "Label_txtTitle", 33629};
  Caption hint_{body_, "Label_txtxianlu", 67592}, secondHint_{body_, "Label_txtxianlutwo", 200033};
  Child<KButton> close_{this, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  View<MythCastEquipBagView> bag_{body_, "ScrollView_beibao"};
  Child<eng::Node> places_{body_, "Container_xiaohao"};
  View<MythEquipBagGrid> _resultItem{body_, "Container_wupin"};
  Child<eng::Text> resultName_{body_, "Label_zhuangbeimingzi"};
  Child<KButton> cast_{body_, "Button_shouhunzuzhan", &MythEquipCastPanel::OnCast};
  Caption castLabel_{cast_, "label", 33626};
  View<DropDownList> filter_{body_, "Container_pinzhishaixuan", &MythEquipCastPanel::OnQualityChosen};
  View<MythArrangeButton> arrange_{body_, "Button_zhenglibeibao"};
  Child<eng::Node> _extraCon{body_, "Container_ewaixiaohao"};
  Child<eng::Text> _extraCostTxt{_extraCon, "Label_txtewaixiaohao"};
  View<ItemGrid> _extraItem{_extraCon, "Container_xiagezi4/Container_wupin"};

  std::vector<Handle<MythEquipBagGrid>> _materailItemArr;
  std::vector<int32_t> qualities_;                  // of the filter's entries
  std::set<std::pair<int32_t, int32_t>> takenOut_;  // by the player: their ids and cells
  bool hasTakenAll_ = false;                        // and no other lies there since
  int32_t _curQuality = 0;
  bool _autoCasting = false;  // until he stops it
  bool _castSucess = false;   // the scripts have confirmed the last cast
};

}  // namespace ModuleMythAnimal
