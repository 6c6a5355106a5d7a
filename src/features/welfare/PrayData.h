#pragma once
#include "kernel/List.h"
#include "protocol/welfare.h"
#include "tables/instance/playTables.h"

namespace Modules::Data {

// The kinds of blessings.
namespace Blessing {
constexpr int32_t kGold = 1, kExperience = 2;
}

// The day's blessings. Only those of gold are free now and then.
class PrayData : public Object {
  CLASS(PrayData, Object);
  FIELD(0, Ref<ById<Ref<PbBless>>>, PrayDataDict, make<ById<Ref<PbBless>>>());
  static Ref<GameData::bless_data> config();     // may be none
  static int32_t freeTimesOf(int32_t prayType);  // in a day

  void UpdatePrayData(const Ref<PbDailyBless>& message);
  bool CheckContainKey(int32_t prayType) const;
  Ref<PbBless> GetPrayData(int32_t prayType) const;        // none before the first answer
  bool isFree(int32_t prayType) const;                     // now
  std::optional<int32_t> priceOf(int32_t prayType) const;  // each one may be dearer than the last; none: not for sale
  void AutoCheckPrayNotice();
  bool CheckFreePrayNotice() const;
  void OnLeaveWorld();

 private:
  uint32_t _timer = 0;
  bool _isShowTips = false;
};

}  // namespace Modules::Data

using Modules::Data::PrayData;
namespace Blessing = Modules::Data::Blessing;
