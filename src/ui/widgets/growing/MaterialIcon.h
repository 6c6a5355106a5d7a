#pragma once
#include "ui/kit/KComponentEvent.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/ItemCell.h"

// The slot of a material that makes something grow: its icon, a count, and how many of it can be used now.
//   View<MaterialIcon> feed_{this, "Container_wupin0"};
//   feed_->SetDataWithClickPassBack(itemId, "12", 0);          a tap tells onClickIcon the 0
//   feed_->SetDataWithUpgradeText(itemId, "3", "2", 0);        3 were used, 2 can be used now
class MaterialIcon : public ItemCell {
  CLASS(MaterialIcon, ItemCell);
  KComponentEvent<const Value&> onClickIcon;
  void react(Callback<void(const Value&)> onClick) { onClickIcon.AddListener(onClick); }

  void SetDataWithCallback(int32_t itemId, const Value& clickPassBack);  // bare
  void SetData(int32_t itemId, int64_t count);                           // 1 is not shown
  void SetDataWithClickPassBack(int32_t itemId, const std::string& content, const Value& clickPassBack);
  void SetDataWithUpgradeText(int32_t itemId, const std::string& content, const std::string& upgradeText,
                              const Value& clickPassBack);
  void Clear();
  int32_t itemId() const { return _itemId; }
  bool IsSelected() const { return selectedFrame_ && selectedFrame_.node().activeSelf(); }
  void IsSelected(bool selected) { selectedFrame_.show(selected); }
  void OnClickIcon();

  void made() override { eng::furnishGrown(node(), "Widgets/MaterialIcon"); }

 protected:
  void arrangeParts() override;
  void OnClickHandler() override;

 private:
  void showUsable(int32_t count);

  Child<eng::Node> riseMark_{this, "Image_shangshengicon", kOptional};
  Child<eng::Node> selectedFrame_{this, "ScaleImage_sharedxuanzhongkuang", kOptional};
  Child<eng::Node> usable_{this, "Container_shengjishuliang", kOptional};
  Child<eng::Text> usableCount_{usable_, "Label_txtshuliang", kOptional};
  Child<eng::Node> arrow_{this, "fx_ui_xianyu_tisheng_jiantou", kOptional};
  int32_t _itemId = 0;
  Value clickPassBack_;  // none: a tap does nothing
};
