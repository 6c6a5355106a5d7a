#pragma once
#include "protocol/avatars.h"
#include "ui/kit/kit.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleSocial {

// What the rows of friends, applicants, blocked and unknown players have in common: head, name and level.
class PersonRow {
 public:
  PersonRow(ChildOrigin row);
  void show(const PbAvatarData& player, bool isGrey = false) const;  // grey is only the portrait
  const Child<eng::Text> name;

 private:
  View<PlayerHead> head_;
  LevelLabel level_;
};

}  // namespace ModuleSocial
