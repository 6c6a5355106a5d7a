/*
 * Finds forbidden words, patterns and characters in a text and, depending on the mode, stars them,
 * wraps them in colour tags or just notes them. made loads the word list and the local patterns,
 * and for "cn" starts the download of further patterns, which InitRemoteRegexFromUrlCache reads
 * and compiles later. The checks share the flag IsExsitFilterWord: they set it on a find, and only
 * the entry points FilterContent, RenameFilterContentWithSpecialWords and
 * NoRenameFilterContentWithSpecialWords clear it. Remote patterns take no part in this;
 * DoFilterWithRemoteRegex merely answers whether one fits.
 */
#include "features/chat/filter/FilterWordsData.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "features/chat/filter/BadWordFilter.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/wire/wire.h"
#include "protocol/filterwords.h"
#include "storage/packed/dataFiles.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"
#include "tables/basic/languageHelpers.h"
#include "update/DownloadMgr.h"

DESCRIBE(RemoteRegexInfo, FilterWordsData)

namespace {

// While a text is marked, each tag is a single character, so that no word and no pattern finds anything in it.
constexpr std::string_view kMarkStart = "\uE000", kMarkEnd = "\uE001";

std::string tagsToMarks(const std::string& text) {
  return replace(replace(text, FilterWordsData::FILTER_WITH_COLOR_START_TAG, kMarkStart),
                 FilterWordsData::FILTER_WITH_COLOR_END_TAG, kMarkEnd);
}
// Undoes tagsToMarks, so tags that the text brought along come out as they went in.
std::string marksToTags(const std::string& text) {
  return replace(replace(text, kMarkStart, FilterWordsData::FILTER_WITH_COLOR_START_TAG), kMarkEnd,
                 FilterWordsData::FILTER_WITH_COLOR_END_TAG);
}

// Each place where the word stands, letter case ignored.
std::string treatWord(const std::string& text, std::u16string_view foldedWord, int32_t mode) {
  // Places found in the folded text are used to cut the original, so fold has to keep the number
  // of units. The word must not be empty, or next would never move on. When starring, a whole word
  // becomes one star: "aBcab" with the word "ab" turns into "*c*".
  const std::u16string units = toU16(text), folded = WordIndex::fold(text);
  std::u16string result;
  size_t next = 0;
  for (size_t at; (at = folded.find(foldedWord, next)) != folded.npos; next = at + foldedWord.size()) {
    result.append(units, next, at - next);
    if (mode == FilterWordsType::ReplacedWithStar)
      result += u'*';
    else
      result += toU16(kMarkStart) + units.substr(at, foldedWord.size()) + toU16(kMarkEnd);
  }
  return fromU16(result.append(units, next));
}

// In any other mode the checks set IsExsitFilterWord and leave the text alone.
bool changesText(int32_t mode) {
  return mode == FilterWordsType::ReplacedWithStar || mode == FilterWordsType::ChangedWithRedColor;
}

// The languages of a package have lists of their own.
Bytes loadList(const std::string& name) {
  // English packages use the common list. For another language its code becomes a folder, as in
  // "fr/" before the name.
  const bool hasOwn = SystemConfig::isMultiLanguagePackage && SystemConfig::LocalLanguage != "en";
  const std::string file =
      FilterWordsData::DATA_FILTER_WORDS + (hasOwn ? SystemConfig::LocalLanguage + "/" : std::string()) + name;
  if (dataFiles() == DataFiles::None) return {};
  if (dataFiles() == DataFiles::Plain) {
    const std::string path = StringExternsions::GetPath(file);
    LoggerHelper::Info(fmt("[开发模式下][LoadFilterWordsData] 加载文件:{0},{1}", path, name));
    return StringExternsions::LoadByteFile(path);
  }
  const bool exists = FileAccessManager::IsFileExist(file);
  LoggerHelper::Info(
      fmt("[{0}][LoadFilterWordsData] 文件:{1},{2}", packedMode(), file, exists ? "存在" : "找不到"));
  // A missing file gives empty bytes, just as having no data files does; it is up to the caller to
  // cope with them.
  return exists ? FileAccessManager::LoadBytes(file) : Bytes();
}

// A pattern may need more work than any text is worth: it counts as one that doesn't fit.
std::vector<RegexMatch> matchesOf(const Regex& pattern, const std::string& text) {
  try {
    return pattern.all(text);
  } catch (const Error& e) {
    LoggerHelper::Warning("a forbidden pattern was given up: " + e.message());
    return {};
  }
}

// A pattern that doesn't compile is logged and left out, so that one bad line doesn't cost the
// others.
void addIfValid(std::vector<Regex>& patterns, const std::string& pattern) {
  Regex regex(pattern);
  if (regex)
    patterns.push_back(std::move(regex));
  else
    LoggerHelper::Warning("a forbidden pattern is none: " + regex.error());
}

}  // namespace

// ---- Loading

void FilterWordsData::made() {
  loadWords();
  loadPatterns();
  // In other languages remotePatternsFile_ stays empty, which makes InitRemoteRegexFromUrlCache do
  // nothing.
  if (SystemConfig::Language == "cn") downloadRemotePatterns();
}

void FilterWordsData::loadWords() {
  const Bytes bytes = loadList("stopword_sub.bytes");
  // words_ then stays as it was constructed, and loading goes on with the patterns.
  if (bytes.view().empty()) return LoggerHelper::Error("InitFilterDict strContent is empty!!!!!", false);
  words_ = WordIndex(*readRecord<filterwords>(bytes.view()));
}

// What follows the last line break is no rule.
void FilterWordsData::loadPatterns() {
  std::vector<std::string> lines = split(textOfFile(loadList("stopword_re.txt").view()), "\n");
  // Of "a\nb\nc" the rules a and b are kept and c is dropped; a list that ends with a line break
  // loses just the empty rest.
  lines.pop_back();
  for (const std::string& line : lines)
    if (const std::string rule = trim(line); !rule.empty()) addIfValid(patterns_, replace(rule, "+", "*?"));
}

void FilterWordsData::downloadRemotePatterns() {
  const std::string url = SystemConfig::GetValueInCfg("remoteChatRegexUrl");
  if (url.empty()) return LoggerHelper::Info("DownloadRemoteRegexFile url may be not config into web config");
  remotePatternsFile_ = eng::writableDir() + "/Config/filterCache/" + REMOTE_REGEX_FILE_NAME;
  // The worker gets copies of both strings, so it doesn't touch this object from another thread.
  // Nobody waits for it here: the file is simply read later.
  eng::work([url, file = remotePatternsFile_] { DownloadMgr::SyncDownloadFile(url, file); });
}

void FilterWordsData::InitRemoteRegexFromUrlCache() {
  SCRIPTED(InitRemoteRegexFromUrlCache);
  // The order matters: without a file name the flag stays unset. Once there is a name, the file is
  // read a single time, and a later call returns here even if nothing was found in it.
  if (remotePatternsFile_.empty() || std::exchange(hasReadRemotePatterns_, true)) return;
  const std::string json = eng::readFileIfAny(remotePatternsFile_).value_or("");
  if (!json.empty()) FrameDriver::host().run(compileRemotePatterns(fromJson<List<Ref<RemoteRegexInfo>>>(json)));
}

// The list is taken by value, as a reference to the caller's would dangle after the first wait.
eng::Routine FilterWordsData::compileRemotePatterns(Ref<List<Ref<RemoteRegexInfo>>> patterns) {
  for (size_t i = 0; i < patterns->size(); i++) {
    // Spreads the compiling over frames. If the limit were 10, 25 entries would wait before
    // entries 10 and 20 and so take three frames. Until the last one is done,
    // DoFilterWithRemoteRegex works with the patterns compiled so far. Empty entries are skipped
    // but count towards the limit.
    if (i > 0 && i % CREATE_REMOTE_REGEX_MAX_COUNT == 0) co_await eng::nextFrame();
    if (const auto& pattern = patterns->items[i]; pattern && !pattern->reg.empty())
      addIfValid(remotePatterns_, pattern->reg);
  }
}

// ---- Checking

std::string FilterWordsData::FilterContent(const std::string& text) {
  SCRIPTED(FilterContent, text);
  // Cleared here because the checks below only ever set it; afterwards it tells the caller about
  // this text alone.
  IsExsitFilterWord = false;
  return FilterContentWithFilter(text, FilterWordsType::ReplacedWithStar, FilterWordsRangeType::ShieldWords);
}

std::string FilterWordsData::RenameFilterContentWithSpecialWords(const std::string& text, int32_t mode, int32_t range) {
  SCRIPTED(RenameFilterContentWithSpecialWords, text, mode, range);
  IsExsitFilterWord = false;
  // The range is a set of bits: without SpecialWords the text comes back unchanged and the flag
  // stays cleared.
  return range & FilterWordsRangeType::SpecialWords ? StopSpecialCharacter(text, mode, RenameForbidSpecialCharacter())
                                                    : text;
}

std::string FilterWordsData::NoRenameFilterContentWithSpecialWords(const std::string& text, int32_t mode,
                                                                   int32_t range) {
  SCRIPTED(NoRenameFilterContentWithSpecialWords, text, mode, range);
  IsExsitFilterWord = false;
  return range & FilterWordsRangeType::SpecialWords ? StopSpecialCharacter(text, mode, NoRenameForbidSpecialCharacter())
                                                    : text;
}

// Doesn't clear IsExsitFilterWord, so a caller who comes here directly must do so first, or a find
// in an earlier text still shows. Words go before patterns, which therefore see the text with the
// words already starred or marked.
std::string FilterWordsData::FilterContentWithFilter(const std::string& text, int32_t mode, int32_t range) {
  SCRIPTED(FilterContentWithFilter, text, mode, range);
  // The web service has taken over; the flag is left as it is.
  if (BadWordFilter::IsActive()) return text;
  std::string checked = tagsToMarks(text);
  if (range & FilterWordsRangeType::ShieldWords) checked = filterWords(std::move(checked), mode);
  if (range & FilterWordsRangeType::RegexWords) checked = filterPatterns(std::move(checked), mode);
  return marksToTags(checked);
}

// Longer words first, so that a short one inside a long one doesn't break it.
std::string FilterWordsData::filterWords(std::string text, int32_t mode) {
  // The words are looked up once, in the text as it came, while each replacement works on the
  // current one. With "badword" and "bad" listed, "badword" becomes "*" and "bad" then finds
  // nothing; the other way round "*word" would be left.
  for (const std::u16string& word : words_.wordsIn(WordIndex::fold(text))) {
    IsExsitFilterWord = true;
    if (changesText(mode)) text = treatWord(text, word, mode);
  }
  return text;
}

std::string FilterWordsData::filterPatterns(std::string text, int32_t mode) {
  for (const Regex& pattern : patterns_) {
    std::vector<std::string> treated;
    for (const RegexMatch& match : matchesOf(pattern, text)) {
      // treatWord and replace deal with every occurrence at once, so a repeated match must be
      // skipped: for "ab x ab" the second "ab" would be wrapped again inside its marks. Empty
      // matches, which a pattern like "a*?" gives, hold nothing to replace.
      if (match.text.empty() || std::ranges::find(treated, match.text) != treated.end()) continue;
      treated.push_back(match.text);
      IsExsitFilterWord = true;
      // Starring replaces the exact match, while marking goes through treatWord and ignores letter
      // case.
      if (mode == FilterWordsType::ReplacedWithStar)
        text = replace(text, match.text, FILTER_STAR);
      else if (changesText(mode))
        text = treatWord(text, WordIndex::fold(match.text), mode);
    }
  }
  return text;
}

std::string FilterWordsData::StopSpecialCharacter(const std::string& text, int32_t mode,
                                                  const std::string& characters) {
  SCRIPTED(StopSpecialCharacter, text, mode, characters);
  const bool isStarring = mode == FilterWordsType::ReplacedWithStar;
  std::string result;
  for (size_t at = 0; at < text.size();) {
    const size_t start = at;
    // Moves at past one whole character, so one of several bytes is never cut in two.
    nextChar(text, at);
    const std::string character = text.substr(start, at - start);
    // The characters are a plain set in one string. When starring, the star itself is let through,
    // so that stars put in by an earlier filter don't count as a find.
    const bool isForbidden = contains(characters, character) && !(isStarring && character == FILTER_STAR);
    IsExsitFilterWord = IsExsitFilterWord || isForbidden;
    if (!isForbidden || !changesText(mode))
      result += character;
    else if (isStarring)
      result += FILTER_STAR;
    else
      result.append(FILTER_WITH_COLOR_START_TAG).append(character).append(FILTER_WITH_COLOR_END_TAG);
  }
  return result;
}

// Characters forbidden by the name column of the row for the current language;
// NoRenameForbidSpecialCharacter reads the other column of the same row.
std::string FilterWordsData::RenameForbidSpecialCharacter() const {
  SCRIPTED(RenameForbidSpecialCharacter);
  const auto row = GameData::special_character_helper::GetConfig(SystemConfig::Language);
  return row ? row->name_special_character() : "";
}

std::string FilterWordsData::NoRenameForbidSpecialCharacter() const {
  SCRIPTED(NoRenameForbidSpecialCharacter);
  const auto row = GameData::special_character_helper::GetConfig(SystemConfig::Language);
  return row ? row->no_name_special_character() : "";
}

bool FilterWordsData::DoFilterWithRemoteRegex(const std::string& text) const {
  SCRIPTED(DoFilterWithRemoteRegex, text);
  // Stops at the first pattern that fits and neither changes the text nor sets IsExsitFilterWord.
  // An empty match counts here, unlike in filterPatterns, and a pattern that was given up counts
  // as not fitting.
  return std::ranges::any_of(remotePatterns_, [&](const Regex& pattern) { return !matchesOf(pattern, text).empty(); });
}
