/*
 * Ties listeners to the time a view is shown: each registration also gives the view a whenHidden
 * step that takes it back. keepCurrent sends each entry of its list either to the bag events or to
 * the player's properties, so one action serves both sources.
 */
#include "ui/widgets/watchPlayer.h"

#include "events/BagEvents.h"
#include "net/entities/EntityPropertyManager.h"
#include "net/Listeners.h"
#include "world/player/PlayerAvatar.h"

void watchPlayer(KContainer& view, const std::string& property, const Callback<void()>& action) {
  const auto player = PlayerAvatar::Player();
  EntityPropertyManager::Instance()->AddEventListener(&*player, property, action);
  // Removal names the listener by id, property and action, so copies of all three wait here.
  view.whenHidden([id = player->id, property, action] {
    EntityPropertyManager::Instance()->RemoveEventListener(id, property, action);
  });
}

static void watchThings(KContainer& view, const Callback<void()>& action) {
  const auto things = std::make_shared<Listeners>();
  things->listen(BagEvents::Init, [action](int32_t) { action(); });
  things->listen(BagEvents::Update, [action](int32_t, uint32_t) { action(); });
  view.whenHidden([things] { things->clear(); });
}

void keepCurrent(KContainer& view, std::initializer_list<std::string_view> changes, const Callback<void()>& countSoon) {
  for (const std::string_view change : changes) {
    if (change == kHisThings)
      watchThings(view, countSoon);
    else
      watchPlayer(view, std::string(change), countSoon);
  }
}
