#pragma once
#include "features/handbook/HandbookDataManager.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/handbookTables.h"
#include "ui/widgets/widgets.h"

// What the panels of the handbook share.
namespace ModuleHandbook {

// The face of a card. Only some templates have the count, the level that it needs, and the red dot.
class CardInfoView : public KContainer {
  CLASS(CardInfoView, KContainer);
  CONSTANT(int32_t, MAX_STAR, 5);  // beyond these the number of stars stands beside one
  void OnEnable() override;
  void SetCardView(const Ref<GameData::handbook_cards>& cardCfg, int32_t context = 0);  // the panel around it
  void ShowCard();
  void showStar(int32_t cardlevel, bool isEnable);

 private:
  void showCount();
  void refreshDot();
  void onCardChanged(int32_t cardId);

  View<IconContainer> icon_{this, "Container_icon"};
  View<IconContainer> frame_{this, "Container_tujiankuang"};
  Child<eng::Text> name_{this, "Label_txtguaiwumingzi"};
  Child<eng::Text> number_{this, "Label_txtdengji"};
  Child<eng::Node> litStars_{this, "Container_xingji/Container_xingjiliang"};
  Child<eng::Node> greyStars_{this, "Container_xingji/Container_xingjihui"};
  Child<eng::Node> manyStars_{this, "Container_xingjiliangliuyishang"};
  Child<eng::Text> starCount_{manyStars_, "Label_txtdengji"};
  Child<eng::Node> levelTip_{this, "Container_kaiqidengji", kOptional};
  Child<eng::Text> levelText_{levelTip_, "Label_txtkaiqidengji", kOptional};
  Child<eng::Text> count_{this, "Label_txtshuliang", kOptional};
  Child<eng::Image> dot_{this, "Image_sharedtishi", kOptional};
  Ref<GameData::handbook_cards> _cardCfg;
  int32_t _context = 0;
};

class CardListItem : public ItemOf<Ref<GameData::handbook_cards>> {
  CLASS(CardListItem, KListItemBase);
  void Refresh() override { face_->SetCardView(record()); }

 private:
  View<CardInfoView> face_{this, ""};
};

// What a tab shows, by its row of `handbook_tabs` or `handbook_combine_tabs`.
class CardButtonInfo : public Object {
  CLASS(CardButtonInfo, Object);
  FIELD(0, std::string, Name);
  FIELD(0, int32_t, ColorIconId);
  FIELD(0, int32_t, Id);
  explicit CardButtonInfo(const Value& row);
};

// A tab of cards or of combinations. Its record is that row.
class CardButtonItem : public KListItemBase {
  CLASS(CardButtonItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void Show() override;
  void ShowSelected(bool selected) override { mark_.show(selected); }
  void RefreshNoticeView();

 private:
  Child<KButton> button_{this, "Button_liangpintujian"};
  Child<eng::Text> label_{button_, "label"};
  View<IconContainer> back_{button_, "bg/Container_normal"};
  Child<eng::Image> mark_{button_, "sharedxuanzhongkuang"};
  Child<eng::Image> dot_{button_, "sharedtishi"};
};

// An attribute, and what the next level makes of it.
class ChangeAttrItem : public ItemOf<Ref<GameData::AttriChangeInfo>> {
  CLASS(ChangeAttrItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> now_{this, "Container_shuxing/Label_txtshengzhiqian"};
  Child<eng::Text> next_{this, "Container_shuxing/Label_txtshengzhihou"};
  Child<eng::Image> arrow_{this, "Container_shuxing/Image_jiantou"};
};

}  // namespace ModuleHandbook
