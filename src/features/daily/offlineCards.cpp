/*
 * Turns the stored offline time into text and leads the player from choosing offline cards to
 * using them. The choice is handed to a callback, which can pass it to askToUseOfflineCards and
 * then to useOfflineCards, where the request is sent.
 */
#include "features/daily/offlineCards.h"

#include "core/ExtensionUtil.h"
#include "core/texts/LangEnum.h"
#include "features/functions/function_helper.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"

using GameData::item_helper;

std::string offlineTimeLeft() {
  constexpr int32_t kHoursText = 53632, kMinutesText = 53633;
  const auto minutes = int32_t(PlayerAvatar::Player()->hang_up_time());
  // Rounds up: 60 minutes give 59 / 60 + 1 = 1 hour, 61 give 2, and 120 still give 2.
  if (minutes >= 60) return ExtensionUtil::ToLanguage(kHoursText, (minutes - 1) / 60 + 1);  // a begun hour counts
  return ExtensionUtil::ToLanguage(kMinutesText, minutes);
}

void chooseOfflineCards(const Callback<void(Ref<BaseItemInfo>)>& onChosen) {
  constexpr int32_t kCardShop = 68, kHowManyText = 3018;
  const int32_t card = GameData::global_params_helper::GetHangUpItemId();
  const int64_t owned = itemRules::heldByPlayer(card);
  // Leaves without calling onChosen, as there is nothing to choose from.
  if (owned < 1) return GameData::navigate(kCardShop);
  const auto question = make<ItemSelectCountWrapper>();
  question->SelectMode = DefaultSelectMode::AppointNum;
  question->title = ExtensionUtil::ToLanguage(kHowManyText);
  question->initSelectCount = item_helper::GetOfflineCardRecommendUseCount();
  question->baseItemInfo = ItemInfoCreator::CreateItemInfo(card, owned);
  question->callback = onChosen;
  ExtensionUtil::Show(PanelName::ItemSelectCount, question);
}

// Besides answering, this shows the tip when the time is full, so callers just return.
static bool isTimeFull() {
  constexpr int32_t kFullTimeTip = 34612;
  if (item_helper::CanUseOfflineCard()) return false;
  SystemInfoManager::Instance()->Show(kFullTimeTip, {});
  return true;
}

void useOfflineCards(const Ref<BaseItemInfo>& cards) {
  constexpr int32_t kBoundOrNot = 2;
  // Tested here too, since the time may have changed while a question was open.
  if (isTimeFull()) return;
  BagManager::Instance()->RequestUseItem(cards->GridPosition(), cards->Id(), cards->StackCount(), kBoundOrNot);
}

void askToUseOfflineCards(const Ref<BaseItemInfo>& cards, const Callback<void(Ref<BaseItemInfo>)>& use) {
  constexpr int32_t kWouldWasteText = 53652;
  if (isTimeFull()) return;
  // With 3 recommended, 3 cards go straight on and 4 raise the question.
  if (cards->StackCount() <= item_helper::GetOfflineCardRecommendUseCount()) return use.callIfAlive(cards);
  askIfSure(
      {.title = LangEnum::COPY_PROMPT, .text = kWouldWasteText, .onSure = [cards, use] { use.callIfAlive(cards); }});
}
