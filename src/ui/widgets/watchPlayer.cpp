#include "ui/widgets/watchPlayer.h"

#include "net/entities/EntityPropertyManager.h"
#include "world/player/PlayerAvatar.h"

void watchPlayer(KContainer& view, const std::string& property, const Callback<void()>& action) {
  const auto player = PlayerAvatar::Player();
  EntityPropertyManager::Instance()->AddEventListener(&*player, property, action);
  view.whenHidden([id = player->id, property, action] {
    EntityPropertyManager::Instance()->RemoveEventListener(id, property, action);
  });
}
