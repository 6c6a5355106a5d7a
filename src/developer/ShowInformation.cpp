/*
 * Keeps a text overlay with the state of the local player. Touches set show, and it stays set
 * until the close button calls hide. The overlay is built when it is first needed and afterwards
 * only switched on and off, while its text is composed anew in each update in which it is shown.
 */
#include "developer/ShowInformation.h"

#include "actor/ACTActor.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "engine/Input.h"
#include "engine/templates/Template.h"
#include "engine/ui/Button.h"
#include "loading/skins.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ShowInformation)

// " 1 011" for 11.
static std::string bitsInThrees(uint32_t value) {
  // The bit width of 0 is 0, so the lower limit of one digit makes zero come out as " 0".
  const int digits = std::max(1, int(std::bit_width(value)));
  std::string text;
  for (int bit = digits - 1; bit >= 0; bit--) {
    // Groups are counted from the right, so a space goes before bits 2, 5, 8 and so on, and before
    // the top bit. In 11, which is 1011, bit 3 gets its space as the top bit and bit 2 as the
    // start of a full group.
    if (bit == digits - 1 || bit % 3 == 2) text += ' ';
    text += value >> bit & 1 ? '1' : '0';
  }
  return text;
}

static std::string describePlayer() {
  const auto player = PlayerAvatar::Player();
  // The empty text blanks the overlay, so values of a player who has gone do not stay on it.
  if (!player || !player->stateManager) return "";
  std::string text;
  // An action is printed as true when its hindrance is 0, that is, when nothing stands in its way.
  for (const EnumType::Entry& action : CharacterAction::names().entries())
    text += fmt("{0}:{1}\n", action.value, player->stateManager->hindrance(int32_t(action.value)) == 0);
  text += "state_cell:" + bitsInThrees(player->state_cell) + "\n";
  if (const Ref<MoveManager> moves = player->moveManager) {
    text += "currentState:" + bitsInThrees(player->stateManager->currentState()) + "\n";
    text += fmt("speed:{0}-moveSpeed:{1}-speedMlps:{2}\n", player->speed(), moves->curMoveSpeed(),
                int32_t(moves->speedMlps.size()));
    text += fmt("defaultAccordingMode:{0}\naccordingMode:{1}\n", moves->defaultAccordingMode, moves->accordingMode());
  }
  text +=
      fmt("maxhp:{0} - hp:{1}\nmaxep:{2} - ep:{3}\n", player->max_hp, player->cur_hp, player->max_ep, player->cur_ep);
  text += fmt("target_id:{0}\n", player->target_id);
  if (const auto model = player->actor())
    text += "actorpos:" + toText(model->position()) + " - entitypos:" + toText(player->position());
  return text;
}

void ShowInformation::update() {
  // With six fingers still down after a hide, the next update shows the overlay again.
  show = show || eng::input().touches().size() > 5;
  // This has to come before the text is set, because makeOverlay is what fills lines_.
  if (show && !overlay_) makeOverlay();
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
