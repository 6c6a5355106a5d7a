#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// What the client knows of the player's guild.
class GuildDataManager : public Object {
  CLASS(GuildDataManager, Object);
  FIELD(0, int32_t, allianceDifficultLevel);
  bool IsCombineServerFirstHegemony()
      const;  // is the first hegemony after a merge of servers still to come, or running?
};

}  // namespace Modules::Data

using Modules::Data::GuildDataManager;
