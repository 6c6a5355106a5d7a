/*
 * Shows the choice for automatic devouring and the hang-up time, and lets the player use cards for
 * that time. A changed choice goes into SettingData at once, but is saved only when the view is
 * disabled. The add button leads to a shop if the bag holds no card; otherwise it opens a picker
 * that reports to UseItem, which may ask once more before the cards are used.
 */
#include "features/mainui/settings/HangupSettingView.h"

#include "core/ExtensionUtil.h"
#include "core/LangEnum.h"
#include "events/DailyActivityEvents.h"
#include "features/mainui/SettingData.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/function/function_helper.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/questions.h"
#include "ui/hud/hudBasics.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleSetting {

using GameData::global_params_helper;
using GameData::item_helper;

DESCRIBE(HangupSettingView)

void HangupSettingView::OnCreate() {
  SCRIPTED(OnCreate);
  constexpr int32_t kDevourThreshold = 5123;
  // Has to come before InitWeights, which reads the stored choice through it.
  settings_ = PlayerDataManager::Instance()->SettingData;
  const auto threshold = parse<int32_t>(global_params_helper::GetGlobalParam(kDevourThreshold));
  devourCaption_->text(ExtensionUtil::ToLanguage(200049, threshold));
  InitWeights();
}

void HangupSettingView::OnEnable() {
  SCRIPTED(OnEnable);
  listen(DailyActivityEvents::REFRESH_OFFLINE_TIME, &HangupSettingView::RefreshHangTxt);
  // The event tells only of later changes, so the text is filled in once here.
  RefreshHangTxt();
}

void HangupSettingView::OnDisable() {
  SCRIPTED(OnDisable);
  settings_->SaveSettingData();
}

void HangupSettingView::InitWeights() {
  SCRIPTED(InitWeights);
  selectOrNone(*devour_, settings_->GetSettingValue(SettingType::AutoDevour));
}

void HangupSettingView::OnAutoDevourChanged(int32_t index) {
  SCRIPTED(OnAutoDevourChanged, index);
  settings_->SetSettingValue(SettingType::AutoDevour, index);
}

// ---- The time away

void HangupSettingView::RefreshHangTxt() {
  SCRIPTED(RefreshHangTxt);
  const auto minutes = int32_t(PlayerAvatar::Player()->hang_up_time());
  // From 60 minutes on, hours are shown, rounded up: 60 gives 1, 61 gives 2 and 120 still gives 2.
  // Below that the minutes stand as they are.
  if (minutes >= 60)
    time_->text(ExtensionUtil::ToLanguage(53632, (minutes - 1) / 60 + 1));  // a begun hour counts
  else
    time_->text(ExtensionUtil::ToLanguage(53633, minutes));
}

void HangupSettingView::OnClickHangAddBtn() {
  SCRIPTED(OnClickHangAddBtn);
  constexpr int32_t kCardShop = 68;
  const int32_t card = global_params_helper::GetHangUpItemId();
  const int64_t owned = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(card);
  if (owned < 1) return GameData::navigate(kCardShop);
  const auto question = make<ItemSelectCountWrapper>();
  question->SelectMode = DefaultSelectMode::AppointNum;
  question->title = ExtensionUtil::ToLanguage(3018);
  // UseItem measures against the same recommendation, so leaving the picker's first count as it is
  // leads to no further question.
  question->initSelectCount = item_helper::GetOfflineCardRecommendUseCount();
  question->baseItemInfo = ItemInfoCreator::CreateItemInfo(card, owned);
  question->callback = reactionOf(this, &HangupSettingView::UseItem);
  ExtensionUtil::Show(PanelName::ItemSelectCount, question);
}

// True means that the refusal was already shown, so a caller just has to stop.
static bool refusesCards() {
  if (item_helper::CanUseOfflineCard()) return false;
  SystemInfoManager::Instance()->Show(34612, {});
  return true;
}

static void useCards(const Ref<BaseItemInfo>& cards) {
  constexpr int32_t kBoundOrNot = 2;
  // The stack count is sent as the number of cards to use.
  BagManager::Instance()->RequestUseItem(cards->GridPosition(), cards->Id(), cards->StackCount(), kBoundOrNot);
}

void HangupSettingView::UseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(UseItem, itemInfo);
  if (refusesCards()) return;
  // With a recommendation of 3, three cards are used at once and four bring up the question.
  if (itemInfo->StackCount() <= item_helper::GetOfflineCardRecommendUseCount()) return useCards(itemInfo);
  askIfSure(
      LangEnum::COPY_PROMPT, ExtensionUtil::ToLanguage(53652), [itemInfo] { useCards(itemInfo); }, [] {});
}

// Keeps the check for refusal but leaves out the question about a large count.
void HangupSettingView::RequestUseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(RequestUseItem, itemInfo);
  if (!refusesCards()) useCards(itemInfo);
}

}  // namespace ModuleSetting
