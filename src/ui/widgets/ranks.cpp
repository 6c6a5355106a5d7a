/*
 * Picks which pictures or digits of a row are seen for a rank, and which of two backgrounds by
 * whether the rank is odd.
 */
#include "ui/widgets/ranks.h"

#include "kernel/Method.h"

DESCRIBE(RankContainer, RankBackgroundContainer)

void RankContainer::prepareDigits() {
  digits_->Init("Container_num", "Image_paihangshuzi");
  digits_.node().localPos(digits_.node().localPos() - Vec3(4, 0));
  firstPlaceAt_ = firstPlace_->localPos();
}

void RankContainer::SetRank(int32_t rank) {
  SCRIPTED(SetRank, rank);
  // Once only: prepareDigits() shifts the digits by 4 from where they are, and has to save the
  // first digit's place before line-up for 4 to 9 moves it.
  if (!firstPlaceAt_) prepareDigits();
  first_.show(rank == 1);
  second_.show(rank == 2);
  third_.show(rank == 3);
  beyond_.show(rank > 99);
  unranked_.show(rank == 0);
  digits_.show(rank >= 4 && rank <= 99);
  firstPlace_->localPos(rank >= 4 && rank <= 9 ? Vec3(20, 0) : *firstPlaceAt_);
  if (digits_->Visible()) digits_->Refresh(rank);
}

void RankBackgroundContainer::RefreshBackground(int32_t rank) {
  SCRIPTED(RefreshBackground, rank);
  odd_.show(rank % 2 == 1);
  even_.show(rank % 2 == 0);
}
