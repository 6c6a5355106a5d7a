/*
 * Declares the guild's home page and the renaming popup it owns. The page hands the current name
 * to the popup through SetData, and the popup sends the new name and closes by itself on the
 * answer. The page also holds the state of the notice's edit, spread over three strings and the
 * visibility of the save button.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/input/pointerRelays.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleGuild {

// Another name for the guild, and what it costs.
class GuildModifyNameView : public PopupView {
  CLASS(GuildModifyNameView, PopupView);
  void OnEnable() override;
  void SetData(const std::string& guildName);  // shows it
  // Redraws the cost and how much of it he owns; it may run at any time while the popup is open.
  void RefreshContent();
  void OnClickBuyBtn();
  void OnClickModifyBtn();

 private:
  Caption title_{this, "Label_txtbiaoti", 20734};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  View<GuildNameInputView> name_{this, "Container_mingcheng"};
  View<ItemGrid> cost_{this, "Container_wupin"};
  Child<eng::Text> need_{this, "Label_txtxuyao"}, owned_{this, "Label_txtyongyou"};
  Child<KButton> buy_{this, "Button_goumai", &GuildModifyNameView::OnClickBuyBtn};
  Caption buyLabel_{buy_, "label", 17208};
  Child<KButton> cancel_{this, "Button_quxiao", &PopupView::OnClickCloseBtn};
  Caption cancelLabel_{cancel_, "label", 20739};
  Child<KButton> confirm_{this, "Button_queding", &GuildModifyNameView::OnClickModifyBtn};
  Caption confirmLabel_{confirm_, "label", 20740};
};

// The home of the guild: who it is, its notice, which those with the right edit in place, and the daily salary.
class GuildInfoView : public KContainer {
  CLASS(GuildInfoView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void CheckRights();
  void RefreshContent();
  void OnAllianceSalaryChanged();
  void OnAllianceModNoticeResp();
  void OnClickModifyNameBtn();
  void OnClickModifyManifestoBtn();
  void OnClickCancelModifyManifestoBtn();
  void OnClickConfirmModifyManifestoBtn();
  void OnClickGetBtn();

 private:
  // True while the save button is active; there is no separate flag to keep in step.
  bool isEditing() const;
  // Switches the field and its buttons together. The button that starts an edit comes back only
  // for those with the right to change the notice.
  void edit(bool isEdited);
  void showNotice();
  // Receives the verdict on forbidden words, and sends the notice if there are none and he is
  // still editing.
  void onJudged(bool isForbidden);

  Caption nameCaption_{this, "Label_txtmingchengbiaoti", 20717}, leaderCaption_{this, "Label_txtmengzhubiaoti", 20720};
  Caption levelCaption_{this, "Label_txtdengjibiaoti", 20721}, fundsCaption_{this, "Label_txtzijinbiaoti", 20724};
  Caption neededCaption_{this, "Label_txtshengjibiaoti", 20725};
  Child<eng::Text> name_{this, "Label_txtmingcheng"}, leader_{this, "Label_txtmengzhu"},
      level_{this, "Label_txtdengji"};
  Child<eng::Text> funds_{this, "Label_txtzijin"}, needed_{this, "Label_txtshengji"};
  Child<KButton> rename_{this, "Button_gaiming", &GuildInfoView::OnClickModifyNameBtn};

  Caption noticeCaption_{this, "Label_txtxuanyan", 20726};
  View<GuildManifestoInputView> notice_{this, "Container_xuanyan"};
  Child<KButton> edit_{this, "Button_xiugai", &GuildInfoView::OnClickModifyManifestoBtn};
  Caption editLabel_{edit_, "label", 20738};
  Child<KButton> cancel_{this, "Button_quxiao", &GuildInfoView::OnClickCancelModifyManifestoBtn};
  Caption cancelLabel_{cancel_, "label", 20739};
  Child<KButton> save_{this, "Button_baocun", &GuildInfoView::OnClickConfirmModifyManifestoBtn};
  Caption saveLabel_{save_, "label", 20740};

  Caption salaryCaption_{this, "Label_txtgongzi", 20728};
  Child<KButton> draw_{this, "Button_lingqu", &GuildInfoView::OnClickGetBtn};
  Child<eng::Text> drawLabel_{draw_, "label"};
  Child<eng::Image> drawDot_{draw_, "sharedtishi"};
  Child<KButton> help_{this, "Button_bangzhu"};
  // A second member on the node of help_: this one supplies the pointer's coming and going, while
  // help_ gives the tip its place.
  View<MouseOverComponent> helpPressed_{this, "Button_bangzhu"};
  View<GuildModifyNameView> renaming_{this, "Container_gaiming"};
  // The notice as last reported by the profile or by the answer to a change. It may be empty, and
  // then the field shows a placeholder instead.
  std::string savedNotice_;
  // Set when the request goes out and emptied by its answer. An optional, because an empty text
  // and no text sent are different things.
  std::optional<std::string> sentNotice_;  // until the answer
  // Compared with the field to tell a draft from untouched text, so it has to be taken anew
  // whenever the field is filled or an edit begins.
  std::string textBefore_;                 // what stood in the field before he wrote
};

}  // namespace ModuleGuild
