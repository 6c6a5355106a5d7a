#pragma once
#include "features/market/marketRecords.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The goods of the mall, and what was bought.
class MallDataManager : public Object {
  CLASS(MallDataManager, Object);
  bool CheckMallNotice(int32_t mallType);
  bool CheckMysteryMallBtn();
  Ref<MallItemData> GetMallDataByItemId(int32_t itemId);  // none when it is not on sale
  FIELD(0, bool, IsShowMysteryMallNotice);
  FIELD(0, Ref<ById<Ref<MallItemData>>>, MallDataDict, make<ById<Ref<MallItemData>>>());
};

}  // namespace Modules::Data

using Modules::Data::MallDataManager;
