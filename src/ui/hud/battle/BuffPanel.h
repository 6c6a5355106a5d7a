/*
 * Declares a panel that lists the player's buffs and the row that shows one of them. The panel
 * picks the records and hands them to its list, and each row draws its record and counts down its
 * time.
 */
#pragma once
#include "combat/buffs/BufferSubject.h"
#include "ui/hud/hudBasics.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

class BuffItem : public ItemOf<Ref<BufferSubject>> {
  CLASS(BuffItem, KListItemBase);
  void Refresh() override;
  void Show() override;

 private:
  // Runs once a second from Refresh on, and stops itself when no time is left.
  void showTime();

  View<IconContainer> icon_{this, "Container_bufficon"};
  Child<eng::Text> name_{this, "Label_txtbuffmingcheng"};
  Child<eng::Text> description_{this, "Label_txtmiaoshu"};
  Child<eng::Text> timeLeft_{this, "Label_txtshijian"};
};

// The first seven buffs of the player. A tap beside the list closes it.
class BuffPanel : public BasePanel {
  CLASS(BuffPanel, BasePanel);
  using Buffs = Ref<List<Ref<BufferSubject>>>;
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshData();
  // Takes out the first entry with this id; without one the list stays as it is.
  void Remove(const Buffs& list, int32_t id);

 private:
  void closeFromBeside();

  Child<eng::Image> backdrop_{this, "ScaleImage_sharedZhezhao"};
  // On the same node as backdrop_, which OnCreate makes transparent: it is there to catch the tap.
  View<KDummyButton> backdropButton_{this, "ScaleImage_sharedZhezhao", &BuffPanel::closeFromBeside};
  Child<KPageableList> list_{
      this, "Container_buff/ScrollView_buffliebiao/mask/content", {.columns = 1, .gapBelow = 10}};
};

}  // namespace ModuleMainUI
