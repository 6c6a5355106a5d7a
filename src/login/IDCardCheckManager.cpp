/*
 * Checks an identity number by its form alone: length, digits, region, date and, for 18
 * characters, the check character. CheckIDCard sends a length other than 18 to the 15-digit check,
 * which refuses all but 15.
 */
#include "login/IDCardCheckManager.h"

#include "kernel/Date.h"

DESCRIBE(IDCardCheckManager)

static bool areDigitsOfRegion(const std::string& digits) {
  constexpr std::string_view kRegions =
      "11x22x35x44x53x12x23x36x45x54x13x31x37x46x61x14x32x41x50x62x15x33x42x51x63x21x34x43x52x64x65x71x81x82x91";
  // The digits test comes first, as "1x" would otherwise be found in kRegions.
  return digits.find_first_not_of("0123456789") == digits.npos && contains(kRegions, digits.substr(0, 2));
}

static bool isBirthday(const std::string& digits) { return Date::tryParse(digits, "yyyyMMdd").has_value(); }

bool IDCardCheckManager::CheckIDCard(const std::string& idNumber) const {
  SCRIPTED(CheckIDCard, idNumber);
  return idNumber.size() == 18 ? CheckIDCard18(idNumber) : CheckIDCard15(idNumber);
}

bool IDCardCheckManager::CheckIDCard18(const std::string& idNumber) const {
  SCRIPTED(CheckIDCard18, idNumber);
  constexpr int kWeights[] = {7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
  constexpr std::string_view kCheckCharacters = "10x98765432";
  if (idNumber.size() != 18 || !areDigitsOfRegion(idNumber.substr(0, 17)) || !isBirthday(idNumber.substr(6, 8)))
    return false;
  int sum = 0;
  for (size_t i = 0; i < std::size(kWeights); i++) sum += kWeights[i] * (idNumber[i] - '0');
  // The remainder picks the character: a sum of 167 leaves 2, so the last one must be x; lower
  // lets X pass as well.
  return lower(idNumber.substr(17)) == kCheckCharacters.substr(sum % 11, 1);
}

// The century matters only to 29 February of the year 00, which counts as a day.
bool IDCardCheckManager::CheckIDCard15(const std::string& idNumber) const {
  SCRIPTED(CheckIDCard15, idNumber);
  return idNumber.size() == 15 && areDigitsOfRegion(idNumber) && isBirthday("20" + idNumber.substr(6, 6));
}
