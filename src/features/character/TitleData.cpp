#include "features/character/TitleData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(TitleData)

int32_t TitleData::GetTitleState(int32_t titleId) const {
  SCRIPTED(GetTitleState, titleId);
  NOT_YET();
  return 4;
}

bool TitleData::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
