/*
 * Shows the guild's home with its profile, notice and daily salary, and the popup that renames the
 * guild. Data comes in through events and watched player properties, and the refresh methods copy
 * it into the labels. The notice is edited in place: the text is first checked for length, then
 * judged for forbidden words, then sent, and he may go on writing meanwhile. For that reason the
 * saved text, the sent text and the text before the edit are kept apart.
 */
#include "features/guild/home/GuildInfoView.h"

#include "core/error_code.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/social/guildHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::item_helper;

DESCRIBE(GuildModifyNameView, GuildInfoView)

// ---- Another name

// The first pair of the parameter: an item, and how many of it.
static std::pair<int32_t, int32_t> costOfName() {
  const auto costs = GameData::global_params_helper::GetAllianceModifyNameCosts();
  // Without a cost the pair is 0 and 0, so no count is missing and the button for buying stays
  // hidden.
  if (!costs || costs->entries.size() == 0) return {};
  return {costs->entries.begin()->key, costs->entries.begin()->value};
}

void GuildModifyNameView::OnEnable() {
  // The popup stays open after the request and closes when this event reports the answer.
  listen(GuildEvents::ACTION_ALLIANCE_MOD_NAME_REQ, &GuildModifyNameView::OnClickCloseBtn);
  listen(TessikEngine::Events::Event<int32_t>(PanelManager::GetEnablePanelCanvasEventName(PanelName::GuildInfo)),
         &GuildModifyNameView::RefreshContent);
  // RefreshContent also runs here while he is typing, so it redraws the cost and leaves the name
  // in the field alone.
  keepCurrent(this, {kHisThings}, &GuildModifyNameView::RefreshContent);
}

void GuildModifyNameView::SetData(const std::string& guildName) {
  SCRIPTED(SetData, guildName);
  node().active(true);
  name_->SetInputText(guildName);
  RefreshContent();
}

void GuildModifyNameView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kCostText = 20736, kOwnedText = 20737;
  const auto [itemId, count] = costOfName();
  const int64_t owned = BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(itemId);
  cost_->Context = PanelName::GuildInfo;
  cost_->SetItemData(itemId, 0);
  need_->text(ExtensionUtil::ToLanguage(kCostText, item_helper::GetItemName(itemId), count));
  owned_->text(ExtensionUtil::ToLanguage(kOwnedText) + toText(owned));
  // At a cost of 2 the button shows while he owns 0 or 1, and goes once he owns 2.
  buy_.show(owned < count);
}

void GuildModifyNameView::OnClickBuyBtn() {
  SCRIPTED(OnClickBuyBtn);
  showInMall(costOfName().first);
}

void GuildModifyNameView::OnClickModifyBtn() {
  SCRIPTED(OnClickModifyBtn);
  const std::string name = name_->GetInputText();
  if (isWrongLength(name, rulesForNames())) return;
  // The words are checked after the length, and a name that fails either check is never sent.
  if (name_->HasForbiddenWord()) return SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_NAME_BAN_WORDS);
  GuildManager::Instance()->AllianceModNameReq(name);
}

// ---- The home

void GuildInfoView::OnCreate() {
  constexpr int32_t kSalaryRulesText = 20729;
  renaming_.show(false);
  // Hovering over the help button opens the rules beside it, and leaving it closes them; no click
  // is needed.
  helpPressed_->onMouseOver.AddListener([this](eng::PointerEvent*) {
    showRules(&help_.node(), ExtensionUtil::ToLanguage(kSalaryRulesText), TipsDirection::TopRight);
  });
  helpPressed_->onMouseOut.AddListener([](eng::PointerEvent*) { ExtensionUtil::Close(PanelName::Tips); });
}

void GuildInfoView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_PROFILE_REQ, &GuildInfoView::RefreshContent);
  listen(GuildEvents::ACTION_ALLIANCE_MOD_NOTICE_REQ, &GuildInfoView::OnAllianceModNoticeResp);
  watchPlayer(*this, "alliance_salary", bind(this, &GuildInfoView::OnAllianceSalaryChanged));
  watchPlayer(*this, "alliance_post", bind(this, &GuildInfoView::CheckRights));
  CheckRights();
  OnAllianceSalaryChanged();
  GuildManager::Instance()->AllianceProfileReq();
}

void GuildInfoView::OnDisable() { renaming_.show(false); }

void GuildInfoView::CheckRights() {
  SCRIPTED(CheckRights);
  // A change of post ends an edit under way, as the right may be gone. A judgement still awaited
  // then comes to nothing, because onJudged asks isEditing first.
  edit(false);
  rename_.show(mayDo(public_config::ALLIANCE_RIGHT_MOD_NAME));
}

void GuildInfoView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto guild = GuildManager::Instance()->guildData()->pbAllianceHomeData;
  if (!guild) return;
  name_->text(nameOf(guild->alliance_name));
  leader_->text(nameOf(guild->alliance_leader_name));
  level_->text(toText(guild->alliance_level));
  funds_->text(toText(guild->alliance_prosperity));
  // The funds needed are those of the next level: a guild at level 4 shows the cost of level 5.
  needed_->text(toText(GameData::alliance_level_helper::GetProsperityCost(int32_t(guild->alliance_level) + 1)));
  savedNotice_ = wordsOf(guild->alliance_notice);
  // A profile that arrives during an edit must not wipe out his draft. savedNotice_ is already the
  // new one by then, so cancelling shows the current notice.
  const bool hasWritten = isEditing() && notice_->GetInputText() != textBefore_;
  if (!hasWritten) showNotice();
}

void GuildInfoView::showNotice() {
  constexpr int32_t kNoNotice = 20801;
  notice_->SetInputText(savedNotice_.empty() ? ExtensionUtil::ToLanguage(kNoNotice) : savedNotice_);
  // Read back from the field instead of copied from savedNotice_: with an empty notice the field
  // holds the placeholder, which must not count as something he wrote.
  textBefore_ = notice_->GetInputText();
}

void GuildInfoView::OnClickModifyNameBtn() {
  SCRIPTED(OnClickModifyNameBtn);
  if (const auto guild = GuildManager::Instance()->guildData()->pbAllianceHomeData)
    renaming_->SetData(nameOf(guild->alliance_name));
}

// ---- Its notice

bool GuildInfoView::isEditing() const { return save_.node().activeSelf(); }

void GuildInfoView::edit(bool isEdited) {
  notice_->SetInteractable(isEdited);
  // The visibility of this button is the editing state itself, since isEditing reads it. Hiding it
  // elsewhere would end the edit.
  save_.show(isEdited);
  cancel_.show(isEdited);
  edit_.show(!isEdited && mayDo(public_config::ALLIANCE_RIGHT_MOD_NOTICE));
}

void GuildInfoView::OnClickModifyManifestoBtn() {
  SCRIPTED(OnClickModifyManifestoBtn);
  textBefore_ = notice_->GetInputText();
  edit(true);
}

void GuildInfoView::OnClickCancelModifyManifestoBtn() {
  SCRIPTED(OnClickCancelModifyManifestoBtn);
  // A notice already sent isn't withdrawn by this: sentNotice_ stays, and the answer will still
  // make it the saved one.
  showNotice();
  edit(false);
}

void GuildInfoView::OnClickConfirmModifyManifestoBtn() {
  SCRIPTED(OnClickConfirmModifyManifestoBtn);
  const TextRules rules{.least = GlobalParams::GetGuildManifestoMinLength(),
                        .most = GlobalParams::GetGuildManifestoMaxLength(),
                        .tooShort = error_code::ERR_ALLIANCE_NOTICE_TOO_SHORT,
                        .tooLong = error_code::ERR_ALLIANCE_NOTICE_TOO_LONG};
  if (!isWrongLength(notice_->GetInputText(), rules)) notice_->Judge(bind(this, &GuildInfoView::onJudged));
}

// He may have given the edit up, or lost the right, since he asked.
void GuildInfoView::onJudged(bool isForbidden) {
  if (!isEditing()) return;
  if (isForbidden) return SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_NOTICE_BAN_WORDS);
  // Remembered apart from the field, whose text may have changed by the time of the answer.
  sentNotice_ = notice_->GetInputText();
  GuildManager::Instance()->AllianceModNoticeReq(*sentNotice_);
}

// What he has written since isn't saved yet: he goes on.
void GuildInfoView::OnAllianceModNoticeResp() {
  SCRIPTED(OnAllianceModNoticeResp);
  const std::string written = notice_->GetInputText();
  // He sends "A" and writes on to "AB": savedNotice_ becomes "A", the field differs from it, and
  // the edit stays open. Had he stopped at "A", it would close. If nothing was noted as sent, the
  // field's text counts as saved.
  savedNotice_ = std::exchange(sentNotice_, {}).value_or(written);
  if (!isEditing()) return showNotice();
  if (written == savedNotice_) edit(false);
}

// ---- The salary

void GuildInfoView::OnAllianceSalaryChanged() {
  SCRIPTED(OnAllianceSalaryChanged);
  constexpr int32_t kDrawn = 53227, kDraw = 50006;
  const bool isDrawn = PlayerAvatar::Player()->alliance_salary == 1;
  drawLabel_->text(ExtensionUtil::ToLanguage(isDrawn ? kDrawn : kDraw));
  setUsable(*draw_, !isDrawn);
  drawDot_.show(!isDrawn);
}

void GuildInfoView::OnClickGetBtn() {
  SCRIPTED(OnClickGetBtn);
  // The button isn't changed here; that happens in OnAllianceSalaryChanged, once the player's
  // alliance_salary changes.
  GuildManager::Instance()->AllianceDrawSalaryReq();
}

}  // namespace ModuleGuild
