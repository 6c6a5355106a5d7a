#pragma once
#include "features/dungeon/CopyData.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/widgets/artisticNumbers.h"

namespace ModuleCopy {

// A floor of the tower with its number, or one of the two rows of its base. Without a record it is the sky above.
class ChallengeTowerItem : public LazyItemOf<ZodiVezuzurUvaziData> {
  CLASS(ChallengeTowerItem, KListItemBase);
  static constexpr int32_t kLowerBase = -1, kUpperBase = 0;  // in place of a floor's number
  void OnCreate() override;
  void Refresh() override;
  // Scripts may supply these.
  void Show() override;
  void Hide() override;
  void Dispose() override;

 private:
  void showNumber(int32_t floor);

  Child<eng::Image> lowerBase_{this, "Image_tacengdi"};
  Child<eng::Image> upperBase_{this, "Image_tacengdi2"};
  Child<eng::Image> floor_{this, "Image_taceng"};
  Child<eng::Node> lock_{this, "Container_suo"};
  Child<eng::Node> plate_{this, "Container_cengshu"};
  View<ArtisticNumberList> number_{plate_, "Container_shuzi"};

  Vec3 numberPlace_;  // as the template has it, for three digits
};

}  // namespace ModuleCopy
