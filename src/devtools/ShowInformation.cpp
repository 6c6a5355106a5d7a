/*
 * Shows the player's position in an overlay that more than five simultaneous touches open.
 * update() builds the overlay when first needed, then only switches it and refreshes its text.
 */
#include "devtools/ShowInformation.h"

#include "engine/Input.h"
#include "engine/Template.h"
#include "engine/ui/Button.h"
#include "kernel/notYet.h"
#include "loading/skins.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ShowInformation)

static std::string describePlayer() {
  const auto player = PlayerAvatar::Player();
  // Before a player exists the text is empty.
  if (!player) return "";
  NOT_YET();  // the lines of StateManager, MoveManager, health, energy, target and actor
  return "entitypos:" + toText(player->position());
}

void ShowInformation::update() {
  // Stays on once set, so the fingers may be lifted; it takes hide() or another writer to clear
  // it.
  show = show || eng::input().touches().size() > 5;
  if (show && !overlay_) makeOverlay();
  // Also runs while hidden, which is how a cleared flag takes the overlay away.
  if (overlay_) overlay_->active(show);
  if (show) lines_->text(describePlayer());
}

void ShowInformation::makeOverlay() {
  overlay_ = eng::spawn(eng::Template::read("ShowInformation", R"(node 1
ShowInformation 720x1440 layer=UI +eng.Canvas order=30000 +eng.HitTester
  close 100x50 anchor=0.3,1,0.3,1 img=button +eng.Button
    label fill "年係近抗" al=4
  lines 500x900 anchor=0.3,1,0.3,1 @0,-50 ""
)"));
  overlay_->keep();
  lines_ = &partOf<eng::Text>(*overlay_, "lines");
  lines_->hit = false;
  partOf<eng::Button>(*overlay_, "close").clicked.add(bind(this, &ShowInformation::hide));
}
