/*
 * Lists those who ask to join the guild and sends the answers to them, singly or for the whole
 * list. Enabling the view requests the applicants and the approval setting, and the events of the
 * answers redraw it. Changes of the automatic approval go through save, which keeps the sent
 * values in savedSetting until an answer or a refusal clears it. Until then the toggle and the
 * limits popup build on those values.
 */
#include "features/guild/home/GuildApplyView.h"

#include "events/RPCEvents.h"
#include "kernel/Method.h"
#include "tables/combat/levelHelpers.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleGuild {

DESCRIBE(GuildApplyItem, GuildAutoApproveSetView, GuildApplyView)

constexpr int32_t kOne = 1, kRefuseAll = 2, kAcceptAll = 3;  // how many are answered

// ---- An applicant

void GuildApplyItem::OnCreate() {
  vip_->Init("Container_vipshuzi", "Image_vip");
  // Both click handlers take the applicant from pressed_, not from record(), so a button that
  // answers him has to be watched here.
  for (const auto* button : {&agree_, &ignore_}) pressed_.watch(button->node());
}

void GuildApplyItem::Refresh() {
  constexpr int32_t kForceText = 53105;
  const auto& who = record();
  if (!who) return;
  head_->Show(PlayerLook::of(*who, who->member_head, who->frame_dress_id));
  vip_.show(who->member_vip > 0);
  vip_->Refresh(int32_t(who->member_vip));
  name_->text(nameOf(who->member_name));
  level_.show(int32_t(who->member_level));
  force_->text(ExtensionUtil::ToLanguage(kForceText, who->member_fight));
  const bool mayAnswer = mayDo(public_config::ALLIANCE_RIGHT_SET_APPLY);
  agree_.show(mayAnswer);
  ignore_.show(mayAnswer);
}

void GuildApplyItem::OnClickAgreeBtn() {
  SCRIPTED(OnClickAgreeBtn);
  // Nothing is sent when take() yields no applicant. The last argument is the answer: 1 here, 0
  // for the ignore button.
  if (const auto who = pressed_.take()) GuildManager::Instance()->AllianceApproveReq(kOne, who->member_dbid, 1);
}

void GuildApplyItem::OnClickIgnoreBtn() {
  SCRIPTED(OnClickIgnoreBtn);
  if (const auto who = pressed_.take()) GuildManager::Instance()->AllianceApproveReq(kOne, who->member_dbid, 0);
}

// ---- The automatic approval

static void save(bool isOn, uint32_t lowestForce, uint32_t lowestLevel) {
  const auto setting = make<PbAllianceSetting>();
  setting->is_auto_open = isOn;
  setting->lowest_force = lowestForce;
  setting->lowest_level = lowestLevel;
  // Stored before the request goes out, so that newestSetting returns these values while the
  // answer is awaited.
  GuildManager::Instance()->guildData()->savedSetting = setting;
  GuildManager::Instance()->AllianceSetApplyReq(isOn, lowestForce, lowestLevel);
}

// His next change must not take back the one that is still on its way.
static Ref<PbAllianceSetting> newestSetting() {
  const auto data = GuildManager::Instance()->guildData();
  // Say the stored lowest force is 100, he saves 500 and flips the toggle before the answer: the
  // toggle's request then repeats 500, not 100. The result is null if neither setting exists, so
  // callers must check.
  return data->savedSetting ? data->savedSetting : data->pbAllianceSetting;
}

ApprovalLimit::ApprovalLimit(ChildOrigin from, std::string_view path, int32_t languageId)
    : row_(from, path),
      caption_(row_, "Label_txtbiaoti", languageId),
      number_(row_, {.plus = "Button_jia", .minus = "Button_jian", .label = "Label_txtshuzi"}),
      keypad_(row_, "Label_txtshuzi", [this, view = Handle<eng::Component>(from.view)] {
        // The number pad may outlive the view. number_ belongs to that view, so the handle is
        // tested before it is touched.
        const auto onTyped = [this, view](double value) {
          if (view) number_.choose(int64_t(value));
        };
        openNumberPad(keypad_.node(), onTyped, onTyped);
      }) {}

void GuildAutoApproveSetView::SetData(const Ref<PbAllianceSetting>& setting, bool isOn) {
  SCRIPTED(SetData, setting, isOn);
  // Below 4294967295, the most a uint32_t holds, so the narrowing in ApprovalLimit::value loses
  // nothing.
  constexpr int64_t kMostForce = 999999999;
  if (!setting) return;
  node().active(true);
  isOn_ = isOn;
  force_.set(setting->lowest_force, kMostForce);
  level_.set(setting->lowest_level, GameData::avatar_level_helper::GetMaxLevel());
}

void GuildAutoApproveSetView::OnClickSaveBtn() {
  SCRIPTED(OnClickSaveBtn);
  save(isOn_, force_.value(), level_.value());
  Visible(false);
}

// ---- The list

void GuildApplyView::OnCreate() {
  constexpr int32_t kNobodyIcon = 3000;
  nobodyPicture_->SetIcon(kNobodyIcon);
  setting_.show(false);
}

void GuildApplyView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_APPLYERS_REQ, &GuildApplyView::OnAllianceApplyersResp);
  listen(GuildEvents::ACTION_ALLIANCE_SETTING_REQ, &GuildApplyView::OnAllianceSettingResp);
  // A refusal takes the same path as an answer: the pending values are dropped and the toggle goes
  // back to what pbAllianceSetting says.
  listen(RPCEvents::Refused, &GuildApplyView::OnAllianceSettingResp);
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
  const auto data = GuildManager::Instance()->guildData();
  data->savedSetting = nullptr;
  if (data->pbAllianceSetting) autoApprove_->on(data->pbAllianceSetting->is_auto_open == 1);
}

void GuildApplyView::OnAutoApproveChanged(bool isOn) {
  SCRIPTED(OnAutoApproveChanged, isOn);
  // The request carries the flag and both limits, so the limits are passed on unchanged. Without a
  // setting they are unknown, and nothing is sent.
  if (const auto setting = newestSetting()) save(isOn, setting->lowest_force, setting->lowest_level);
}

void GuildApplyView::OnClickApplySetBtn() {
  SCRIPTED(OnClickApplySetBtn);
  // The toggle's own state goes along, so that saving the limits sends the flag he sees.
  setting_->SetData(newestSetting(), autoApprove_->on());
}

void GuildApplyView::answerAll(bool isAccepted) {
  // No single applicant is meant, so the id is 0; the bool becomes the same 1 or 0 that the row's
  // buttons send.
  GuildManager::Instance()->AllianceApproveReq(isAccepted ? kAcceptAll : kRefuseAll, 0, isAccepted);
}

}  // namespace ModuleGuild
