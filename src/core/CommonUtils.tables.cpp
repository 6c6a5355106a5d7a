/*
 * Turns LuaTables into text and back. The writer recurses through nested tables and appends to one
 * string. The reader first checks the outer braces, then walks the input with a single position
 * that its methods share and move forward, through nested tables too. Both stop at
 * LuaTable::kDeepest, the writer by throwing and the reader with an error line and false.
 */
#include "core/CommonUtils.h"

namespace GameLoader::Utils {

namespace {
constexpr size_t kLongestText = 999;

std::string plainText(const Value& value) {
  std::string text = value.kind() == Kind::Float    ? toTextG(float(value.rawReal()))
                     : value.kind() == Kind::Double ? toTextG(value.rawReal())
                                                    : toText(value);
  // The reader judges a value by its first character and ends it at a comma or brace: "s1" would
  // be taken for a counted text, and "1,5" would end after the 1.
  if (text.starts_with('{') || text.starts_with('s') || text.find_first_of(",}") != text.npos)
    throw FormatError("\"" + text + "\" can't stand in a table as a plain value");
  return text;
}

void write(const LuaTable& table, std::string& out, bool* fits, int depth) {
  if (depth > LuaTable::kDeepest) throw FormatError("tables are nested too deep");
  out += '{';
  const size_t start = out.size();
  for (auto& [key, entry] : table) {
    if (entry.value.isNone()) {
      LoggerHelper::Warning("PackLuaTable: no value for " + key);
      continue;
    }
    // Comparing with the start, not counting entries, keeps an entry that was left out from
    // leaving a stray comma.
    if (out.size() > start) out += ',';
    out += entry.isString ? CommonUtils::EncodeString(key, fits) : key;
    out += '=';
    if (entry.value.kind() == Kind::Text)
      out += CommonUtils::EncodeString(entry.value.view(), fits);
    else if (auto nested = dynamic_cast<const LuaTable*>(entry.value.object()))
      write(*nested, out, fits, depth + 1);
    else
      out += plainText(entry.value);
  }
  out += '}';
}

// Reads what it can: a value that can't be read is left out, and only an error ends its table. Bytes from the server
// are read a little more strictly than texts.
class Reader {
 public:
  Reader(std::string_view input, bool bytes) : input_(input), bytes_(bytes) {}

  // False makes the enclosing table leave this one out. The position is not set back, so that
  // table goes on from where this one stopped.
  bool table(Ref<LuaTable>& result, int depth = 0) {
    result = make<LuaTable>();
    if (!take('{')) return false;
    try {
      if (depth > LuaTable::kDeepest) {
        // Stays set for the rest of the input, so each table around this one gives false as well
        // and the whole input is refused.
        tooDeep_ = true;
        throw FormatError("tables are nested too deep");
      }
      // An empty table ends here, because the loop expects a key first.
      if (take('}')) return true;
      while (at_ < input_.size()) {
        bool isString = false;
        std::string key = this->key(isString);
        take('=');
        Value value;
        if (this->value(value, depth)) result->Add(key, isString, std::move(value));
        if (!take(',')) break;
      }
      take('}');
      return !tooDeep_;
    } catch (...) {
      LoggerHelper::Error("Parse LuaTable error: " + shown() + describeCurrentError());
      return false;
    }
  }

 private:
  char next() const {
    if (at_ >= input_.size()) throw IndexError("the table ends too early");
    return input_[at_];
  }
  bool take(char c) {
    // At the end of the input a text simply has no match, while bytes go on to next(), which
    // throws and fails the table.
    if (!bytes_ && at_ >= input_.size()) return false;
    return next() == c ? ++at_ : false;
  }
  std::string shown() const { return validText(input_.substr(0, 1000)); }
  void complain(const char* what) const { LoggerHelper::Error(what + toText(at_) + " " + shown()); }

  std::string cut(size_t from, size_t to) {
    at_ = to;
    return validText(input_.substr(from, to - from));
  }
  // The text behind "s" and three digits; 0 bytes and fewer are none.
  std::string counted(int length) {
    // The position is on the "s"; 4 skips it and its digits. countAhead must run first: it makes
    // sure that these four bytes exist, so the subtraction below can't wrap.
    size_t from = at_ + 4;
    if (length > 0 && size_t(length) > input_.size() - from) throw IndexError("a text is longer than what is left");
    return cut(from, from + std::max(length, 0));
  }
  int countAhead() const {
    if (input_.size() - at_ < 4) throw IndexError("a length is cut off");
    // For "s004name" this reads "004" as 4; counted then takes "name" and moves on by 8 bytes.
    return parse<int32_t>(input_.substr(at_ + 1, 3));
  }

  std::string key(bool& isString) {
    isString = next() == 's';
    if (isString) {
      if (int length = countAhead(); length > 0) return counted(length);
      complain("Decode Lua Table Key Error: ");
      return "";
    }
    size_t end = input_.find('=', at_);
    // Bytes refuse an empty key but take all that is left when no "=" follows. A text needs the
    // "=", yet may have an empty key.
    bool found = bytes_ ? end != at_ : end != input_.npos;
    if (found) return cut(at_, std::min(end, input_.size()));
    complain("Decode Lua Table Key Error: ");
    return "-1";
  }

  bool value(Value& value, int depth) {
    if (next() == '{') {
      Ref<LuaTable> nested;
      bool read = table(nested, depth + 1);
      value = nested;
      return read;
    }
    if (next() == 's') {
      value = counted(countAhead());
      return true;
    }
    size_t end = input_.find_first_of(",}", at_ + 1);
    if (end == input_.npos) {
      // Reached by "{1=}", as the search begins behind the brace. Moving to the end stops the
      // loops: a text then gives an empty table, while bytes fail.
      at_ = input_.size();
      complain("Decode Lua Table Value Error: ");
      return false;
    }
    // In "{1=True}" this takes bytes 3 to 6 and stops on the brace, which is left for table() to
    // take.
    value = cut(at_, end);
    return true;
  }

  std::string_view input_;
  bool bytes_, tooDeep_ = false;
  size_t at_ = 0;
};

bool read(std::string_view input, bool bytes, Ref<LuaTable>& result) {
  result = nullptr;
  if (input.empty() || input.front() != '{' || input.back() != '}') return false;
  Ref<LuaTable> table;
  // A failed Reader can leave a half-filled table, so result is set only on success.
  if (Reader(input, bytes).table(table)) result = table;
  return bool(result);
}
}  // namespace

std::string CommonUtils::EncodeString(std::string_view value, bool* fits) {
  if (value.size() > kLongestText) {
    LoggerHelper::Warning("PackLuaTable EncodeString overflow: " + std::string(value));
    // The flag is only ever cleared, so one flag serves a table with all its nested ones. The
    // caller must set it to true beforehand.
    if (fits) *fits = false;
  }
  std::string length = toText(value.size());
  // Pads to three digits: 4 bytes give "s004" and 12 give "s012". The check keeps 3 - size from
  // wrapping when a length has four digits or more.
  return "s" + std::string(length.size() < 3 ? 3 - length.size() : 0, '0') + length + std::string(value);
}

std::string CommonUtils::PackLuaTable(const LuaTable& luaTable, bool* fits) {
  std::string text;
  write(luaTable, text, fits, 0);
  return text;
}

bool CommonUtils::ParseLuaTableBytes(std::string_view bytes, Ref<LuaTable>& result) {
  return read(bytes, true, result);
}
bool CommonUtils::ParseLuaTable(std::string_view text, Ref<LuaTable>& result) {
  // Blanks go first, since read() looks for the braces in the very first and last byte.
  return read(trimmed(text), false, result);
}

}  // namespace GameLoader::Utils
