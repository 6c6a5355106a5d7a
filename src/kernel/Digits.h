#pragma once
#include <cstdint>
#include <string>

// A finite number as decimal digits, for writing it in any form. Its value is 0.ddd x 10^point.
class Digits {
 public:
  explicit Digits(float x);  // the fewest digits that read back as x
  explicit Digits(double x);
  Digits(double x, int count);  // rounded to so many digits
  Digits(uint64_t magnitude, bool negative);

  void round(int decimals);  // halves go up, as on paper
  // Plain or with an exponent ("1E-05"), which begins where `plain` digits before the point don't suffice.
  void appendGeneral(std::string& text, int plain) const;
  void appendFixed(std::string& text, int wholeDigits, int decimals) const;  // at least so many of each
  int count() const { return count_; }

 private:
  void read(const char* text, const char* end);
  void dropZeros();

  char digits_[20];
  int count_ = 0;
  int point_ = 0;
  bool negative_ = false;
};
