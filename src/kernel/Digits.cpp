/*
 * Breaks numbers into decimal digits without trailing zeros and writes them plainly or with an
 * exponent. Floating-point values pass through the scientific text of std::to_chars, which read()
 * takes apart; integers fill the digits directly. Rounding changes the number in place, so it must
 * come before the append methods, which only add to the caller's string.
 */
#include "kernel/Digits.h"

#include <algorithm>
#include <charconv>

Digits::Digits(float x) {
  char text[32];
  read(text, std::to_chars(text, text + sizeof text, x, std::chars_format::scientific).ptr);
}

Digits::Digits(double x) {
  char text[32];
  read(text, std::to_chars(text, text + sizeof text, x, std::chars_format::scientific).ptr);
}

Digits::Digits(double x, int count) {
  char text[32];
  read(text, std::to_chars(text, text + sizeof text, x, std::chars_format::scientific, count - 1).ptr);
}

Digits::Digits(uint64_t magnitude, bool negative) : negative_(negative) {
  count_ = point_ = static_cast<int>(std::to_chars(digits_, digits_ + sizeof digits_, magnitude).ptr - digits_);
  dropZeros();
}

// Takes "-d.ddde+xx" apart.
void Digits::read(const char* text, const char* end) {
  negative_ = *text == '-';
  text += negative_;
  for (; *text != 'e'; text++)
    if (*text != '.') digits_[count_++] = *text;
  // from_chars accepts a minus but no plus, so a plus is skipped. "1.25e-05" gives the digits 125
  // and exponent -5, hence point_ -4: 0.125 x 10^-4.
  text += text[1] == '+' ? 2 : 1;
  std::from_chars(text, end, point_);
  point_++;
  dropZeros();
}

void Digits::dropZeros() {
  while (count_ > 0 && digits_[count_ - 1] == '0') count_--;
  if (count_ > 0) return;
  point_ = 0;
  negative_ = false;  // no "-0"
}

void Digits::round(int decimals) {
  int keep = point_ + decimals;
  if (keep >= count_) return;
  bool up = keep >= 0 && digits_[keep] >= '5';
  count_ = std::max(keep, 0);
  // The cut may expose zeros: 1.04 to one decimal keeps "10", which must become "1".
  if (!up) return dropZeros();
  while (count_ > 0 && digits_[count_ - 1] == '9') count_--;
  if (count_ > 0) {
    digits_[count_ - 1]++;
  } else {
    // All kept digits were nines, or none were kept: 0.96 to one decimal becomes 1 with point_ 1.
    digits_[count_++] = '1';
    point_++;
  }
}

void Digits::appendGeneral(std::string& text, int plain) const {
  if (point_ <= plain && point_ >= -3) return appendFixed(text, 1, 0);
  if (negative_) text += '-';
  text += digits_[0];
  if (count_ > 1) text.append(1, '.').append(digits_ + 1, count_ - 1);
  int exponent = point_ - 1;
  text += exponent < 0 ? "E-" : "E+";
  exponent = std::abs(exponent);
  if (exponent < 10) text += '0';
  text += std::to_string(exponent);
}

void Digits::appendFixed(std::string& text, int wholeDigits, int decimals) const {
  if (negative_) text += '-';
  int whole = std::clamp(point_, 0, count_);
  text.append(std::max(wholeDigits - std::max(point_, 0), 0), '0');
  text.append(digits_, whole).append(std::max(point_ - whole, 0), '0');
  // Digits are never cut here: 0.05 has count_ 1 and point_ -1, so it gets two decimals even if
  // none were asked for.
  decimals = std::max(decimals, count_ - point_);
  if (decimals <= 0) return;
  text += '.';
  int zeros = std::min(std::max(-point_, 0), decimals);
  text.append(zeros, '0').append(digits_ + whole, count_ - whole).append(decimals - zeros - (count_ - whole), '0');
}
