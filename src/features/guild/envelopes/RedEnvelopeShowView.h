/*
 * Declares the dialog with the shares of one red envelope, and the row for each player who took
 * one. The dialog keeps the list it was given, and both SetData and enabling it lead to
 * RefreshContent.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "features/guild/RedEnvelopeData.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/people/HeadIconContainer.h"

namespace ModuleGuild {

// Who has taken a share, and how much.
class RedEnvelopePlayerItem : public ItemOf<Ref<PbRedEnvelopeDetail>> {
  CLASS(RedEnvelopePlayerItem, KListItemBase);
  void Refresh() override;

 private:
  View<HeadIconContainer> head_{this, "Container_touxiang"};
  Child<eng::Text> name_{this, "Label_txtmingzi"}, amount_{this, "Label_txtshuliang"};
  View<IconContainer> coin_{this, "Container_icon"};
  Child<eng::Image> best_{this, "Image_zuijia"};
};

// The shares of one envelope, and the player's own.
class RedEnvelopeShowView : public PopupView {
  CLASS(RedEnvelopeShowView, PopupView);
  // May run before SetData has brought any shares, so RefreshContent has to cope with none.
  void OnEnable() override { RefreshContent(); }
  void SetData(const Ref<PbRedEnvelopeList>& redEnvelopeList);
  void RefreshContent();
  int64_t GetMySelfMoney() const;  // 0: he has none

 private:
  Caption title_{this, "Label_txtbiaoti", 20875};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  View<HeadIconContainer> head_{this, "Container_touxiang"};
  Child<eng::Text> name_{this, "Label_txtmingzi"};
  // Stands before the amount and the coin, which are looked up inside it when the members are
  // built.
  Child<eng::Node> own_{this, "Container_huobi"};
  Child<eng::Text> ownAmount_{own_, "Label_txtshuliang"};
  View<IconContainer> ownCoin_{own_, "Container_icon"};
  Caption tooLate_{this, "Label_txtzhuangtai", 20868};
  Child<eng::Text> summary_{this, "Label_txtzongji"};
  View<PageableScrollView> players_{this, "ScrollView_wanjia", {.columns = 1, .items = 20}};
  // Empty until centreAmount first fills it; later shifts are measured from it.
  std::optional<Vec2> ownPlace_;  // as the template has it
  Ref<PbRedEnvelopeList> shares_;
};

}  // namespace ModuleGuild
