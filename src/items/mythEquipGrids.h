#pragma once
#include "ui/widgets/items/ItemGrid.h"

// Shows a piece for a myth beast.
class MythEquipBagGrid : public ItemGrid {
  CLASS(MythEquipBagGrid, ItemGrid);
  FIELD(0, bool, showTip, true);          // a tap opens the tooltip
  FIELD(0, int32_t, _animal_id);          // whatever its view wants to hear of it: the part of the beast
  FIELD(0, Handle<eng::Image>, _tipImg);  // for the scripts, like RefreshTip
  bool IsEmpty() const;
  Ref<BaseItemInfo> GetItemInfo() const;
  void SetEquipGridBtnEnable(bool flag);
  void RefreshTip(bool isShow);

  void made() override;

 protected:
  void OnClickHandler() override;
};

// A part of the beast: a tap on an empty one tells the panel that is open.
class MythAnimalEquipBagGrid : public MythEquipBagGrid {
  CLASS(MythAnimalEquipBagGrid, MythEquipBagGrid);

 protected:
  void OnClickHandler() override;
};
