#pragma once
#include "features/dungeon/hall/HallFunction.h"
#include "features/dungeon/hall/SingleCopyInfoView.h"
#include "storage/remembered/PerCharacter.h"
#include "tables/instance/ChapterType.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/kit/lists/LazyItemOf.h"

namespace ModuleCopy {

// A dungeon in the list, with the stars that the player has won in it. One above his level takes no taps.
class SingleCopyItem : public LazyItemOf<SingleCopyData> {
  CLASS(SingleCopyItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { highlight_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  Child<eng::Node> highlight_{this, "Container_xuanzhong"};
  Child<eng::Node> body_{this, "Container_nandumoshi"};
  Child<eng::Image> stars_[3]{{body_, "Container_xingxing1/Image_xingxingicon"},
                              {body_, "Container_xingxing2/Image_xingxingicon"},
                              {body_, "Container_xingxing3/Image_xingxingicon"}};
  Child<eng::Text> lockedNote_{body_, "Label_txtyikaiqi"};
  Caption openNote_{body_, "Label_txtkaiqidengji", 51594};
  View<IconContainer> icon_{body_, "Container_moshi"};

  bool isOpen_ = false;
};

// The single-player dungeons of one chapter type: a list, and the details of the selected one. The arguments of its
// function are the chapter type and, if one is to be selected, an instance.
class SingleCopyPanel : public HostedPage {
  CLASS(SingleCopyPanel, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void OnClose() override;
  void OnGetMissionTypeInfos();
  void OnRefreshSingleCopyInfo(int32_t position);  // shows the details of that dungeon

 private:
  void readArguments(const Ref<GameData::function>& tab);
  void forgetDungeons();  // those of another chapter type or character
  void showDungeons();
  int32_t positionToSelect() const;

  View<SingleCopyInfoView> details_{this, "Container_danrenfuben/Container_xiangqing"};
  Child<eng::Image> shade_{this, "Container_danrenfuben/Container_fuben/ScaleImage_moshizhezhao"};
  Child<KScrollView> scroll_{this, "Container_danrenfuben/Container_fuben/ScrollView_liebiao"};
  Child<KList> list_{scroll_, "mask/content", {.columns = 1}};

  int32_t chapterType_ = GameData::ChapterType::GuardImmortal;
  int32_t wantedInstance_ = 0;  // by a link, until it is selected
  CharacterMark character_;
  std::vector<Ref<SingleCopyData>> dungeons_;
};

}  // namespace ModuleCopy
