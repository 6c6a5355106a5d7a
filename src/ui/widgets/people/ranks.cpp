/*
 * Shows places in rankings as pictures, digits or texts. The components switch their nodes on and
 * off anew with each call, so a row can be used again for another rank. RankRow writes its lines
 * through showTexts, which also brings back a hidden row.
 */
#include "ui/widgets/people/ranks.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "kernel/Method.h"

DESCRIBE(RankContainer, RankNumComponent, RankBackgroundContainer)

void RankContainer::prepareDigits() {
  digits_->Init("Container_num", "Image_paihangshuzi");
  // Moves the digits relative to where they are, so it may run only once; firstPlaceAt_, set
  // below, is the mark for that.
  digits_.node().localPos(digits_.node().localPos() - Vec3(4, 0));
  firstPlaceAt_ = firstPlace_->localPos();
}

void RankContainer::SetRank(int32_t rank) {
  SCRIPTED(SetRank, rank);
  if (!firstPlaceAt_) prepareDigits();
  first_.show(rank == 1);
  second_.show(rank == 2);
  third_.show(rank == 3);
  beyond_.show(rank > 99);
  unranked_.show(rank == 0);
  digits_.show(rank >= 4 && rank <= 99);
  // A single digit such as 7 moves to x = 20; 42 puts the first digit back to its place in the
  // template.
  firstPlace_->localPos(rank >= 4 && rank <= 9 ? Vec3(20, 0) : *firstPlaceAt_);
  if (digits_->Visible()) digits_->Refresh(rank);
}

void RankBackgroundContainer::RefreshBackground(int32_t rank) {
  SCRIPTED(RefreshBackground, rank);
  odd_.show(rank % 2 == 1);
  even_.show(rank % 2 == 0);
}

void RankNumComponent::ShowRankNum(int32_t ranking) {
  SCRIPTED(ShowRankNum, ranking);
  constexpr int32_t kNotRanked = 23512;
  first_.show(ranking == 1);
  second_.show(ranking == 2);
  third_.show(ranking == 3);
  number_.show(ranking == 0 || ranking > 3);
  number_->text(ranking == 0 ? ExtensionUtil::ToLanguage(kNotRanked) : ranking > 3 ? toText(ranking) : "");
}

void RankRow::show(uint32_t rank, const std::string& name, int64_t score) const {
  constexpr int32_t kWidest = 8;
  // A length of 8 stays whole; from 9 on the name is cut and gets three dots.
  const bool isLong = TessikStringUtils::GetBytesLength(name) > kWidest;
  showTexts(
      isLong ? fmt("{0}.{1}...", rank, TessikStringUtils::GetSubString(name, kWidest)) : fmt("{0}.{1}", rank, name),
      ExtensionUtil::ToShort(score));
}

void RankRow::showOwn(uint32_t rank, int64_t score) const {
  if (rank == 0) return hide();
  showTexts(ExtensionUtil::ToLanguage(ownText_, rank), ExtensionUtil::ToShort(score));
}

void RankRow::showTexts(const std::string& name, const std::string& score) const {
  row_.show(true);
  name_->text(name);
  score_->text(score);
}
