#pragma once
#include "core/Singleton.h"
#include "engine/Routine.h"
#include "features/chat/filter/WordIndex.h"
#include "kernel/formats/Regex.h"
#include "kernel/List.h"

// What becomes of a forbidden word. With any other mode it is only noticed.
CONSTANTS(FilterWordsType, ReplacedWithStar = 0, ChangedWithRedColor = 1);
// What counts as forbidden: flags. Chat has its words checked, names all three.
CONSTANTS(FilterWordsRangeType, ShieldWords = 2, RegexWords = 4, SpecialWords = 8);

class RemoteRegexInfo : public Object {
  CLASS(RemoteRegexInfo, Object);
  FIELD(0, std::string, reg);
};

// The client's own filter of forbidden words. A chat text goes through FilterContent. A name is checked in two steps,
// the first of which forgets what was found before:
//   text = filter->RenameFilterContentWithSpecialWords(name, FilterWordsType::ChangedWithRedColor, 14);
//   text = filter->FilterContentWithFilter(text, FilterWordsType::ChangedWithRedColor, 14);
//   if (filter->IsExsitFilterWord) ...   `text` shows why
class FilterWordsData : public Object, public Singleton<FilterWordsData> {
  CLASS(FilterWordsData, Object);
  TEXT_CONSTANT(DATA_FILTER_WORDS, "data/filter_words/");
  TEXT_CONSTANT(FILTER_STAR, "*");
  TEXT_CONSTANT(FILTER_WITH_COLOR_START_TAG, "<color=#f22424>");
  TEXT_CONSTANT(FILTER_WITH_COLOR_END_TAG, "</color>");
  TEXT_CONSTANT(REMOTE_REGEX_FILE_NAME, "auto_reg_c.json");
  CONSTANT(int32_t, CREATE_REMOTE_REGEX_MAX_COUNT, 5);  // a frame
  FIELD(0, bool, IsExsitFilterWord);                    // the last check has found something
  void made() override;

  std::string FilterContent(const std::string& text);
  std::string RenameFilterContentWithSpecialWords(const std::string& text, int32_t mode, int32_t range);
  std::string NoRenameFilterContentWithSpecialWords(const std::string& text, int32_t mode, int32_t range);
  // Leaves the text as it is while the online check is at work.
  std::string FilterContentWithFilter(const std::string& text, int32_t mode, int32_t range);

  // The single characters that are forbidden in names, and in longer texts of the player's.
  std::string RenameForbidSpecialCharacter() const;
  std::string NoRenameForbidSpecialCharacter() const;
  std::string StopSpecialCharacter(const std::string& text, int32_t mode, const std::string& characters);

  // For scripts: a list of patterns from the web, which one region has.
  void InitRemoteRegexFromUrlCache();  // once; they are ready a few frames later
  bool DoFilterWithRemoteRegex(const std::string& text) const;

 private:
  void loadWords();
  void loadPatterns();
  void downloadRemotePatterns();
  eng::Routine compileRemotePatterns(Ref<List<Ref<RemoteRegexInfo>>> patterns);
  std::string filterWords(std::string text, int32_t mode);
  std::string filterPatterns(std::string text, int32_t mode);

  WordIndex words_;
  std::vector<Regex> patterns_, remotePatterns_;
  std::string remotePatternsFile_;  // empty without a download
  bool hasReadRemotePatterns_ = false;
};
