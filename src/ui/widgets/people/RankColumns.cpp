/*
 * Fills the columns of a leaderboard row from an Entry, with RankNumComponent for the place and
 * RealmBadge for the realm.
 */
#include "ui/widgets/people/RankColumns.h"

#include "ui/richtext/HtmlHelper.h"

RankColumns::RankColumns(KContainer* row)
    : texts_{{row, "Label_txtmiaoshu1"},
             {row, "Label_txtmiaoshu2"},
             {row, "Label_txtmiaoshu3"},
             {row, "Label_txtmiaoshu4"}},
      place_(row, "Container_mingci"),
      badge_(row, "Container_vip") {}

// Some of the texts are names that players and guilds have given themselves.
void RankColumns::show(const Entry& entry) const {
  for (size_t i = 0; i < std::size(texts_); i++) texts_[i]->text(HtmlHelper::WithoutSizes(entry.texts[i]));
  place_->ShowRankNum(entry.place);
  badge_.show(true);
  badge_->SetRealm(entry.realm);
}

void RankColumns::showNobody() const {
  // An empty Entry blanks the four texts, and its place 0 reads as not ranked. The badge is hidden
  // afterwards because show turns it on.
  show({});
  badge_.show(false);
}
