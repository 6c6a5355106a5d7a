/*
 * Fills the places of a format with arguments. Each argument is first reduced to a FormatArg: a
 * tagged number, a text, or a pointer with a function that words it. A Formatter then walks the
 * format once, copies the plain stretches and hands each brace to fillPlace, which reads index,
 * width and word and lets the append methods write by kind. They write straight to the end of
 * text_, so a place is aligned afterwards, and they return false only before writing. What false
 * means is up to run: an exception, or a brace that stays.
 */
#include "kernel/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "kernel/Digits.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "kernel/Value.h"

FormatArg::FormatArg(const Value& x) {
  if (x.isInteger()) {
    // Relies on the integer kinds following Int8 in pairs of one size. An offset of 5 is odd, so
    // unsigned, and 1 << 5 / 2 gives 4 bytes.
    const int width = static_cast<int>(x.kind()) - static_cast<int>(::Kind::Int8);  // signed and unsigned in turns
    kind_ = width % 2 == 0 ? Kind::Signed : Kind::Unsigned;
    bytes_ = 1 << width / 2;
    integer_ = x.rawInteger();
  } else if (x.isNumber()) {
    kind_ = x.kind() == ::Kind::Float ? Kind::Float : Kind::Double;
    real_ = x.rawReal();
  } else if (x.kind() == ::Kind::Text) {
    set(x.view());
  } else {
    // Points at the Value itself, and toText runs only when a place asks for it.
    kind_ = Kind::Object;
    object_ = &x;
    objectText_ = [](const void* value) { return toText(*static_cast<const Value*>(value)); };
  }
}

// Writes arguments and fills the places of one format.
class Formatter {
 public:
  Formatter(std::string_view format, std::span<const FormatArg> args) : format_(format), args_(args) {
    text_.reserve(format.size() + 16 * args.size());
  }

  std::string run(bool soft) {
    for (size_t at = 0;;) {
      size_t brace = std::min(format_.find_first_of("{}", at), format_.size());
      text_.append(format_, at, brace - at);
      // The text is moved out, so a Formatter is good for one run.
      if (brace == format_.size()) return std::move(text_);
      at = brace;
      // Doubled braces are looked for before places, so "{{0}}" becomes "{0}" and isn't filled.
      if (at + 1 < format_.size() && format_[at + 1] == format_[at]) {
        text_ += format_[at];
        at += 2;
      } else if (!fillPlace(at)) {
        if (!soft) fail();
        // Only the brace is copied and the walk goes on right behind it, so in "{x {0}" the later
        // place is still filled.
        text_ += format_[at++];
      }
    }
  }

 private:
  using Kind = FormatArg::Kind;

  // Fills the place that begins at `at` and moves behind it; false when there is none or it can't be filled.
  bool fillPlace(size_t& at) {
    // A lone "}" comes here too and is turned down.
    size_t end = format_.find('}', at);
    if (format_[at] != '{' || end == format_.npos) return false;
    const char* next = format_.data() + at + 1;
    const char* close = format_.data() + end;
    unsigned index = 0;
    int width = 0;
    // An unsigned index takes no minus sign, so "{-1}" fails here. Afterwards next stands at most
    // on the closing brace, which still belongs to the format, so *next can be read below.
    if (!readNumber(next, close, index) || index >= args_.size()) return false;
    if (*next == ',' && (!readNumber(++next, close, width) || std::abs(width) > kWidest)) return false;
    if (*next == ':')
      next++;
    else if (next != close)
      return false;

    const size_t start = text_.size();
    if (!append(args_[index], {next, close})) return false;
    if (width != 0) align(start, width);
    // Moved only on success: after a failure run still needs the place of the brace.
    at = end + 1;
    return true;
  }

  template<class T> static bool readNumber(const char*& next, const char* end, T& x) {
    auto [behind, error] = std::from_chars(next, end, x);
    next = behind;
    return error == std::errc();
  }

  // Counts in 16-bit units, not bytes. With "ab" a width of 5 puts three blanks before it, -5
  // three behind it. A longer text isn't cut.
  void align(size_t start, int width) {
    int missing = std::abs(width) - u16len(std::string_view(text_).substr(start));
    if (missing > 0) text_.insert(width > 0 ? start : text_.size(), missing, ' ');
  }

  // False, with nothing written, when the word does not suit the argument. Only numbers look at it.
  bool append(const FormatArg& arg, std::string_view word) {
    switch (arg.kind_) {
      case Kind::Text: text_.append(arg.text_, arg.length_); return true;
      case Kind::Object: text_ += arg.objectText_(arg.object_); return true;
      case Kind::Signed:
      case Kind::Unsigned: return appendInteger(arg, word);
      default: return appendReal(arg, word);
    }
  }

  bool appendInteger(const FormatArg& arg, std::string_view word) {
    const bool negative = arg.kind_ == Kind::Signed && arg.integer_ < 0;
    const auto bits = static_cast<uint64_t>(arg.integer_);
    // Subtracting in unsigned arithmetic also works for the smallest int64_t, whose positive
    // counterpart doesn't fit the signed type.
    const uint64_t magnitude = negative ? 0 - bits : bits;
    char letter = 0;
    int digits = -1;
    // readWord is false only when the word begins with no letter, and then it must be a pattern.
    if (!word.empty() && !readWord(word, letter, digits)) return appendPattern(Digits(magnitude, negative), word);
    switch (letter) {
      case 0:
      case 'G':
      case 'D': return appendWhole(magnitude, 10, digits, negative);
      case 'X':
        // Shifts out the copies of the sign bit above the argument's own width: an 8-bit -1 is
        // held as 64 ones and comes out as FF, not as sixteen F. The case of the digits follows
        // the letter as written, since readWord has raised its copy.
        return appendWhole(bits << (64 - 8 * arg.bytes_) >> (64 - 8 * arg.bytes_), 16, digits, false, word[0] == 'X');
      default: return appendFixed(Digits(magnitude, negative), letter, digits);
    }
  }

  bool appendWhole(uint64_t x, int base, int digits, bool negative, bool large = false) {
    char buffer[24];
    char* end = std::to_chars(buffer, buffer + sizeof buffer, x, base).ptr;
    if (large) std::transform(buffer, end, buffer, [](char c) { return c >= 'a' ? c - 32 : c; });
    if (negative) text_ += '-';
    // Zeros go between sign and digits and the sign isn't counted: D3 turns -7 into -007. Without
    // a count digits is -1, and max keeps the number of zeros from going negative.
    text_.append(std::max<int>(digits - (end - buffer), 0), '0').append(buffer, end);
    return true;
  }

  bool appendReal(const FormatArg& arg, std::string_view word) {
    const bool single = arg.kind_ == Kind::Float;
    char letter = 0;
    int digits = -1;
    // An empty word counts as a word without a letter; a pattern also leaves letter at 0, so the
    // next test needs both.
    const bool isWord = word.empty() || readWord(word, letter, digits);
    if (letter == 0 && isWord)
      text_ += single ? toText(static_cast<float>(arg.real_)) : toText(arg.real_);
    else if (letter == 'G')
      text_ += single ? toTextG(static_cast<float>(arg.real_)) : toTextG(arg.real_);
    else if (!std::isfinite(arg.real_))
      text_ += toText(arg.real_);
    else {
      // A float was widened to fit real_ and is narrowed back here without loss. Infinities and
      // NaN have left by the branch above, whatever the word.
      Digits number = single ? Digits(static_cast<float>(arg.real_)) : Digits(arg.real_);
      return isWord ? appendFixed(number, letter, digits) : appendPattern(number, word);
    }
    return true;
  }

  // "F2", "d", "X8": a letter and perhaps a count. The letter comes out in upper case.
  static bool readWord(std::string_view word, char& letter, int& digits) {
    if (!isLetter(static_cast<uint8_t>(word[0]))) return false;
    letter = word[0] & ~32;
    const char* next = word.data() + 1;
    const char* end = word.data() + word.size();
    // A bad count, as in "F100" or "D2x", doesn't make the word a pattern: it becomes the letter
    // "?", which appendFixed refuses.
    if (next != end && (!readNumber(next, end, digits) || next != end || digits < 0 || digits > kMostDigits))
      letter = '?';
    return true;
  }

  bool appendFixed(Digits number, char letter, int decimals) {
    if (letter != 'F') return false;
    if (decimals < 0) decimals = 2;
    number.round(decimals);
    number.appendFixed(text_, 1, decimals);
    return true;
  }

  // "0.0##": a "0" is always written, a "#" only where the number has a digit.
  bool appendPattern(Digits number, std::string_view pattern) {
    // Without a point the whole pattern is the whole part and decimals is empty, so the number is
    // rounded to an integer.
    const size_t point = std::min(pattern.find('.'), pattern.size());
    const std::string_view whole = pattern.substr(0, point);
    const std::string_view decimals = pattern.substr(std::min(point + 1, pattern.size()));
    if (whole.find_first_not_of("0#") != whole.npos || decimals.find_first_not_of("0#") != decimals.npos) return false;
    if (pattern.size() > kMostDigits) return false;
    number.round(static_cast<int>(decimals.size()));
    const size_t firstZero = std::min(whole.find('0'), whole.size());
    // The first "0" before the point and the last one behind it set the digits that must appear.
    // "#00.0#" rounds to 2 decimals, then asks for at least 2 whole digits and 1 decimal. Without
    // a "0" behind the point, npos + 1 wraps to 0.
    number.appendFixed(text_, static_cast<int>(whole.size() - firstZero), static_cast<int>(decimals.rfind('0') + 1));
    return true;
  }

  [[noreturn]] void fail() const {
    throw FormatError("\"" + std::string(format_) + "\" can't be filled with " + toText(args_.size()) + " arguments");
  }

  static constexpr int kWidest = 9999;  // a format from outside must not fill the memory
  static constexpr int kMostDigits = 99;

  std::string_view format_;
  std::span<const FormatArg> args_;
  std::string text_;
};

std::string fmtArgs(std::string_view format, std::span<const FormatArg> args) {
  return Formatter(format, args).run(false);
}
std::string fmtSoftArgs(std::string_view format, std::span<const FormatArg> args) {
  return Formatter(format, args).run(true);
}
