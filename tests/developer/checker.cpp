/*
 * Runs the table checker over one-row XML tables and compares its findings with one string per
 * case. Each row is written to the same file, a new checker reads it, and its three lists come
 * back joined by bars, or "fine" when its resultDic stays empty.
 */
#include "developer/gm/editorTools.h"
#include "engine/system/files.h"
#include "TestEngine.h"

TEST(DataChecker, ReportsCellsThatDontFitTheirColumns) {
  TestEngine e;
  const auto findingsOf = [&](const std::string& row) {
    const std::string file = e / "table.xml";
    eng::replaceFile(file, "<root><row>" + row + "</row></root>");
    ::Test& checker = *eng::create("checker")->add<::Test>();
    checker.DecodeXMLData(file);
    if (checker.resultDic->size() == 0) return std::string("fine");
    const TestData& data = *checker.resultDic->entries[file];
    return data.floatList + "|" + data.stringList + "|" + data.intOutList;
  };
  struct Case {
    const char *row, *findings;
  };
  // Each list names the columns at fault with a comma after each. 2147483648 is one more than an
  // int32_t holds, so a_l lands in the third list. In the last row the id is no number, and then x
  // in a_l goes unreported.
  for (const auto& [row, findings] : {Case{"<id_i>1</id_i><a_l>1,2</a_l><b_m>1:0</b_m><c_n>1:2,3;4:5</c_n>", "fine"},
                                      {"<id_i>1</id_i><a_l>1.5,2</a_l>", "a_l,||"},
                                      {"<id_i>1</id_i><a_l>02</a_l>", "|a_l,|"},
                                      {"<id_i>1</id_i><a_l>sword</a_l>", "|a_l,|"},
                                      {"<id_i>1</id_i><a_l>2147483648</a_l>", "||a_l,"},
                                      {"<id_i>1</id_i><a_m>1:05</a_m><b_l>x</b_l>", "|a_m,|"},
                                      {"<id_i>one</id_i><a_l>x</a_l>", "fine"}})
    EXPECT_EQ(findingsOf(row), findings) << row;
}
