#pragma once
#include "ui/widgets/artisticNumbers.h"

// A place in a ranking: a picture each for the first three, digits up to 99, and pictures for "beyond" and for 0.
class RankContainer : public KContainer {
  CLASS(RankContainer, KContainer);
  void SetRank(int32_t rank);

  void made() override { eng::furnishGrown(node(), "Widgets/Rank"); }

 private:
  void prepareDigits();

  Child<eng::Node> first_{this, "Image_paihang1"}, second_{this, "Image_paihang2"}, third_{this, "Image_paihang3"};
  Child<eng::Node> unranked_{this, "Image_weishangbang", kOptional}, beyond_{this, "Image_paihang100", kOptional};
  View<ArtisticNumberList> digits_{this, "Container_meishuzi"};
  Child<eng::Node> firstPlace_{digits_, "Container_num0"};
  std::optional<Vec3> firstPlaceAt_;  // as the template has it
};

// The two backgrounds of the rows of a ranking, in turns.
class RankBackgroundContainer : public KContainer {
  CLASS(RankBackgroundContainer, KContainer);
  void RefreshBackground(int32_t rank);

 private:
  Child<eng::Node> odd_{this, "ScaleImage_sharedGridBg01"}, even_{this, "ScaleImage_sharedGridBg02"};
};
