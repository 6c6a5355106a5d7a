/*
 * Fills the head, name and level of a player's row from one record; the widgets are bound once, in
 * the constructor.
 */
#include "features/social/friends/PersonRow.h"

namespace ModuleSocial {

constexpr int32_t kLevelText = 8057;

PersonRow::PersonRow(ChildOrigin row)
    : name(row, "Label_txtwanjiamingziqigezi"),
      head_(row, "Container_touxiang"),
      level_(row, {.level = "Label_txtdengji",
                   .peakIcon = "Container_dengji",
                   .peak = "Container_dengji/Label_txtdengji",
                   .text = kLevelText,
                   .staysBeside = true}) {}

// Const although it changes what is seen: the members only refer to widgets, which hold the state.
void PersonRow::show(const PbAvatarData& player, bool isGrey) const {
  head_->Show(PlayerLook::of(player, player.vocation, player.frame_dress_id), isGrey);
  name->text(player.name.str());
  level_.show(int32_t(player.level));
}

}  // namespace ModuleSocial
