#pragma once
#include "tables/basic/languageHelpers.h"
#include "tables/basic/textTables.h"

namespace GameData {

// How the floating number of each kind of hit moves.
class inexact_enunciation_helper : public Object {
  CLASS(inexact_enunciation_helper, Object);
  static Ref<inexact_enunciation_data> GetInstanceCfgByType(int32_t type);  // none for a kind without a row
  static Ref<inexact_enunciation> GetInstanceCfg(int32_t id);

 private:
  STATIC_FIELD(Ref<ById<Ref<inexact_enunciation_data>>>, _dict);
};

}  // namespace GameData
