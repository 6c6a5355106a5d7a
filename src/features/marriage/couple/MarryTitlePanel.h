/*
 * Declares a one-column list of couple titles and its row, which takes its contents from a
 * MarriageTitleInfo record. The list is filled by refresh, a listener, and not by OnShow or
 * SetData directly.
 */
#pragma once
#include "features/character/titles/MarriageTitleInfo.h"
#include "features/marriage/marryParts.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleMarry {

// One title of couples, with the way to it.
class MarryTitleItem : public ItemOf<Ref<MarriageTitleInfo>> {
  CLASS(MarryTitleItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _desc{this, "Label_txtmiaoshu"};
  Child<KProgressBar> _progressBar{this, "ProgressBar_zongchengjiuzhi"};
  // Looked up below the progress bar and not below the row, so _progressBar has to be declared
  // first.
  Child<eng::Text> _progressNum{_progressBar, "txtshuzi"};
  View<TitleHolder> _titleCon{this, "Container_chenghao"};
};

class MarryTitlePanel : public BasePanel {
  CLASS(MarryTitlePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void refresh();
  Child<eng::Node> body_{this, "Container_qingyuanchenghao"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Caption title_{body_, "Label_txtqingyuanchenghao", 25011};
  Child<KScrollView> _scrollView{body_, "ScrollView_liebiao"};
  // Each row is one title; gapBelow separates it from the next.
  Child<KList> _kList{_scrollView, "mask/content", {.columns = 1, .gapBelow = 5}};
};

}  // namespace ModuleMarry
