/*
 * Holds helpers for work in the editor. Test looks through XML tables for columns whose cells
 * don't fit whole 32-bit numbers: DecodeXMLData reads a file, checkRow and checkCell walk its
 * cells, and the tags they find gather in a TestData that goes into resultDic if it isn't empty. A
 * key then yields a report file or log lines. The two small components each watch a field and act
 * when it is changed.
 */
#include "developer/gm/editorTools.h"

#include "core/log/LoggerHelper.h"
#include "engine/Input.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/formats/Xml.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "ui/LoadingContentManager.h"

DESCRIBE(TestData, Test, LoadingModelEditor, AnimationFrameEditor)

namespace {

// The end of a column's name tells what its cells hold.
enum class CellKind { Other, List, Map, NestedMap };
CellKind kindOf(std::string_view tag) {
  if (tag.ends_with("_l") || tag.ends_with("_k")) return CellKind::List;
  if (tag.ends_with("_m")) return CellKind::Map;
  return tag.ends_with("_n") ? CellKind::NestedMap : CellKind::Other;
}

// All numbers of a cell; an entry that is no pair holds none.
std::vector<std::string> itemsOf(const std::string& text, CellKind kind) {
  // A list "1,2" gives 1 and 2. A map "1001:2,1002:1" gives 1001, 2, 1002 and 1. A nested map
  // "1:2,3;4:5" is cut at ";" first and gives 1, 2, 3, 4 and 5.
  if (kind == CellKind::List) return splitNonEmpty(text, ",");
  std::vector<std::string> items;
  for (const std::string& entry : splitNonEmpty(text, kind == CellKind::Map ? "," : ";")) {
    const auto halves = splitNonEmpty(entry, ":");
    // Only nested maps drop an entry without two halves: "7;1:2" gives 1 and 2, while the map
    // entry "7" still counts as 7.
    if (kind == CellKind::NestedMap && halves.size() != 2) continue;
    for (const std::string& half : halves)
      for (std::string& item : splitNonEmpty(half, ",")) items.push_back(std::move(item));
  }
  return items;
}

void note(std::string& list, const std::string& tag) {
  // The list is one text with a comma after each tag; a tag that the text already contains isn't
  // added again.
  if (!contains(list, tag)) list += tag + ",";
}

// Counts on parseOrZero giving 0 for what an int32_t can't hold. "2147483648" therefore counts as
// out of range, while a real "0" is let off by the first test.
bool isOutOfRange(const std::string& item) { return !item.starts_with("0") && parseOrZero<int32_t>(item) == 0; }

// False: the rest of the row isn't looked at.
bool checkCell(const std::string& tag, const std::string& text, TestData& findings) {
  const CellKind kind = kindOf(tag);
  if (kind == CellKind::Other) return true;
  // Each kind allows only its own separators, so "1:2" in a list column is noted as a string.
  const std::string_view separators = kind == CellKind::List ? "," : kind == CellKind::Map ? ",:" : ",:;";
  const bool hasPoint = contains(text, ".");
  const bool isNumeric = std::ranges::all_of(text, [&](char c) {
    // The point is let through here so that "1.5,2" can be told apart as a float and not end among
    // the strings.
    return (c >= '0' && c <= '9') || c == '-' || c == '.' || separators.find(c) != separators.npos;
  });
  if (!isNumeric || hasPoint) {
    note(isNumeric ? findings.floatList : findings.stringList, tag);
    return true;
  }
  const std::vector<std::string> items = itemsOf(text, kind);
  // "007" is noted as a string, because its zeros would be lost in a number; a plain "0" is fine.
  const auto hasZeroInFront = [](const std::string& item) { return item.starts_with("0") && item != "0"; };
  if (std::ranges::any_of(items, hasZeroInFront)) {
    note(findings.stringList, tag);
    if (kind == CellKind::Map) return false;
  }
  // A column already noted in either list is not tested for range again, so later rows add nothing
  // new for it.
  const bool isNoted = contains(findings.intOutList, tag) || contains(findings.stringList, tag);
  if (!isNoted && std::ranges::any_of(items, isOutOfRange)) note(findings.intOutList, tag);
  return true;
}

void checkRow(const XmlElement& row, TestData& findings) {
  if (row.children.empty()) return;
  // The first cell must be a number. The value isn't kept; a bad one throws, and DecodeXMLData
  // then gives up the whole file, including what earlier rows found.
  parse<int32_t>(row.children[0]->text);
  for (size_t i = 1; i < row.children.size(); i++) {
    const auto& [tag, text] = std::tie(row.children[i]->name, row.children[i]->text);
    // A name needs at least one letter before its two-character ending. Shorter ones are logged
    // and the row goes on.
    if (tag.size() < 3)
      LoggerHelper::Error(fmt("字段配置有误  fileName：{0}   Tag：{1}   Text：{2}", findings.filename, tag, text));
    else if (!checkCell(tag, text, findings))
      return;
  }
}

}  // namespace

void Test::wake() {
  // An empty folder or report path turns test off, and an empty file path turns test2 off.
  path = SystemConfig::GetValueInCfg("TestDataFolder");
  tempPath = SystemConfig::GetValueInCfg("TestDataFile");
  reportPath = SystemConfig::GetValueInCfg("TestDataReport");
}

void Test::update() {
  const eng::Input& keys = eng::input();
  if (keys.keyUp(eng::KeyCode::M)) test();
  if (keys.keyUp(eng::KeyCode::N)) test2();
  if (keys.keyUp(eng::KeyCode::P)) probeNumbers();
}

std::string Test::lineOf(const TestData& data) const {
  const size_t slash = data.filename.find_last_of("/\\");
  // Both kinds of slash are looked for, so "tables/a.xml" becomes "a.xml"; a name without a slash
  // stays whole.
  std::string line = "===========" + data.filename.substr(slash == std::string::npos ? 0 : slash + 1);
  if (!data.floatList.empty()) line += "   float:" + data.floatList;
  if (!data.stringList.empty()) line += "   string:" + data.stringList;
  if (!data.intOutList.empty()) line += "   intOutList:" + data.intOutList;
  return line;
}

void Test::test() {
  SCRIPTED(test);
  if (path.empty() || reportPath.empty()) return;
  InitPathList();
  // test and test2 share resultDic, so each empties it first; otherwise the last run's files would
  // show up in this report.
  resultDic->entries.clear();
  for (const std::string& file : pathList) DecodeXMLData(file);
  std::string report;
  for (const auto& [file, data] : *resultDic) report += lineOf(*data) + "\n";
  // The report is written once, after all files are read. With no findings it is still replaced,
  // by an empty text.
  eng::replaceFile(reportPath, report);
}

void Test::test2() {
  SCRIPTED(test2);
  if (tempPath.empty()) return;
  resultDic->entries.clear();
  DecodeXMLData(tempPath);
  for (const auto& [file, data] : *resultDic) LoggerHelper::Error(lineOf(*data));
}

void Test::InitPathList() {
  SCRIPTED(InitPathList);
  pathList.clear();
  for (const std::string& name : eng::listFiles(path))
    if (name.ends_with(".xml")) pathList.push_back(name);
}

void Test::DecodeXMLData(const std::string& fileName) {
  SCRIPTED(DecodeXMLData, fileName);
  try {
    const auto findings = make<TestData>();
    findings->filename = fileName;
    const Ref<XmlElement> document = StringExternsions::ToXMLSecurityElement(eng::readFileIfAny(fileName).value_or(""));
    for (const auto& row : document->children) checkRow(*row, *findings);
    // Stored only after every row was read, so a file that throws midway leaves no half-finished
    // entry.
    if (!findings->floatList.empty() || !findings->stringList.empty() || !findings->intOutList.empty())
      resultDic->entries.set(fileName, findings);
  } catch (const Error& e) {
    // The error ends here, so one broken file doesn't stop test from reading the rest.
    eng::print("format error : " + fileName + " ex " + e.message());
  }
}

void Test::probeNumbers() {
  const auto log = [](int32_t number, const std::string& text) {
    LoggerHelper::Error(
        fmt("==={0}   num{1}:{2}   outdata{1}:{3}", 2147483647, number, text, parseOrZero<int32_t>(text)));
  };
  // These two lie one step past either end of int32_t and the third far beyond, which shows in the
  // log whether isOutOfRange can rely on the 0.
  log(1, "2147483648");
  log(2, "-2147483649");
  LoggerHelper::Error(fmt("   outdata3:{0}", parseOrZero<int32_t>("201807060000")));
}

void LoadingModelEditor::update() {
  // The field is set back to 0 as it is read, so one change shows the content once and not in
  // every frame.
  if (std::exchange(showNextModel, 0) != 0) LoadingContentManager::Instance()->ShowLoadingContent();
}

// Runs before the first update, which needs the Animator; the node must carry one.
void AnimationFrameEditor::wake() { _animator = node().get<eng::Animator>(); }

void AnimationFrameEditor::update() {
  if (normalizedTime == _normalizedTime) return;
  // The clamped value goes into both fields, so the next frame sees no change. Setting 1.4 stores
  // 1 twice, plays once at the end of the state and then rests until the field is changed.
  normalizedTime = _normalizedTime = clamp01(normalizedTime);
  _animator->play(_animator->state().name, normalizedTime);
}
