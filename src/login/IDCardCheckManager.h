#pragma once
#include "core/Singleton.h"

// Has the number of an identity card the proper form? For the scripts' real-name registration.
class IDCardCheckManager : public Object, public Singleton<IDCardCheckManager> {
  CLASS(IDCardCheckManager, Object);
  static IDCardCheckManager* GetInstance() { return Instance(); }
  bool CheckIDCard(const std::string& idNumber) const;
  bool CheckIDCard18(const std::string& idNumber) const;
  bool CheckIDCard15(const std::string& idNumber) const;  // the older form, without century and check character
};
