/*
 * Splits the input into a text, patterns and a word file, writes the last two into the folder of
 * the filter data, and filters the text in two modes. The files must be in place before
 * FilterWordsData is made and used.
 */
#include "features/chat/filter/FilterWordsData.h"
#include "kernel/text.h"
#include "kernel/wire/wire.h"
#include "protocol/filterwords.h"
#include "quietEngine.h"
#include "seeds.h"

static std::string wordFile() {
  const auto file = make<filterwords>();
  file->keys = {"da", "d"};
  file->values = {make<filterwords_values>(), make<filterwords_values>()};
  file->values[0]->value = {"damn", "dast"};
  file->values[1]->value = {"dx"};
  return writeRecord(*file);
}
SEEDS("damn it\nda+n\n" + wordFile(), "ddx aaaaaaaa\n(a|aa)+b\n" + wordFile())

// A text, which is the first line, is checked with the patterns behind it and the words in the last one.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  const std::string_view input(data, size);
  const size_t end = std::min(input.find('\n'), size);
  const std::string folder = SystemConfig::RuntimeResourcePath + FilterWordsData::DATA_FILTER_WORDS;
  // Without a line feed, rfind gives npos, and npos + 1 wraps to 0, so the whole input is the word
  // file.
  eng::replaceFile(folder + "stopword_sub.bytes", input.substr(std::min(input.rfind('\n') + 1, size)));
  // The patterns begin with the line feed that ends the text and run to the end of the input, last
  // line included.
  eng::replaceFile(folder + "stopword_re.txt", input.substr(end));
  try {
    const auto filter = make<FilterWordsData>();
    const std::string text = validText(input.substr(0, end));
    for (const int32_t mode : {FilterWordsType::ReplacedWithStar, FilterWordsType::ChangedWithRedColor})
      filter->FilterContentWithFilter(text, mode, FilterWordsRangeType::ShieldWords | FilterWordsRangeType::RegexWords);
  } catch (const Error&) {}
  return 0;
}
