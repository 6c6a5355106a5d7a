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

// The same in the leaderboards: three medals, else a number, and a text for 0.
//   View<RankNumComponent> rank_{this, "Container_mingci"};
class RankNumComponent : public KContainer {
  CLASS_AS("ModuleRank.RankNumComponent", RankNumComponent, KContainer);
  void ShowRankNum(int32_t ranking);

 private:
  Child<eng::Node> first_{this, "Image_firstLcon"}, second_{this, "Image_secondLcon"}, third_{this, "Image_thirdLcon"};
  Child<eng::Text> number_{this, "Label_txtPaiming"};
};

// A row of the short ranking that lies over the world within an instance (InstanceOverlay.h). A long name is cut.
//   RankRow top_{rows_, "Container_shuchu0"};
//   top_.show(info->ranking, info->name, info->damage);
//   mine_.showOwn(rank, damage);
class RankRow {
 public:
  RankRow(ChildOrigin from, std::string_view path, int32_t ownText = 54100)
      : row_(from, path), name_(row_, "Label_txtwanjiamingzi"), score_(row_, "Label_txtshuling"), ownText_(ownText) {}
  void show(uint32_t rank, const std::string& name, int64_t score) const;
  void showOwn(uint32_t rank, int64_t score) const;  // 0: not ranked, the row hides
  void showTexts(const std::string& name, const std::string& score) const;
  void hide() const { row_.show(false); }

 private:
  Child<eng::Node> row_;
  Child<eng::Text> name_, score_;
  const int32_t ownText_;  // takes the rank
};

// The two backgrounds of the rows of a ranking, in turns.
class RankBackgroundContainer : public KContainer {
  CLASS(RankBackgroundContainer, KContainer);
  void RefreshBackground(int32_t rank);

 private:
  Child<eng::Node> odd_{this, "ScaleImage_sharedGridBg01"}, even_{this, "ScaleImage_sharedGridBg02"};
};
