#include "features/territory/guilds/GuildRanksButton.h"

#include "events/ManorEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleManor {

static bool isMember() { return PlayerAvatar::Player()->alliance_state == 1; }

// The strip of the bosses would lie above the guild's window.
static void openRanking(const char* ranking) {
  constexpr const char* kRankingsTab = "3";
  if (!isMember()) return;
  EventDispatcher::TriggerEvent(ManorEvents::CLOSE_MANOR_PANEL, PanelName::ManorBoss);
  GameData::navigate(FunctionIdEnum::GuildInfo, {kRankingsTab, ranking});
}

GuildRanksButton::GuildRanksButton(ChildOrigin from, std::string_view path, int32_t caption, const char* ranking)
    : button_(from, path, [ranking] { openRanking(ranking); }), caption_(button_, "label", caption) {}

void GuildRanksButton::refresh() const {
  const bool isRanked = isMember() && PlayerAvatar::Player()->alliance_rank_state == 0;
  isRanked ? button_->SetButtonActive() : button_->SetButtonDisable(false);
}

}  // namespace ModuleManor
