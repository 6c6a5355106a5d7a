#include "features/guild/home/GuildApplyView.h"

#include "kernel/Method.h"
#include "tables/combat/levelHelpers.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleGuild {

DESCRIBE(GuildApplyItem, GuildAutoApproveSetView, GuildApplyView)

constexpr int32_t kOne = 1, kRefuseAll = 2, kAcceptAll = 3;  // how many are answered

// ---- An applicant

void GuildApplyItem::Refresh() {
  const auto& who = record();
  if (!who) return;
  head_->Show(PlayerLook::of(*who, who->member_head, who->frame_dress_id));
  vip_.show(who->member_vip > 0);
  vip_->Refresh(int32_t(who->member_vip));
  name_->text(nameOf(who->member_name));
  level_.show(int32_t(who->member_level));
  force_->text(ExtensionUtil::ToLanguage(53105, who->member_fight));
  const bool mayAnswer = mayDo(public_config::ALLIANCE_RIGHT_SET_APPLY);
  agree_.show(mayAnswer);
  ignore_.show(mayAnswer);
}

void GuildApplyItem::OnClickAgreeBtn() {
  SCRIPTED(OnClickAgreeBtn);
  if (record()) GuildManager::Instance()->AllianceApproveReq(kOne, record()->member_dbid, 1);
}

void GuildApplyItem::OnClickIgnoreBtn() {
  SCRIPTED(OnClickIgnoreBtn);
  if (record()) GuildManager::Instance()->AllianceApproveReq(kOne, record()->member_dbid, 0);
}

// ---- The automatic approval

ApprovalLimit::ApprovalLimit(ChildOrigin from, std::string_view path, int32_t languageId)
    : row_(from, path),
      caption_(row_, "Label_txtbiaoti", languageId),
      minus_(row_, "Button_jian", [this] { set(value_ - 1); }),
      plus_(row_, "Button_jia", [this] { set(value_ + 1); }),
      number_(row_, "Label_txtshuzi"),
      numberButton_(row_, "Label_txtshuzi", [this, view = Handle<eng::Component>(from.view)] {
        const auto onTyped = [this, view](double value) {
          if (view) set(value);
        };
        openNumberPad(number_.node(), onTyped, onTyped);
      }) {}

void ApprovalLimit::set(double value) {
  value_ = std::clamp(value, 1.0, double(most_));
  number_->text(toText(int64_t(value_)));
}

void GuildAutoApproveSetView::OnCreate() { level_.most(GameData::avatar_level_helper::GetMaxLevel()); }

void GuildAutoApproveSetView::SetData(const Ref<PbAllianceSetting>& setting, bool isOn) {
  SCRIPTED(SetData, setting, isOn);
  if (!setting) return;
  node().active(true);
  isOn_ = isOn;
  force_.set(setting->lowest_force);
  level_.set(setting->lowest_level);
}

void GuildAutoApproveSetView::OnClickSaveBtn() {
  SCRIPTED(OnClickSaveBtn);
  GuildManager::Instance()->AllianceSetApplyReq(isOn_, force_.value(), level_.value());
  hide();
}

// ---- The list

void GuildApplyView::OnCreate() {
  constexpr int32_t kNobodyIcon = 3000;
  applicants_->SetGrid(1, 20);
  nobodyPicture_->SetIcon(kNobodyIcon);
  setting_.show(false);
}

void GuildApplyView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_APPLYERS_REQ, &GuildApplyView::OnAllianceApplyersResp);
  listen(GuildEvents::ACTION_ALLIANCE_SETTING_REQ, &GuildApplyView::OnAllianceSettingResp);
  watchPlayer(*this, "alliance_post", bind(this, &GuildApplyView::CheckRights));
  CheckRights();
  GuildManager::Instance()->AllianceApplyersReq();
  GuildManager::Instance()->AllianceSettingReq();
}

void GuildApplyView::OnDisable() { setting_.show(false); }

void GuildApplyView::CheckRights() {
  SCRIPTED(CheckRights);
  const bool mayAnswer = mayDo(public_config::ALLIANCE_RIGHT_SET_APPLY);
  autoApprove_.show(mayAnswer);
  autoApproveLabel_.show(mayAnswer);
  for (const auto* button : {&limits_, &refuseAll_, &acceptAll_}) button->show(mayAnswer);
}

void GuildApplyView::OnAllianceApplyersResp() {
  SCRIPTED(OnAllianceApplyersResp);
  const auto answer = GuildManager::Instance()->guildData()->pbAllianceApplyerList;
  const bool isEmpty = !answer || answer->applyers.empty();
  applicants_.show(!isEmpty);
  nobody_.show(isEmpty);
  if (!isEmpty) applicants_->SetDataList<GuildApplyItem>(answer->applyers);
}

void GuildApplyView::OnAllianceSettingResp() {
  SCRIPTED(OnAllianceSettingResp);
  if (const auto setting = GuildManager::Instance()->guildData()->pbAllianceSetting)
    autoApprove_->on(setting->is_auto_open == 1);
}

void GuildApplyView::OnAutoApproveChanged(bool isOn) {
  SCRIPTED(OnAutoApproveChanged, isOn);
  if (const auto setting = GuildManager::Instance()->guildData()->pbAllianceSetting)
    GuildManager::Instance()->AllianceSetApplyReq(isOn, setting->lowest_force, setting->lowest_level);
}

void GuildApplyView::OnClickApplySetBtn() {
  SCRIPTED(OnClickApplySetBtn);
  setting_->SetData(GuildManager::Instance()->guildData()->pbAllianceSetting, autoApprove_->on());
}

void GuildApplyView::answerAll(bool isAccepted) {
  GuildManager::Instance()->AllianceApproveReq(isAccepted ? kAcceptAll : kRefuseAll, 0, isAccepted);
}

}  // namespace ModuleGuild
