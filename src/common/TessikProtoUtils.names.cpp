// The one operation of TessikProtoUtils that needs the game's tables.
#include "protocol/TessikProtoUtils.h"
#include "ui/dialogs/UIUtils.h"

std::string TessikProtoUtils::ParseByteArrToString(const Bytes& name) {
  SCRIPTED_STATIC(TessikProtoUtils, ParseByteArrToString, name);
  return UIUtils::AdjustName(validText(name.view())).str();
}
