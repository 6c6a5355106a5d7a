#pragma once
#include "features/functions/function_helper.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

// A feature of several pages: a host, which is a strip of tabs on a high layer, and below it the page of the selected
// tab. All of them are rows of the table of functions; the tabs have the host's row as their parent. `CopyPanel` is a
// whole host, `ChallengeTowerPanel` a page.

// A page that can be opened by itself, and then brings its host with its own tab selected. Its host is covered with it.
class HostedPage : public BasePanel {
  CLASS(HostedPage, BasePanel);
  void EnableCanvas() override;
  void DisableCanvas() override;

 protected:
  void bringHost(const Value& data, int32_t hostFunction);  // in SetData: if the page was opened as a function
  // In EnableCanvas. It looks in the next frame: while the pages close one after the other, each uncovers the one below
  // it for a moment.
  void keepHost(int32_t hostFunction, int32_t tabFunction);

 private:
  void openHost();
  void showHost();  // with its own tab selected
  void coverHost();
  void uncoverHost();
  bool isHostUsed() const;
  int32_t hostPanel() const;  // 0: none
  int32_t host_ = 0, tab_ = 0;
};

// A page whose host has its tabs and its frame. Either brings the other, and they are covered and close together. Its
// OnShow calls `bringHost`, whose data tells the host which tab is the page's.
class TiedPage : public BasePanel {
  CLASS(TiedPage, BasePanel);
  void OnClose() override;
  void EnableCanvas() override;
  void DisableCanvas() override;

 protected:
  virtual int32_t host() const = 0;  // 0: none
  void bringHost(const Value& data);
};

// One tab, with an icon for each of its two looks. A tap opens its page.
class FunctionTab : public LazyItemOf<GameData::function> {
  CLASS(FunctionTab, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { selectedLook_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 protected:
  virtual bool opensItsPage() const { return true; }  // when it is drawn as the selected one

 private:
  View<IconContainer> selectedLook_{this, "Container_xuanzhongIcon"};
  View<IconContainer> usualLook_{this, "Container_weixuanzhongIcon"};
  Child<eng::Node> dot_{this, "Image_tishi", kOptional};
};

// The strip of a host, as its member:
//   FunctionStrip strip_{this, "Container_lingdiboss/ScrollView_liebiao"};
//   void ManorBossPanel::SetData(const Value& data) {
//     if (const auto host = cast<GameData::function>(data.object())) ManorData::IsComeFromTab = !strip_.choose(host);
//     strip_.show<ManorBossFuncItem>(openTabsOf(193));
class FunctionStrip {
 public:
  using Tabs = std::vector<Ref<GameData::function>>;
  FunctionStrip(ChildOrigin from, std::string_view scrollView);

  // Takes the tab that the first argument of the host's row names. False: it names none, and the first tab opens.
  bool choose(const Ref<GameData::function>& host);
  // Without tabs the strip hides. The chosen or tapped tab is selected again.
  template<class Tab> void show(const Tabs& tabs) {
    prepare(tabs);
    if (!tabs.empty()) list_->Fill<Tab>(tabs);
    select(chosenTab_);
  }
  void select(int32_t tabFunction);  // without a tap; 0: the first, and one that isn't shown: none
  const Tabs& tabs() const { return tabs_; }
  const Child<KList>& list() const { return list_; }

 private:
  void prepare(const Tabs& tabs);
  void onTapped(int32_t index) { chosenTab_ = tabs_.at(size_t(index))->id(); }
  Child<KScrollView> scroll_;
  Child<KList> list_;
  Tabs tabs_;  // that are shown
  int32_t chosenTab_ = 0;
};

FunctionStrip::Tabs openTabsOf(int32_t hostFunction);

// A host lies on a higher layer than the panels beside it, so it must leave when one of them comes. In OnShow.
void giveWayToSiblings(BasePanel& host, int32_t rootFunction);
