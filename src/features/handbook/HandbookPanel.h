/*
 * Declares the panels of the handbook, the views inside them and the rows of their lists. Members
 * are bound to nodes of the layout by path, and the handler of a tap or choice is named right at
 * the binding. Rows get their data through record() and draw it in Refresh, while panels and views
 * draw when they are shown or enabled and after events. What they keep in between is little: the
 * tab, card, level or quality in use, from which they can redraw at any time.
 */
#pragma once
#include "features/handbook/handbookCards.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace ModuleHandbook {

// The cards that one player level activates.
class LvCardListItem : public ItemOf<Ref<List<Ref<GameData::handbook_cards>>>> {
  CLASS(LvCardListItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnClickCard(int32_t index);

 private:
  // A scroll view within the rows of another. OnCreate switches its scrolling off, so that a drag
  // moves the outer list of levels.
  Child<KScrollView> scroll_{this, "ScrollView_liebiao"};
  // Five cards to a line; the sixth begins the next one.
  Child<KList> cards_{scroll_, "mask/content", {.columns = 5}, &LvCardListItem::OnClickCard};
  Child<eng::Text> title_{this, "Label_txtdengji"};
};

// The page with the cards: a tab chooses their kind, and levels_ shows one LvCardListItem for each
// player level. The switch for quick raising is kept in HandbookManager, not here.
class HandbookMainView : public KContainer {
  CLASS(HandbookMainView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshCardData(int32_t tabId);

 private:
  void refreshCards();
  void refreshDots();
  void onTab(int32_t index);
  void onQuick(bool isOn);
  void onAttributes();
  void onCombinations();
  void onBag();

  // Has to stand before the members that name it as parent: C++ initializes members in the order
  // of their declaration. The same holds for each scroll view and the list inside it, in the other
  // classes, too.
  Child<eng::Node> body_{this, "Container_tujian"};
  Child<KScrollView> levelsView_{body_, "ScrollView_liebiaotujian"};
  Child<KList> levels_{levelsView_, "mask/content", {.columns = 1}};
  Child<KToggle> quick_{body_, "Toggle_pingbi", &HandbookMainView::onQuick};
  // A Caption has a fixed text id. Labels whose text depends on data are Text children and are set
  // in code.
  Caption quickText_{body_, "Label_txtkuaishushengji", 65049};
  RulesButton quickRules_{body_, "Button_sharedwenhao", 65080, TipsDirection::TopRight};
  Child<KButton> attributes_{body_, "Button_leijishuxing", &HandbookMainView::onAttributes};
  Caption attributesLabel_{attributes_, "label", 65046};
  Child<KButton> combinations_{body_, "Button_tujianzuhe", &HandbookMainView::onCombinations};
  Caption combinationsLabel_{combinations_, "label", 65047};
  Child<eng::Image> combinationsDot_{combinations_, "sharedtishi"};
  Child<KButton> bag_{body_, "Button_tujianbeibao", &HandbookMainView::onBag};
  Caption bagLabel_{bag_, "label", 65048};
  Child<eng::Image> bagDot_{bag_, "sharedtishi"};
  Child<KScrollView> tabsView_{body_, "Container_tujianxuanzhe/ScrollView_tujiananniuliebiao"};
  Child<KList> tabs_{tabsView_, "mask/content", {.rows = 1}, &HandbookMainView::onTab};
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
  // Starts at 0, so the first tab with another id is filled afresh. It outlasts disabling: if the
  // view is enabled again on the same tab, the list is only refilled.
  int32_t _selectKindTab = 0;
};

// Shows a line that arrives as finished text, so it has nothing to look up or format.
class SumAttrStringItem : public ItemOf<std::string> {
  CLASS(SumAttrStringItem, KListItemBase);
  void Refresh() override { text_->text(record()); }

 private:
  Child<eng::Text> text_{this, "Container_shuxing/Label_txtshuxing"};
};

// What all cards and combinations give together.
class HandbookPropertyView : public PopupView {
  CLASS(HandbookPropertyView, PopupView);
  void OnEnable() override;

 private:
  Caption title_{this, "Label_txtjichushuxing", 65046};
  Child<KList> lines_{this, "ScrollView_shuxingliebiao/mask/content", {.columns = 1, .gapBelow = 18}};
  Child<KButton> close_{this, "Button_close", &PopupView::OnClickCloseBtn};
};

// Joins the page of cards with the view of the sums. The two do not know each other; the page
// sends an event, and this panel answers it.
class HandbookPanel : public BasePanel {
  CLASS(HandbookPanel, BasePanel);
  void OnEnable() override;

 private:
  // Making the view visible also has it gather its sums, in its own OnEnable.
  void showAttributes() { attributes_->Visible(true); }
  View<HandbookMainView> main_{this, "Container_tujianzhujiemian"};
  View<HandbookPropertyView> attributes_{this, "Container_shuxing"};
};

// ---- One card

class ConvertibleLvItem : public ItemOf<int32_t> {
  CLASS(ConvertibleLvItem, KListItemBase);
  void Refresh() override;
  // The frame follows the selection of the list alone, and Refresh leaves it as it is.
  void ShowSelected(bool selected) override { mark_.show(selected); }

 private:
  View<IconContainer> icon_{this, "Container_dengji/Container_icon"};
  Child<eng::Image> mark_{this, "Container_dengji/ScaleImage_sharedxuanzhongkuang"};
};

// Trades a card item for a card that a lower player level activates.
class CardConvertView : public PopupView {
  CLASS(CardConvertView, PopupView);
  void OnCreate() override;
  void OnEnable() override;
  // To be called before the view is made visible; called on an open view, it leaves the old cost
  // and levels on screen.
  void SetCardCfg(const Ref<GameData::handbook_cards>& card);
  // Draws the cost and the levels of the card passed in, but refreshCount and convert read
  // _cardCfg. Both must be the same card, as they are when OnEnable calls this.
  void RefreshConvertibleLVs(const Ref<GameData::handbook_cards>& card);

 private:
  void refreshCount();
  void onLevel(int32_t index);
  void convert();

  Child<eng::Node> body_{this, "Container_middleCenter"};
  Caption title_{body_, "Container_title/Label_txtTitle", 65151};
  Child<KButton> close_{body_, "Button_close", &PopupView::OnClickCloseBtn};
  // A tap beside the window closes it just as the button does.
  View<KDummyButton> shade_{body_, "ScaleImage_sharedZhezhaoTwo", &PopupView::OnClickCloseBtn};
  Child<eng::Node> trade_{body_, "Container_duihuan1"};
  Caption costCaption_{trade_, "Label_txtxiaohao", 65148};
  View<ItemGrid> cost_{trade_, "Container_wupin"};
  Child<eng::Text> owned_{trade_, "Label_txtyongyoujizhangka"};
  Caption levelsCaption_{trade_, "Label_txtkeduihuan", 65149};
  Child<KScrollView> levelsView_{trade_, "ScrollView_wupin"};
  Child<KList> levels_{levelsView_, "mask/content", {.rows = 1}, &CardConvertView::onLevel};
  Child<KButton> convert_{body_, "Button_tisheng", &CardConvertView::convert};
  Caption convertLabel_{convert_, "label", 65147};
  // Null until SetCardCfg is called, so whatever an event can reach has to test it.
  Ref<GameData::handbook_cards> _cardCfg;
  // Player levels in the order of the cells in levels_; onLevel uses the index of a cell to look
  // one up. The two are filled together and must stay alike.
  std::vector<int32_t> ConvertibleLVs;
  // A player level, not an index into the list; -1 means that none is chosen.
  int32_t _selectedLv = -1;
};

// It is opened with the id of the card.
class HandbookCardPanel : public BasePanel {
  CLASS(HandbookCardPanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  // Redraws what depends on the card's level. It ends with OnItemNumChange, because the cost
  // changes with the level as well.
  void ShowOtherDetail();
  // Redraws only the bar and the count, for news that leaves the level alone.
  void OnItemNumChange();
  void onCardChanged(int32_t cardId);
  void activate();
  void starUp();
  void openExchange();

  Child<eng::Node> body_{this, "Container_tanchuang"};
  Child<eng::Text> title_{body_, "Container_title/Label_txtTitle"};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Child<KButton> return_{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  // Needs its card only once for each showing; after that it listens for changes by itself.
  View<CardInfoView> face_{body_, "Container_tujian"};
  Child<KList> attributes_{body_, "ScrollView_shuxingliebiao/mask/content", {.columns = 1, .gapBelow = 16}};
  View<ItemGrid> item_{body_, "Container_wupin"};
  Child<KProgressBar> progress_{body_, "ProgressBar_jingyan"};
  Child<eng::Text> count_{progress_, "txtjingyan"};
  // Never shown together with starUp_: below level 1 this button stands there, from level 1 on the
  // other.
  Child<KButton> enable_{body_, "Button_jihuo", &HandbookCardPanel::activate};
  Caption enableLabel_{enable_, "label", 65053};
  Child<KButton> starUp_{body_, "Button_tisheng", &HandbookCardPanel::starUp};
  Caption starUpLabel_{starUp_, "label", 65052};
  Child<KButton> exchange_{body_, "Button_kapaiduihuang", &HandbookCardPanel::openExchange};
  // OnShow hides it, so that an exchange left open for one card does not appear over the next.
  View<CardConvertView> exchangeView_{this, "Container_duihuan"};
  // Looked up from the id in OnShow. The handlers of the buttons use it unchecked and count on the
  // panel having closed for an unknown id.
  Ref<GameData::handbook_cards> _cardCfg;
};

// ---- Combinations

class HandbookCombineItem : public ItemOf<Ref<GameData::handbook_combine>> {
  CLASS(HandbookCombineItem, KListItemBase);
  void OnCreate() override;
  void Show() override;
  void Refresh() override;
  // Redraws what a new level changes and leaves the name and the cards alone. It needs a record:
  // onChanged tests for one, Refresh takes it as given.
  void ChangeableView();

 private:
  void onChanged(int32_t combineId);
  void refreshDots();
  void onEnable();
  void onLevelUp();
  void onCard(int32_t index);

  Child<eng::Text> name_{this, "Label_txtfirstname"};
  Child<eng::Text> level_{this, "Label_txtlastname"};
  // Its scrolling is switched off in OnCreate, unlike that of attributesView_, which is decided by
  // the number of lines at each redraw.
  Child<KScrollView> cardsView_{this, "ScrollView_liebiao"};
  Child<KList> cards_{cardsView_, "mask/content", {.rows = 1}, &HandbookCombineItem::onCard};
  Child<KScrollView> attributesView_{this, "ScrollView_shuxingliebiao"};
  Child<KList> attributes_{attributesView_, "mask/content", {.columns = 1, .gapBelow = 12}};
  Child<KButton> enable_{this, "Button_jihuo", &HandbookCombineItem::onEnable};
  Caption enableLabel_{enable_, "label", 65053};
  Child<eng::Image> enableDot_{enable_, "sharedtishi"};
  Child<KButton> levelUp_{this, "Button_shenxing", &HandbookCombineItem::onLevelUp};
  Caption levelUpLabel_{levelUp_, "label", 65052};
  Child<eng::Image> levelUpDot_{levelUp_, "sharedtishi"};
};

// Shows the combinations of one tab below each other. The panel itself listens to no event, as
// rows and tabs keep their own levels and dots current; it fills the list only when shown or when
// a tab is chosen.
class HandbookCombinePanel : public BasePanel {
  CLASS(HandbookCombinePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void ShowCombineView(int32_t combineTab);

 private:
  void onTab(int32_t index);

  Child<eng::Node> body_{this, "Container_tujianzuhe"};
  Caption title_{body_, "Container_title/Label_txtTitle", 65047};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Child<KButton> return_{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<eng::Image> veil_{body_, "ScaleImage_sharedliebiaozhezao", kOptional};
  Child<KScrollView> listView_{body_, "ScrollView_liebiaotujian"};
  Child<KList> list_{listView_, "mask/content", {.columns = 1}};
  Child<KScrollView> tabsView_{body_, "Container_tujianxuanzhe/ScrollView_tujiananniuliebiao"};
  Child<KList> tabs_{tabsView_, "mask/content", {.rows = 1}, &HandbookCombinePanel::onTab};
};

// ---- The bag of card items

class HandbookItemGrid : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(HandbookItemGrid, KListItemBase);
  // The grid inside must not take the tap, which belongs to OnPointerClick of the whole item.
  void OnCreate() override { cell_->IsClickable(false); }
  void Show() override;
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  void refreshDot();
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Image> mark_{this, "ScaleImage_sharedxuanzhongkuang", kOptional};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
};

// Shows the stacks of card items, all or of one quality, followed by free cells. Each choice and
// each event ends in RefreshBagView, which builds the list of cells anew.
class HandbookBagPanel : public BasePanel {
  CLASS(HandbookBagPanel, BasePanel);
  void OnShow(const Value& data) override;
  void RefreshBagView(int32_t quality);
  ItemStacks GetBagDataInfoList() const;  // with none for each free cell

 private:
  // Uses the quality in force, so that news does not undo the player's choice.
  void refresh() { RefreshBagView(_curQuality); }
  // Entry 0 gives quality 0 and thus everything; at() throws for an index without an entry.
  void onQuality(int32_t index) { RefreshBagView(qualities_.at(index)); }

  Child<eng::Node> body_{this, "Container_lingshicangku"};
  Caption title_{body_, "Label_txtjichushuxing", 65054};
  Caption hint_{body_, "Label_txtstars", 65055};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Child<KButton> return_{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  View<DropDownList> choice_{body_, "Container_dropdownlist", &HandbookBagPanel::onQuality};
  // 90 items in 6 columns make 15 lines.
  View<PageableScrollView> cells_{body_, "ScrollView_zhuangbeiliebiao", {.columns = 6, .items = 90, .gapBeside = -2}};
  std::vector<int32_t> qualities_;  // by the entries of the choice; 0: all
  // Back to 0 at each showing, together with the drop-down list.
  int32_t _curQuality = 0;
};

}  // namespace ModuleHandbook
