#pragma once
#include <cstdint>
#include <map>
#include <string>

namespace eng {

// Small values that last from run to run; each change is on file when the call returns. A number reads as text, and a
// text that holds a number as that number. Main thread.
class Preferences {
 public:
  Preferences();
  bool has(const std::string& key) const { return values_.contains(key); }
  int32_t getInt(const std::string& key, int32_t otherwise = 0) const;
  float getFloat(const std::string& key, float otherwise = 0) const;
  std::string getText(const std::string& key, const std::string& otherwise = "") const;
  void setInt(const std::string& key, int32_t value);
  void setFloat(const std::string& key, float value);
  void setText(const std::string& key, const std::string& value);
  void remove(const std::string& key);
  void clear();

 private:
  void save() const;
  std::map<std::string, std::string> values_;
};
Preferences& preferences();

}  // namespace eng
