/*
 * Pins down the small helpers of the storage code by exact results: digests and ciphers, file
 * names, download addresses and tables in XML. Most checks are pure calls with fixed input; a few
 * write files into the engine's folder or look for a message on its console. The address test is
 * the exception, as its static configuration changes step by step and later lines depend on the
 * earlier ones.
 */
#include "engine/system/files.h"
#include "kernel/formats/json.h"
#include "kernel/formats/Regex.h"
#include "storage/CryptoUtils.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "storage/xml/XMLParser.h"
#include "TestEngine.h"

namespace {

// The aliases below give each group of tests a suite name of its own with this one fixture, so
// each test starts with a fresh engine.
struct Storage : testing::Test {
  TestEngine engine;
};
using Crypto = Storage;
using Names = Storage;
using Addresses = Storage;
using DataMaps = Storage;

TEST_F(Crypto, DigestsPrefixesAndCiphers) {
  // The head is the length in two bytes, low byte first. The expected strings give their size,
  // since they contain zero bytes.
  EXPECT_EQ(CryptoUtils::FillLengthHead("ABC"), std::string("\3\0ABC", 5));
  // A limit cuts the text, and the head holds the shortened length. A limit beyond the end of the
  // text throws, as does a text of 65536 bytes, one more than two bytes can count.
  EXPECT_EQ(CryptoUtils::FillLengthHead("ABCDE", 2), std::string("\2\0AB", 4));
  EXPECT_EQ(CryptoUtils::FillLengthHead(""), std::string(2, '\0'));
  EXPECT_THROW(CryptoUtils::FillLengthHead("A", 2), IndexError);
  EXPECT_THROW(CryptoUtils::FillLengthHead(std::string(65536, 'a')), Overflow);
  EXPECT_EQ(CryptoUtils::FormatMD5("\x0A\xFF"), "0aff");

  eng::replaceFile(engine / "file", "abc");
  EXPECT_EQ(CryptoUtils::BuildFileMd5(engine / "file"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(CryptoUtils::BuildFileMd5(engine / "none"), "");
  EXPECT_TRUE(eng::consoleHas("生成Md5值[Fail]"));

  const std::string key = CryptoUtils::GetIndexNumber();
  const std::string closed = DESCrypto::Encrypt("0123456789abcdef", key);
  // The cipher works in blocks of eight bytes. Sixteen bytes already fill two, so padding adds a
  // third and makes 24. One byte less is no whole number of blocks and can't be decrypted.
  EXPECT_EQ(closed.size(), 24);
  EXPECT_EQ(DESCrypto::Decrypt(closed, key), "0123456789abcdef");
  EXPECT_THROW(DESCrypto::Decrypt(closed.substr(1), key), FormatError);

  EXPECT_EQ(CryptoUtils::decrypt(CryptoUtils::encrypt(-7)), -7);
  EXPECT_EQ(CryptoUtils::decrypt64(CryptoUtils::encrypt64(1ll << 40)), 1ll << 40);

  // Each byte has the next number of the key added, modulo 256: 250 + 10 gives 4, 1 - 1 gives 0,
  // and 0 + 300 gives 44, which is \54 in octal. The fourth byte starts the key over and gives 4
  // again. Reset returns to the first number, so 4 decodes to 250.
  BitCryto scrambler({10, -1, 300});
  std::string run;
  for (uint8_t byte : {250, 1, 0, 250}) run += char(scrambler.Encode(byte));
  EXPECT_EQ(run, std::string("\4\0\54\4", 4));
  scrambler.Reset();
  EXPECT_EQ(scrambler.Decode(4), 250);
}

TEST_F(Names, AreTakenApart) {
  for (auto path : {"data/pbufs/chinese.pbuf", "chinese.pbuf", "data/pbufs/chinese", "data\\pbufs\\chinese.pbuf"})
    EXPECT_EQ(StringExternsions::TrimSuffix(path), "chinese");
  for (auto path : {"a\\b\\c.txt", "a/b/c.txt", "c.txt"}) EXPECT_EQ(StringExternsions::FileName(path), "c.txt");
  EXPECT_EQ(StringExternsions::GetDirectoryName("a/b/c.txt"), "a/b");
  EXPECT_THROW(StringExternsions::GetDirectoryName("c.txt"), Error);
  // The search starts at index 2, so the dash at index 1 stays and the one at index 3 is replaced.
  EXPECT_EQ(StringExternsions::ReplaceFirst("a-b-c", "-", "+", 2), "a-b+c");
  EXPECT_EQ(StringExternsions::ReplaceFirst("é-b-c", "-", "+"), "é+b-c");
  // Only the part after the first # is shown; a further one is dropped. A name without a number
  // stays as it is in either mode.
  EXPECT_EQ(StringExternsions::OptimizePlayerName("Hero#12#3", "showNumber"), "Hero<color=#6b6b6b>#12</color>");
  EXPECT_EQ(StringExternsions::OptimizePlayerName("Hero#12", "trimNumber"), "Hero");
  EXPECT_EQ(StringExternsions::OptimizePlayerName("Hero", "showNumber"), "Hero");
  EXPECT_EQ(StringExternsions::PackList(new List<int32_t>{1, 2, 3}, ','), "1,2,3");
  EXPECT_EQ(StringExternsions::PackList(new List<int32_t>, ','), "");
}

TEST_F(Names, MayStandForFiles) {
  // SaveText creates the folders on the way. ToXMLSecurityElement accepts a path as well as XML
  // text, passes over the byte order mark, and gives null for an empty string.
  StringExternsions::SaveText("\xEF\xBB\xBF<a><b/></a>", engine / "new/folder/a.xml");
  EXPECT_EQ(StringExternsions::ToXMLSecurityElement(engine / "new/folder/a.xml")->children.size(), 1);
  EXPECT_EQ(StringExternsions::ToXMLSecurityElement("<c/>")->name, "c");
  EXPECT_FALSE(StringExternsions::ToXMLSecurityElement(""));
  EXPECT_EQ(StringExternsions::MD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST_F(Addresses, PassCachesAndMoveToTheBackup) {
  // A reference, so the assignment to main near the end changes the configuration itself.
  auto& main = SystemConfig::cdnName = "http://cdn/";
  SystemConfig::cdnRandomName = "http://cdn/cdnconfig_";
  SystemConfig::cdnBakName = "http://bak/";
  SystemConfig::cdnBakRandomName = "http://bak/cdnconfig_";
  const std::string url = "http://cdn/a/b.xml";

  auto fits = [](const std::string& text, const std::string& pattern) { return Regex(pattern).matches(text); };
  // An address on the main network gets its random part in the path, and a leading blank is
  // dropped. Other addresses get a query instead, joined with & when they already have one.
  EXPECT_TRUE(fits(SystemConfig::GetRandomUrl(" " + url), "^http://cdn/cdnconfig_\\d{2,4}[0-9a-f]{8}/a/b\\.xml$"));
  EXPECT_TRUE(fits(SystemConfig::GetRandomUrl("http://x/a"), "^http://x/a\\?type=\\d+&ver=\\d+&sign=[0-9a-f]{8}$"));
  EXPECT_TRUE(fits(SystemConfig::GetRandomUrl("http://x/a?b=1"), "^http://x/a\\?b=1&type=\\d+&ver=\\d+&sign=.{8}$"));

  // The backup addresses are set by now, but they have no effect until openCDNBak is on.
  EXPECT_EQ(SystemConfig::GetBakUrl(url), url);
  EXPECT_EQ(SystemConfig::IsSwichCDNBak(url, false), url);
  SystemConfig::openCDNBak = true;
  EXPECT_EQ(SystemConfig::GetBakUrl(url), "http://bak/a/b.xml");
  EXPECT_TRUE(SystemConfig::IsCDNBakUrl("http://bak/a/b.xml"));
  EXPECT_EQ(SystemConfig::GetMainUrl("http://bak/a/b.xml"), url);
  // IsSwichCDNBak remembers its calls: the same arguments give the main address, then the backup,
  // then the main one again. An extra call in between would shift the results.
  EXPECT_EQ(SystemConfig::IsSwichCDNBak(url, false), url);
  EXPECT_EQ(SystemConfig::IsSwichCDNBak(url, false), "http://bak/a/b.xml");
  EXPECT_EQ(SystemConfig::IsSwichCDNBak(url, false), url);

  main = "http";  // the region has no network of its own
  // "http" is also how this address begins, yet it must not count as the main network: nothing is
  // replaced, and the random part goes into the query.
  EXPECT_EQ(SystemConfig::GetBakUrl(url), url);
  EXPECT_TRUE(SystemConfig::GetRandomUrl(url).starts_with(url + "?type="));
}

TEST_F(DataMaps, KeepTheFirstOfEqualKeys) {
  auto rows =
      XMLParser::LoadIntMap(XMLParser::LoadXML("<r><a/><row><id_i>7</id_i><name_s> x </name_s><name>y</name><_i/></row>"
                                               "<row><id_i>7</id_i></row><row><no>8</no></row></r>"),
                            "test");
  // Keys lose their type suffix, so name_s and name are the same one; the first stays, with its
  // blanks trimmed. A key that is nothing but a suffix is kept whole. The second row with id 7 is
  // dropped, and so is the empty element. A first element with another name still gives the id 8,
  // but is reported.
  EXPECT_EQ(toJson(*rows), R"({"7":{"name":"x","_i":""},"8":{}})");
  EXPECT_TRUE(eng::consoleHas("First element 'no' not name as 'id_i', in test."));
  EXPECT_FALSE(XMLParser::LoadXML("<r>"));
}

}  // namespace
