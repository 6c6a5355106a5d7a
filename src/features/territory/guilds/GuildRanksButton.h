#pragma once
#include "ui/kit/kit.h"

namespace ModuleManor {

// Leads to one of the rankings that decide about the territories. It rests for those who are in no guild, and while the
// ranks are settled. It is a member of its panel:
//   GuildRanksButton members_{own_, "Button_chakanmengneipaihang", 57219, GuildRanksButton::kOfMembers};
//   members_.refresh();                    when `alliance_state` or `alliance_rank_state` has changed, too
class GuildRanksButton {
 public:
  static constexpr const char *kOfGuilds = "1", *kOfMembers = "2";
  GuildRanksButton(ChildOrigin from, std::string_view path, int32_t caption, const char* ranking);
  void refresh();

 private:
  Child<KButton> button_;
  Caption caption_;
  bool saysWhyResting_ = false;
};

}  // namespace ModuleManor
