#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/gems.h"

namespace Modules::Data {

// Which sockets of the worn pieces a gem of the item bag could improve. It need only be of the piece's type for an
// empty socket, and of a higher level than the gem in it for another.
class GemDataManager : public Object {
  CLASS(GemDataManager, Object);
  using Piece = Ref<EquipItemInfo>;
  CONSTANT(int32_t, GEM_FUNCTION_ID, 26);
  CONSTANT(int32_t, INLAY_INDEX, 0);

  bool CheckNotice();
  bool CheckInlayNotice() const;
  bool IsOpen() const;
  bool ShowTip(const Piece& _data) const;
  bool CanGetBetterGemInbag(const Piece& _data, int32_t gem_id) const;  // gem 0: an empty socket

  // The stacks of the item bag for a socket of a piece, in the order of the bag.
  static std::vector<Ref<GemItemInfo>> gemsFor(const EquipItemInfo& piece, int32_t gemId);
};

}  // namespace Modules::Data

using Modules::Data::GemDataManager;
