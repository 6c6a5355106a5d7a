/*
 * Shows the one badge that belongs to a channel and hides the other ten, then measures itself
 * again. Badges are compared by address, so two channels can share one.
 */
#include "features/chat/rows/ChatChannelItem.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "kernel/Method.h"

DESCRIBE(ChatChannelItem)

void ChatChannelItem::SetChannel(int32_t chatChannelId) {
  SCRIPTED(SetChannel, chatChannelId);
  const auto badgeOf = [this](int32_t channel) -> const Child<eng::Image>* {
    switch (channel) {
      case public_config::CHANNEL_ID_SYSTEM: return &_system;
      case public_config::CHANNEL_ID_WORLD:
        // The badge of the own server is optional in the template. Without it, or outside the
        // season, the world badge stands in.
        return GameOfTheSeasonManager::IsInSeason() && _localSever.get() ? &_localSever : &_world;
      case public_config::CHANNEL_ID_GUILD: return &_ally;
      case public_config::CHANNEL_ID_TEAM_INVITE: return &_joinTeam;
      case public_config::CHANNEL_ID_TEAM: return &_team;
      case public_config::CHANNEL_ID_PRIVATE:
      case public_config::CHANNEL_ID_GSKF: return &_privateChat;
      case public_config::CHANNEL_ID_CROSS: return &_cross;
      case public_config::CHANNEL_ID_CROSS_CAMP: return &_camp;
      case public_config::CHANNEL_ID_LEGION: return &_legion;
      case public_config::CHANNEL_ID_LITTLE_CROSS: return &_littleCross;
      default: return nullptr;
    }
  };
  // A channel without a badge skips the loop, so the badge from the call before stays visible
  // instead of all of them vanishing.
  if (const auto shown = badgeOf(chatChannelId))
    for (const auto* badge : {&_system, &_world, &_privateChat, &_team, &_joinTeam, &_ally, &_cross, &_camp, &_legion,
                              &_littleCross, &_localSever})
      badge->show(badge == shown);
  RecalculateSize();
}
