/*
 * Declares the two popups over a race and the parts of their rows. The ranking panel and its rows
 * share the component that draws a place and the column that moves names aside, so the player's
 * own line and the others' look alike. Rows get their data as records, and the panels get the race
 * through SetData. Children hang from nodes declared before them in the same class, so the order
 * of the members is also the order in which they must be built.
 */
#pragma once
#include "features/activity/kinds/SprintRankActivity.h"
#include "protocol/activities.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/items/IconContainer.h"

// What opens over the races of a new server: the ranking of one, and the features that help in it.
namespace ModuleActivity {

// Used in the rows and in the player's own line, so a change to how a place looks reaches both.
class SprintRankRankNumComponent : public KContainer {
  CLASS(SprintRankRankNumComponent, KContainer);
  void ShowRank(uint32_t rankNum);  // 0: not ranked

 private:
  Child<eng::Node> _firstObj{this, "Image_diyimingicon"}, _secondObj{this, "Image_diermingicon"},
      _thirdObj{this, "Image_disanmingicon"};
  View<ArtNumberList> _rankNumArt{this, "List_paihang"};
  Caption _noRankText{this, "Label_txtweishangbang", 13105, kOptional};
};

// A ranking without scores leaves their room to the names.
class NameColumn {
 public:
  NameColumn(ChildOrigin from, std::string_view path) : name_(from, path) {}
  void show(const std::string& text, bool hasScores);

 private:
  Child<eng::Text> name_;
  // Empty until the first show(), which reads it from the node. From then on it does not change,
  // and shifts are counted from it.
  std::optional<float> place_;  // as the template has it
};

// One row's record. The rank type travels with the entry because the row needs it twice: to see
// whether the ranking has scores, and to write the score in that type's form.
class SprintRankRankItemData : public Object {
  CLASS(SprintRankRankItemData, Object);
  FIELD(0, Ref<PbActivitiesRankData>, _rankdata);
  FIELD(0, int32_t, rankType);
  SprintRankRankItemData(const Ref<PbActivitiesRankData>& rankdata, int32_t rankType)
      : _rankdata(rankdata), rankType(rankType) {}
};
// Reads its record afresh on each Refresh and does nothing without one, so it keeps no state of
// its own beyond the name's remembered place.
class SprintRankRankItem : public LazyItemOf<SprintRankRankItemData> {
  CLASS(SprintRankRankItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _rankScoreText{this, "Label_txtpinjie"};
  NameColumn _avatarNameText{this, "Label_txtwanjiamingzi"};
  View<SprintRankRankNumComponent> _rankNumComponent{this, "Container_paihang"};
};
// OnShow passes its data to SetData, which starts both requests. OnSprintRankResp then fills the
// rows, and showOwnPlace redraws the player's line.
class SprintRankRankPanel : public BasePanel {
  CLASS(SprintRankRankPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnSprintRankResp(const Ref<PbActivitiesRankInfo>& info);

 private:
  void askForOwnPlace();
  void showOwnPlace();
  // Null until SetData is given a SprintRankActivity; answers that arrive before that are ignored.
  // Data of another kind leaves the former race in place.
  Ref<SprintRankActivity> race_;
  // body_ has to stand before mine_ and the members below, which are built from these two; C++
  // initializes members in the order of declaration.
  Child<eng::Node> body_{this, "Container_paihangbang"}, mine_{body_, "Container_wodepaihang"};
  Child<KButton> _closeButton{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<eng::Text> title_{body_, "Label_txtjichushuxing"}, placeHead_{body_, "Label_txtpaihang"},
      scoreHead_{body_, "Label_txtzuoqipinjie"};
  NameColumn nameHead_{body_, "Label_txtjuese"};
  Caption myPlaceText_{mine_, "Label_txtwodepaihang", 13025};
  Child<eng::Text> _myRankNameText{mine_, "Label_txtwodedengji"}, _myRankScoreText{mine_, "Label_txtdengji"};
  View<SprintRankRankNumComponent> _rankNumComonent{mine_, "Container_paihang"};
  // Emptied when a race is set and filled only by an answer of the same rank type.
  Child<KList> _rankKList{body_, "Container_paihangliebiao/ScrollView_liebiao/mask/content"};
};

class SprintRankFunctionItem : public ItemOf<Ref<SprintRankFunction>> {
  CLASS(SprintRankFunctionItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _descText{this, "Label_txtfubenmingzi"};
  View<IconContainer> _functionIcon{this, "Container_icon"};
};
// Shows the functions that the race lists. It keeps no race: openFeature finds what was tapped in
// the row's own record.
class SprintRankFunctionPanel : public BasePanel {
  CLASS(SprintRankFunctionPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void openFeature(int32_t index);
  Child<eng::Node> body_{this, "Container_woyaochongbang"};
  Child<KButton> _closeButton{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Caption title_{body_, "Label_txtjichushuxing", 13032};
  Child<KList> _functionKList{body_, "List_function", &SprintRankFunctionPanel::openFeature};
};

}  // namespace ModuleActivity
