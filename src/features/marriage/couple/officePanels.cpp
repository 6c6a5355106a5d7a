/*
 * Runs the panels on the way into a marriage and out of it. The steps about the wedding don't open
 * their panels at once: ask notes the step and queries the wedding, and onWedding opens the panel
 * or shows a tip when the news comes. The couple and the divorce are decided on the spot from the
 * spouse in MarryData. A divorce is sent after a confirmation, and its panel closes on the news of
 * it.
 */
#include "features/marriage/couple/officePanels.h"

#include "common/TessikUtils.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

constexpr int32_t kNotMarriedText = 40105;

DESCRIBE(MarryOfficePanel, MarryProcessPanel, MarryCouplePanel, DivorcePanel)

// ---- The office

void MarryOfficePanel::marry() {
  ClosePanel();
  ExtensionUtil::Show(PanelName::MarryProcess);
}

void MarryOfficePanel::closeAll() {
  ClosePanel();
  closeFeature(FunctionIdEnum::Marry);
}

// ---- The steps

void MarryProcessPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING, &MarryProcessPanel::onWedding);
  // Reset before SetData, whose own query is answered through onWedding as well: a step left from
  // the last time would open its panel without a tap.
  _curBehavior = MarryProcessBehavior::NULL_;
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryProcessPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MarryManager::Instance()->MarriageQueryWedding(MarryManager::OwnWedding);
  BasePanel::SetData(data);
}

void MarryProcessPanel::closeAll() {
  ClosePanel();
  closeFeature(FunctionIdEnum::Marry);
}

void MarryProcessPanel::showCouple(int32_t panel) const {
  const auto spouse = ofPlayer<MarryData>()->spouse();
  spouse ? ExtensionUtil::Show(panel, spouse) : TessikUtils::FloatTips(kNotMarriedText);
}

void MarryProcessPanel::ask(int32_t behavior) {
  _curBehavior = behavior;
  MarryManager::Instance()->MarriageQueryWedding(MarryManager::OwnWedding);
}

void MarryProcessPanel::onWedding() {
  constexpr int32_t kNoWeddingLeftTip = 37720, kNothingToAttendTip = 37721, kNotBookedTip = 37723;
  const auto wedding = ofPlayer<MarryData>()->myWeddingInfo;
  const auto open = [](bool isAllowed, int32_t panel, int32_t tip) {
    isAllowed ? ExtensionUtil::Show(panel) : SystemInfoManager::Instance()->Show(tip);
  };
  // The step is taken and cleared in one go, so one tap opens at most one panel and further news
  // of the wedding falls through the switch.
  switch (std::exchange(_curBehavior, MarryProcessBehavior::NULL_)) {
    case MarryProcessBehavior::APPOINT_WEDDING:
      // No wedding counts as a refusal too: with none, or with party_remain_count at 0, the tip
      // appears; with 1 the panel opens.
      return open(wedding && wedding->party_remain_count != 0, PanelName::MarryAppoint, kNoWeddingLeftTip);
    case MarryProcessBehavior::INVITE_GUEST:
      return open(wedding && wedding->is_booked_wedding, PanelName::MarryInvite, kNotBookedTip);
    case MarryProcessBehavior::MARCH_WEEDING:
      return open(wedding && wedding->has_wedding, PanelName::MarryDinner, kNothingToAttendTip);
  }
}

// ---- The couple

void MarryCouplePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryCouplePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data of another type, or none, leaves both portraits as they are.
  if (const auto spouse = cast<PbMarriageInfo>(data.object())) {
    _myInfo->showPlayer();
    _partnerInfo->SetData(int32_t(spouse->fere_vocation), spouse->fere_name.str());
  }
  BasePanel::SetData(data);
}

// ---- The divorce

void DivorcePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::ACTION_MARRIAGE_DIVORCE, &BasePanel::ClosePanel);
  BasePanel::OnShow(data);
}

void DivorcePanel::divorce() {
  constexpr int32_t kTitle = 61, kQuestion = 40120;
  if (MarryManager::Instance()->isDivorcing()) return;  // the question would outlast the marriage
  // Read at the tap, since the question needs the name; the request itself carries no spouse.
  const auto spouse = ofPlayer<MarryData>()->spouse();
  if (!spouse) return TessikUtils::FloatTips(kNotMarriedText);
  askIfSure({.title = kTitle, .text = ExtensionUtil::ToLanguage(kQuestion, spouse->fere_name.str()), .onSure = [] {
               MarryManager::Instance()->MarriageDivorce();
             }});
}

}  // namespace ModuleMarry
