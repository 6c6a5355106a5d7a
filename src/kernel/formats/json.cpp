/*
 * Parses JSON text into values, writes values and objects as JSON, and fills objects from parsed
 * JSON. JsonReader descends through the text with a single position, from which errors get their
 * line and column. JsonWriter walks maps, lists and the fields that a type describes and appends
 * to one string. readJson() and makeFromJson() call each other by way of fitting() to build nested
 * objects, and inside() puts the place in front of an error at each level on its way out.
 */
#include "kernel/formats/json.h"

#include <charconv>

#include "kernel/crossing.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/failAt.h"
#include "kernel/text.h"

namespace {
// Bounds the recursion of reader and writer, so that deep nesting ends in an exception and not
// with an exhausted stack.
constexpr int kMaxDepth = 200;

class JsonReader {
 public:
  explicit JsonReader(std::string_view text) : text_(text) {}

  Value document() {
    // The byte order mark takes three bytes in UTF-8.
    if (text_.starts_with("\uFEFF")) at_ = 3;
    Value root = value(0);
    if (next(); at_ < text_.size()) fail("nothing may follow the value");
    return root;
  }

 private:
  [[noreturn]] void fail(std::string_view problem) const { failAt(text_, at_, problem); }
  // A zero byte in the text looks like the end, so where the difference counts, at_ is compared
  // with the size.
  char here() const { return at_ < text_.size() ? text_[at_] : '\0'; }
  char next() {  // the next character that is no blank; 0 at the end
    while (here() == ' ' || here() == '\n' || here() == '\r' || here() == '\t') at_++;
    return here();
  }
  bool take(char c) {
    if (next() != c) return false;
    at_++;
    return true;
  }

  Value value(int depth) {
    if (depth > kMaxDepth) fail("nested too deeply");
    switch (next()) {
      case '{': return map(depth);
      case '[': return list(depth);
      case '"': return string();
      case 't': return word("true", true);
      case 'f': return word("false", false);
      case 'n': return word("null", nullptr);
      default: return number();
    }
  }

  Value map(int depth) {
    auto map = make<JsonMap>();
    at_++;
    if (take('}')) return map;
    // A comma has to be followed by another member: {"a":1,} fails at the closing bracket.
    do {
      if (next() != '"') fail("the name of a member was expected");
      // Copied, because string() may return a view of unescaped_, which reading the member's value
      // can overwrite.
      std::string name(string());
      if (!take(':')) fail("':' was expected");
      map->entries.set(std::move(name), value(depth + 1));
    } while (take(','));
    if (!take('}')) fail("',' or '}' was expected");
    return map;
  }

  Value list(int depth) {
    auto list = make<JsonList>();
    at_++;
    if (take(']')) return list;
    do list->items.push_back(value(depth + 1));
    while (take(','));
    if (!take(']')) fail("',' or ']' was expected");
    return list;
  }

  Value word(std::string_view word, Value value) {
    // Compares only the beginning; in "truex" the caller stumbles over the "x".
    if (!text_.substr(at_).starts_with(word)) fail("a value was expected");
    at_ += word.size();
    return value;
  }

  void digits() {
    size_t from = at_;
    while (isDigit(here())) at_++;
    if (at_ == from) fail("a value was expected");
  }
  Value number() {
    size_t from = at_;
    if (here() == '-') at_++;
    // A leading zero is the whole integer part, so "012" leaves "12" behind, which the caller
    // refuses.
    if (here() == '0')
      at_++;
    else
      digits();
    bool whole = true;
    if (here() == '.') {
      whole = false;
      at_++;
      digits();
    }
    if (here() == 'e' || here() == 'E') {
      whole = false;
      at_++;
      if (here() == '+' || here() == '-') at_++;
      digits();
    }
    std::string_view text = text_.substr(from, at_ - from);
    if (whole) {
      // Whole numbers stay exact while they fit 64 bits: 9223372036854775808 is one too large for
      // the signed type and becomes unsigned. Still larger ones fall through to double.
      if (auto x = tryParse<int64_t>(text)) return *x;
      if (auto x = tryParse<uint64_t>(text)) return *x;
    }
    if (auto x = tryParse<double>(text)) return *x;
    fail("the number is too large");
  }

  // Valid until the next text is read.
  std::string_view string() {
    size_t from = ++at_;
    // A text without escapes is returned as a view of the document, without a copy. The first
    // backslash switches to unescaped_, which then collects the runs between escapes.
    bool plain = true;
    for (; here() != '"'; at_++) {
      // here() gives 0 at the end, so this must come before the test for control characters.
      if (at_ == text_.size()) fail("the text has no end");
      if (uint8_t(here()) < ' ') fail("a control character stands in a text");
      if (here() != '\\') continue;
      if (plain) unescaped_.clear();
      plain = false;
      unescaped_.append(text_, from, at_ - from);
      at_++;
      // Leaves at_ on the last character of the escape; the loop steps past it.
      escape();
      from = at_ + 1;
    }
    std::string_view rest = text_.substr(from, at_++ - from);
    return plain ? rest : unescaped_.append(rest);
  }
  void escape() {
    // The two lists run in parallel: "n" is at index 5 in the first, the line break at index 5 in
    // the second.
    constexpr std::string_view letters = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
    if (here() == 'u') return appendChar(unescaped_, escapedChar());
    size_t i = letters.find(here());
    if (i == letters.npos) fail("an unknown escape");
    unescaped_ += meanings[i];
  }
  char32_t escapedChar() {
    char32_t c = hexDigits();
    if (c < 0xD800 || c >= 0xDC00 || text_.substr(at_ + 1, 2) != "\\u") return c;
    size_t first = at_;
    at_ += 2;
    char32_t low = hexDigits();
    // 0xD7C0 is 0xD800 - 0x40, which adds the 0x10000 in the same step: D83D DE00 gives 0x7D << 10
    // = 0x1F400, plus 0x200 = 0x1F600.
    if (low >= 0xDC00 && low < 0xE000) return ((c - 0xD7C0) << 10) + (low - 0xDC00);
    at_ = first;  // no pair: the half becomes U+FFFD, what follows stands for itself
    return c;
  }
  char32_t hexDigits() {  // from the 'u' to the last digit
    uint32_t c = 0;
    std::string_view digits = text_.substr(at_ + 1, 4);
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), c, 16);
    // from_chars stops at the first foreign character, as in "12g4", so the end has to be compared
    // as well.
    if (digits.size() < 4 || end != digits.data() + 4) fail("four hexadecimal digits were expected");
    at_ += 4;
    return c;
  }

  std::string_view text_;
  size_t at_ = 0;
  std::string unescaped_;
};

// depth_ counts the open brackets, and empty_ tells whether the innermost one has no item yet.
// begin() and end() have to come in pairs, with item() or member() before each value between them.
class JsonWriter {
 public:
  explicit JsonWriter(int indent) : indent_(indent) {}

  void value(const Value& v) {
    if (v.isNone()) return void(text += "null");
    switch (v.kind()) {
      case Kind::Bool: text += v.rawInteger() ? "true" : "false"; return;
      case Kind::Float:
      case Kind::Double: return real(v);
      // Written as a number; readItem() accepts the name of an entry too.
      case Kind::Enum: text += toText(v.rawInteger()); return;
      case Kind::Text: return quoted(v.view());
      case Kind::Bytes: return quoted(toBase64(v.view()));
      case Kind::Object: return object(*v.object());
      default:
        if (!v.isInteger()) throw CastError("a " + std::string(v.typeName()) + " can't be written as JSON");
        text += toText(v);
    }
  }

  void object(const Object& object) {
    if (auto map = cast<const JsonMap>(&object)) {
      begin('{');
      for (auto& entry : map->entries) {
        member(entry.key);
        value(entry.value);
      }
      end('}');
    } else if (auto table = cast<const LooseTable>(&object); table && table->isList()) {
      // A table that is a list is copied into a plain one, which goes through this method again.
      // Other tables go on to the tests below.
      List<Value> items;
      table->fill(items);
      this->object(items);
    } else if (auto map = cast<const AnyMap>(&object)) {
      begin('{');
      for (const Value& key : map->keys()) {
        // Names in JSON are texts, so an enum key becomes the text of its number, like an enum
        // value.
        member(key.kind() == Kind::Enum ? toText(key.rawInteger()) : toText(key));
        value(map->at(key));
      }
      end('}');
    } else if (auto list = cast<const AnyList>(&object)) {
      begin('[');
      for (size_t i = 0; i < list->size(); i++) {
        item();
        value(list->at(i));
      }
      end(']');
    } else {
      begin('{');
      // A type's own fields come before those of its base. readJson() looks members up by name and
      // doesn't depend on this order.
      for (const Type* type = &object.type(); type; type = type->base())
        for (const Field& field : type->fields)
          if (!field.address && !field.crossing) {
            member(field.name);
            members(field, field.at(object));
          }
      end('}');
    }
  }

  std::string text;

 private:
  void members(const Field& field, void* at) {
    if (!field.list) return value(field.read(at));
    begin('[');
    for (size_t i = 0; i < field.list->size(at); i++) {
      item();
      value(field.read(field.list->at(at, i)));
    }
    end(']');
  }

  void begin(char bracket) {
    // Counts before anything is written, so 200 open brackets pass and the next one throws.
    if (++depth_ > kMaxDepth) throw FormatError("nested too deeply for JSON: does an object hold itself?");
    text += bracket;
    empty_ = true;
  }
  void item() {
    if (!empty_) text += ',';
    empty_ = false;
    newLine();
  }
  void member(std::string_view name) {
    item();
    quoted(name);
    text += indent_ ? ": " : ":";
  }
  void end(char bracket) {
    // Lowered first, so the closing bracket stands at the level of the line that opened it.
    depth_--;
    if (!empty_) newLine();
    // The container just closed is itself an item of the one around it, so the next item there
    // needs a comma.
    empty_ = false;
    text += bracket;
  }
  void newLine() {
    if (indent_) text.append("\n").append(size_t(depth_) * indent_, ' ');
  }

  void real(const Value& v) {
    // JSON has no notation for infinity and NaN.
    if (!std::isfinite(v.rawReal())) return void(text += "null");
    std::string digits = toText(v);
    text += digits;
    if (digits.find_first_of(".E") == digits.npos) text += ".0";  // it reads back as a double
  }

  void quoted(std::string_view s) {
    text += '"';
    // `from` is the first character not yet written; runs without escapes are appended in one
    // piece. Bytes above 127 pass unchanged, since uint8_t keeps them from looking negative.
    size_t from = 0;
    for (size_t i = 0; i < s.size(); i++) {
      uint8_t c = s[i];
      if (c >= ' ' && c != '"' && c != '\\') continue;
      text.append(s, from, i - from);
      from = i + 1;
      if (c >= ' ')
        text.append({'\\', char(c)});
      else if (c == '\n')
        text += "\\n";
      else
        text.append("\\u00").append(toHex(s.substr(i, 1)));
    }
    text.append(s, from).append("\"");
  }

  const int indent_;
  int depth_ = 0;
  bool empty_ = true;
};

// What goes wrong inside names the way to it: "friends: 3: name: ...".
template<class Read> void inside(std::string_view place, Read read) {
  // Whatever kind of Error was thrown, it goes on as FormatError. Exceptions of other types pass
  // without a place.
  try {
    read();
  } catch (const Error& e) {
    throw FormatError(std::string(place) + ": " + e.message());
  }
}

// Without a type the parsed value is taken as it is.
Value fitting(const Type* type, const Value& json) { return type ? Value(makeFromJson(*type, json)) : json; }

// Bytes are read from Base64, as JsonWriter writes them. An enum's text that matches an entry
// becomes that entry's value; a number or an unknown text goes to field.write() as it stands.
void readItem(const Field& field, void* at, const Value& json) {
  if (field.kind == Kind::Bytes && !json.isNone())
    field.write(at, Bytes(fromBase64(json.view())));
  else if (const auto* named =
               field.kind == Kind::Enum && json.kind() == Kind::Text ? field.enumeration().entry(json.view()) : nullptr)
    field.write(at, named->value);
  else
    field.write(at, fitting(field.kind == Kind::Object ? &field.type() : nullptr, json));
}

void readMember(const Field& field, void* at, const Value& json) {
  if (!field.list) return readItem(field, at, json);
  // The JSON replaces the old items. If `items` turns out null, the list stays empty.
  field.list->clear(at);
  auto items = json.to<Ref<JsonList>>();
  for (size_t i = 0; items && i < items->size(); i++)
    inside(toText(i), [&] { readItem(field, field.list->add(at), (*items)[i]); });
}
}  // namespace

Value parseJson(std::string_view text) { return JsonReader(text).document(); }

std::string toJson(const Value& value, int indent) {
  JsonWriter writer(indent);
  writer.value(value);
  // return doesn't move a member of a local object by itself, hence std::move.
  return std::move(writer.text);
}
std::string toJson(const Object& object, int indent) {
  JsonWriter writer(indent);
  writer.object(object);
  return std::move(writer.text);
}

// Changes the object in place: a list keeps its items and gets the new ones behind them, and a map
// keeps entries that the JSON doesn't name. After an exception, what was read before it remains.
void readJson(Object& object, const Value& json) {
  if (auto list = cast<AnyList>(&object)) {
    auto items = json.as<Ref<JsonList>>();
    for (size_t i = 0; i < items->size(); i++)
      inside(toText(i), [&] { list->add(fitting(list->itemType(), (*items)[i])); });
    return;
  }
  auto members = json.as<Ref<JsonMap>>();
  if (auto map = cast<AnyMap>(&object)) {
    for (auto& entry : members->entries)
      inside(entry.key, [&] { map->set(entry.key, fitting(map->itemType(), entry.value)); });
    return;
  }
  // Goes by the fields and not by the members, so a field that the JSON lacks keeps its value and
  // a member without a field is passed over.
  for (const Type* type = &object.type(); type; type = type->base())
    for (const Field& field : type->fields)
      if (auto value = field.address ? nullptr : members->entries.tryGet(field.name))
        inside(field.name, [&] { readMember(field, field.at(object), *value); });
}

Ref<Object> makeFromJson(const Type& type, const Value& json) {
  if (json.isNone()) return nullptr;
  // A value whose object already has the wanted type is shared and not copied; a type of JsonMap,
  // for instance, gets the parsed map itself.
  if (Object* tree = json.object(); tree && tree->type().is(type)) return tree;
  if (!type.construct) throw CastError("a " + std::string(type.name) + " can't be read from JSON");
  Ref<Object> object = type.make();
  readJson(*object, json);
  return object;
}
