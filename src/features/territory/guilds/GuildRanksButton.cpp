/*
 * Opens a ranking in the guild's window on a tap, and rests while the player has no guild or the
 * ranks are being settled. refresh() sets that state from the player's attributes, so the owning
 * panel has to call it again when they change.
 */
#include "features/territory/guilds/GuildRanksButton.h"

#include "common/TessikUtils.h"
#include "events/ManorEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleManor {

static bool isMember() { return PlayerAvatar::Player()->alliance_state == 1; }

// The strip of the bosses would lie above the guild's window.
static void openRanking(const char* ranking) {
  constexpr const char* kRankingsTab = "3";
  // Membership is checked again here, because the button's look dates from the last refresh().
  if (!isMember()) return;
  EventDispatcher::TriggerEvent(ManorEvents::CLOSE_MANOR_PANEL, PanelName::ManorBoss);
  GameData::navigate(FunctionIdEnum::GuildInfo, {kRankingsTab, ranking});
}

GuildRanksButton::GuildRanksButton(ChildOrigin from, std::string_view path, int32_t caption, const char* ranking)
    : button_(from, path, [ranking] { openRanking(ranking); }), caption_(button_, "label", caption) {}

static void sayWhyResting() {
  constexpr int32_t kNoGuildTip = 35833, kRanksAreSettledText = 57253;
  isMember() ? TessikUtils::FloatTips(kRanksAreSettledText) : SystemInfoManager::Instance()->Show(kNoGuildTip);
}

void GuildRanksButton::refresh() {
  const bool isRanked = isMember() && PlayerAvatar::Player()->alliance_rank_state == 0;
  setUsable(*button_, isRanked);
  // std::exchange returns the old flag and sets it, so the handler is attached on the first
  // refresh() and later calls don't add another.
  if (!std::exchange(saysWhyResting_, true)) whileResting(*button_, sayWhyResting);
}

}  // namespace ModuleManor
