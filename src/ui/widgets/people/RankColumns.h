#pragma once
#include "ui/widgets/people/PlayerHead.h"
#include "ui/widgets/people/ranks.h"

// What the rows of a leaderboard show of a player: his place, his realm, and four texts. It is a member of the row:
//   RankColumns columns_{this};
//   columns_.show({.place = 4, .realm = 2, .texts = {"Master", "Anna", "1250", "Stone Tower"}});
class RankColumns {
 public:
  struct Entry {
    int32_t place = 0, realm = 0;
    std::string texts[4];
  };
  explicit RankColumns(KContainer* row);
  void show(const Entry& entry) const;
  void showNobody() const;  // "not ranked"

 private:
  Child<eng::Text> texts_[4];
  View<RankNumComponent> place_;
  View<RealmBadge> badge_;
};
