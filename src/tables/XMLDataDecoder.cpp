/*
 * Turns tables written as XML into records, and single cell texts into values of a member's type.
 * A document runs through rowsOf and xml2Dic, which give the cell texts of each id, and then
 * recordOf, which fills a new record through GetValue, valueOf and convert; lists and maps come
 * back to valueOf for their items. The two ways in differ in what a bad cell does: DecodeXMLData
 * logs it and goes on, DecodeXMLDataForOverride can throw. Log lines go through the engine's
 * single Log, whose file is open only between begin and end.
 */
#include "tables/XMLDataDecoder.h"

#include <cstdio>

#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/Date.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "storage/textFile.h"

DESCRIBE(XMLDataDecoder)

using Texts = List<std::string>;

namespace {
// The lines about one file after another: all go to the log file that is open, the first ones of each file to standard
// output, too.
class Log {
 public:
  void begin(std::string_view fileName) {
    // Without a separator find_last_of gives npos, and npos + 1 is 0, so the whole name stays.
    file_ = std::string(fileName.substr(fileName.find_last_of("/\\") + 1));
    // Mode "w" empties the file, so it holds the lines of the latest table only. If it can't be
    // opened, saved_ is null and save does nothing.
    saved_.reset(std::fopen("./XMLDataDecoderLog.txt", "w"));
    const Date now = eng::localNow();
    save("---------------【" + file_ + "】 Begin" + now.format("MM/dd/yyyy") + " " + now.format("HH:mm"));
  }
  void end() {
    save("----------------【" + file_ + "】 End");
    // file_ keeps its name, so lines logged after this go to standard output alone and still count
    // for the last file.
    saved_.reset();
  }
  void log(const std::string& content) { write("Log", plain_, content); }
  void error(const std::string& content) { write("Error", errors_, content); }

 private:
  static constexpr int kLimit = 10000;
  struct Count {
    std::string file;
    int lines = 0;
  };
  void save(const std::string& line) {
    if (saved_) std::fputs((line + "\n").c_str(), saved_.get());
  }
  void write(std::string_view kind, Count& count, const std::string& content) {
    const std::string line = fmt("【{0} {1}】{2}", kind, file_, content);
    save(line);
    if (!file_.empty()) {
      if (count.file != file_) count = {file_, -1};
      count.lines++;
    }
    if (file_.empty() || count.lines < kLimit)
      std::puts(line.c_str());
    else if (count.lines == kLimit)
      std::puts(fmt("【Log {0}】错误超过{1}条！ 在ZerIdozara/xml2dll_log.txt查看全部报错", file_, kLimit).c_str());
  }

  struct Close {
    void operator()(std::FILE* file) const { std::fclose(file); }
  };
  std::string file_;
  Count plain_, errors_;
  std::unique_ptr<std::FILE, Close> saved_;
};
Log& log() { return eng::single<Log>(); }

// "a:x,b:y" as keys and values. What is no pair, and a second value for a key, is logged and left out.
OrderedMap<std::string, std::string> parseMap(const std::string& text, std::string_view between, bool ofLists) {
  const auto comma = ofLists ? "," : "", stop = ofLists ? "." : "";  // the two kinds of maps word it differently
  OrderedMap<std::string, std::string> map;
  if (text.empty()) return map;
  const auto entries = split(text, between);
  for (size_t i = 0; i < entries.size(); i++) {
    if (entries[i].empty()) continue;
    const auto pair = split(entries[i], ":");
    // "1:5,1:6,2" keeps 1 with 5 and logs the second 1 and the lone "2".
    if (pair.size() != 2)
      log().error(fmt(" KeyValuePair are not match: {0}{3} index {1} of {2}{4}", entries[i], i, text, comma, stop));
    else if (map.has(pair[0]))
      log().error(fmt(" Key {0} already exist{3} index {1} of {2}{4}", pair[0], i, text, comma, stop));
    else
      map.add(pair[0], pair[1]);
  }
  return map;
}

// What a text is read as.
struct Wanted {
  Kind kind;
  const Type* type = nullptr;  // behind Kind::Object
  const EnumType* enumeration = nullptr;
  bool several = false;  // a vector

  std::string name() const {
    const std::string_view one = type ? type->name : enumeration ? enumeration->name : kindName(kind);
    return std::string(one) + (several ? "[]" : "");
  }
};
Wanted wantedFor(const Field& member) {
  return {member.kind, member.kind == Kind::Object ? &member.type() : nullptr,
          member.kind == Kind::Enum ? &member.enumeration() : nullptr, member.list != nullptr};
}

Value valueOf(std::string text, const Wanted& wanted);

template<class T> T integer(const std::string& text) {
  T exact;
  // A whole number is taken exactly, which a detour over double would not do for large 64-bit
  // values. Other text is read as a double and rounded: "2.5" gives 2 and "3.5" gives 4.
  const Parsed result = parseNumber(text, exact);
  if (result == Parsed::TooLarge) throw Overflow();
  return result == Parsed::Ok ? exact : roundEven<T>(parse<double>(text));
}

bool truth(const std::string& text) { return text == "1" || (text != "0" && parse<bool>(text)); }

Value keysAndValues(const std::string& text) {
  const auto map = parseMap(text == "0" ? "" : text, ",", false);
  // None rather than an empty list; "a:1,b:2" gives a, 1, b, 2.
  if (map.empty()) return {};
  auto all = make<Texts>();
  for (auto& [key, value] : map) all->items.insert(all->items.end(), {key, value});
  return all;
}

void fill(AnyMap& map, const std::string& text) {
  const bool ofTexts = map.itemType() == &Texts::classType();
  if (ofTexts && map.keyKind() == Kind::Text) {
    // Entries end at ";" here because "," separates the texts within a value: "a:x,y;b:z" gives a
    // with x and y, and b with z.
    for (auto& [key, value] : parseMap(text, ";", true))
      map.add(XMLDataDecoder::HandleStringValue(key), make<Texts>(split(value, ",")));
    return;
  }
  // valueOf has turned an empty cell into "0" by now, so such a cell gives a map with one entry, 0
  // to 0.
  for (auto& [key, value] : parseMap(text == "0" ? "0:0" : text, ",", false))
    map.add(valueOf(key, {map.keyKind()}), valueOf(value, {map.itemKind(), map.itemType()}));
}

void fill(AnyList& list, const std::string& text) {
  // Each piece is converted by itself, so a bad one is logged and passed on as none while the
  // others keep their values. An empty cell arrives as "0" and gives a list with one item.
  for (const std::string& piece : splitNonEmpty(trim(text), ","))
    list.add(valueOf(trim(piece), {list.itemKind(), list.itemType()}));
}

Value convert(const std::string& text, const Wanted& wanted) {
  // Of the vectors only those of texts are read. The others give none without an exception, so
  // valueOf logs nothing about them.
  if (wanted.several) return wanted.kind == Kind::Text ? keysAndValues(text) : Value();
  switch (wanted.kind) {
    case Kind::Text: return XMLDataDecoder::HandleStringValue(text);
    case Kind::Bool: return truth(text);
    case Kind::Int8: return integer<int8_t>(text);
    case Kind::Uint8: return integer<uint8_t>(text);
    case Kind::Int16: return integer<int16_t>(text);
    case Kind::Uint16: return integer<uint16_t>(text);
    case Kind::Int32: return integer<int32_t>(text);
    case Kind::Uint32: return integer<uint32_t>(text);
    case Kind::Int64: return integer<int64_t>(text);
    case Kind::Uint64: return integer<uint64_t>(text);
    case Kind::Float: return parse<float>(text);
    case Kind::Double: return parse<double>(text);
    // The cell holds the number of the enum value. As an item of a list or map an enum comes
    // without its enumeration and gives none.
    case Kind::Enum: return wanted.enumeration ? Value(*wanted.enumeration, integer<int64_t>(text)) : Value();
    case Kind::Object: break;
    default: return {};
  }
  // A type that can't be constructed, or that is neither a map nor a list, ends as none.
  const Ref<Object> made = wanted.type->construct ? wanted.type->construct() : nullptr;
  if (auto map = cast<AnyMap>(made)) {
    fill(*map, text);
    return made;
  }
  if (auto list = cast<AnyList>(made)) {
    fill(*list, text);
    return made;
  }
  return {};
}

Value valueOf(std::string text, const Wanted& wanted) {
  // An empty cell counts as zero, false or a container read from "0"; only a single text may stay
  // empty.
  if (text.empty() && (wanted.kind != Kind::Text || wanted.several)) text = "0";
  // The exception ends here, so one bad cell or list item doesn't cost the rest of the row.
  // Callers see the failure only as none.
  try {
    return convert(text, wanted);
  } catch (const std::exception&) {
    log().log(currentErrorMessage());
    log().log("[Format error] Type:" + wanted.name() + "  => " + text);
    return {};
  }
}

std::string columnOf(std::string_view tag) {
  constexpr std::string_view suffixes = "isflkmyntxdabcehjg";
  // "id_i" becomes "id", while "skill_ids" stays because no "_" stands before its last letter. A
  // column whose real name ends like a type mark is cut as well: "pos_x" becomes "pos".
  const bool typed = tag.size() >= 3 && tag[tag.size() - 2] == '_' && contains(suffixes, tag.substr(tag.size() - 1));
  return std::string(tag.substr(0, tag.size() - (typed ? 2 : 0)));
}

XMLDataDecoder::Rows rowsOf(const std::string& content) {
  // Looks at the raw text before any parsing, so these characters inside a comment are refused as
  // well.
  if (contains(content, "<!DOCTYPE")) throw FormatError("a table may not declare a document type");
  return XMLDataDecoder::xml2Dic(*XmlElement::parse(content));
}

// Hears of a cell that gave no value.
using Missing = std::function<void(const std::string& column, const std::string& cell, const Wanted& wanted)>;
Ref<Object> recordOf(const Type& type, int32_t id, const XMLDataDecoder::Cells& cells, const Missing& missing) {
  const Ref<Object> record = type.make();
  for (const Field& member : type.fields) {
    if (member.address) continue;
    // xml2Dic leaves the id cell out of the cells, so the id has to come from the key of the row.
    if (member.name == "__id") {
      member.set(*record, id);
      continue;
    }
    // "__skill_ids" looks for the column "skill_ids", and "__STR_name" for "name".
    const std::string column = replace(replace(member.name, "__", ""), "STR_", "");
    const std::string* cell = cells.tryGet(column);
    // Without such a column the member keeps what a new record has.
    if (!cell) continue;
    const Value value = XMLDataDecoder::GetValue(*cell, member);
    // missing may throw and so give up the record. If it returns, the none is still written to the
    // member below.
    if (value.isNone()) missing(column, *cell, wantedFor(member));
    // What the rows of a table file read late stays a text here, too.
    if (member.number && !member.list)
      member.write(member.at(*record), value);
    else
      member.set(*record, value);
  }
  return record;
}

std::string lostCell(const std::string& fileName, const std::string& column, int row, const std::string& cell,
                     const Wanted& wanted) {
  return fmt("[GetValue Error]  Node:{0},{1} RowIndex:{2},{3},{4}", fileName, column, row, cell, wanted.name());
}

bool isOneOf(const Wanted& wanted, std::initializer_list<Kind> arrays) {
  // Single values and list objects never match, whatever their kind.
  return wanted.several && std::find(arrays.begin(), arrays.end(), wanted.kind) != arrays.end();
}
}  // namespace

Value XMLDataDecoder::GetValue(const Text& value, const Field& member) {
  return valueOf(value.str(), wantedFor(member));
}

std::string XMLDataDecoder::HandleStringValue(const std::string& value) {
  return replace(replace(value, "[@", "<"), "@]", ">");
}

XMLDataDecoder::Rows XMLDataDecoder::xml2Dic(const XmlElement& xml) {
  Rows rows;
  for (size_t r = 0; r < xml.children.size(); r++) {
    const auto& cells = xml.children[r]->children;
    if (cells.empty()) {
      log().log(fmt(" Empty row in row NO.{0} of ", r + 1));
      continue;
    }
    if (!startsWith(cells[0]->name, "id"))
      log().log(fmt(" First element '{0}' not name as 'id_i',value{1}", cells[0]->name, cells[0]->text));
    // The first cell is the id whatever its name; a wrong name is only logged above.
    const auto id = parse<int32_t>(cells[0]->text);
    // The first row with an id wins, and later ones are dropped without a line in the log.
    if (rows.has(id)) continue;
    Cells& row = rows.add(id, {});
    for (size_t i = 1; i < cells.size(); i++) {
      const std::string column = columnOf(cells[i]->name);
      // Names are compared after the type mark is cut, so "hp_i" and "hp_f" collide and the first
      // one stays.
      if (row.has(column))
        log().log(fmt("Key {0} already exist, index {1} of {2}.", cells[i]->name, i, cells[i]->toXml()));
      else
        row.add(column, trim(cells[i]->text));
    }
  }
  return rows;
}

Ref<XMLDataDecoder::Table> XMLDataDecoder::DecodeXMLData(const std::string& fileName, const std::string& content,
                                                         const Type& record) {
  log().begin(fileName);
  Ref<Table> table;
  try {
    const Rows rows = rowsOf(content);
    // Made only after the whole document has been parsed: a broken document returns null, while a
    // failure in a later row returns the table with the rows before it.
    table = make<Table>();
    int index = 0;
    for (auto& [id, cells] : rows) {
      auto missing = [&](const std::string& column, const std::string& cell, const Wanted& wanted) {
        // Vectors of int32 and float, and a text vector without pairs, give none in the normal
        // course, so they are not reported.
        if (isOneOf(wanted, {Kind::Text, Kind::Int32, Kind::Float})) return;
        log().log(lostCell(fileName, column, index, cell, wanted));
      };
      table->entries.add(id, recordOf(record, id, cells, missing));
      // Counts from 0 over the rows that xml2Dic kept, so empty and repeated rows of the file
      // shift it.
      index++;
    }
  } catch (const std::exception&) {
    log().log("[Format error]   Exception: " + currentErrorMessage());
  }
  log().end();
  return table;
}

Ref<XMLDataDecoder::Table> XMLDataDecoder::DecodeXMLDataFromFile(const std::string& fileName, const Type& record) {
  std::string content;
  try {
    content = textOfFile(eng::readFile(fileName));
  } catch (const std::exception&) {
    // No log file is open yet, as begin comes later in DecodeXMLData, so this line can reach
    // standard output only.
    log().log("[Format error]   Exception: " + currentErrorMessage());
    return nullptr;
  }
  return DecodeXMLData(fileName, content, record);
}

Ref<XMLDataDecoder::Table> XMLDataDecoder::DecodeXMLDataForOverride(const std::string& fileName,
                                                                    const std::string& content, const Type& record,
                                                                    const Ref<Table>& result) {
  if (!result) throw Error(fileName + " result is null!");
  int index = 0;
  for (auto& [id, cells] : rowsOf(content)) {
    auto missing = [&](const std::string& column, const std::string& cell, const Wanted& wanted) {
      if (!isOneOf(wanted, {Kind::Text})) throw FormatError(lostCell(fileName, column, index, cell, wanted));
    };
    // Replaces the whole record, not single cells: a column that the new row lacks goes back to
    // its default. When a later row throws, the rows set so far stay in the table.
    result->entries.set(id, recordOf(record, id, cells, missing));
    index++;
  }
  return result;
}
