/*
 * Checks the small XML reader by turning a parsed tree into one line of text and comparing it with
 * a literal. Attributes, text and lists of child tags share the entries of a node, so shown walks
 * them by recursion. The later tests start from a parsed document too, then look up paths in it or
 * write it back as XML.
 */
#include "storage/xml/XMLNode.h"
#include "TestEngine.h"

namespace {

// The whole tree in one line: entries in order, lists as [..].
std::string shown(const Value& value) {
  if (auto node = cast<XMLNode>(value.object())) {
    std::string all;
    for (auto& [key, entry] : node->entries) all += (all.empty() ? "" : " ") + key + "=" + shown(entry);
    return "{" + all + "}";
  }
  if (auto list = cast<XMLNodeList>(value.object())) {
    std::string all;
    for (auto& node : *list) all += shown(node);
    return "[" + all + "]";
  }
  // A bare true marks an attribute without a value; text is quoted, so the text 'true' would look
  // different.
  return value.is<bool>() ? "true" : "'" + toText(value) + "'";
}

TEST(SmallXmlReader, ReadsWhatTheClientsFilesHold) {
  // Even a single child tag sits in a list, and the root has a _text of its own. Entities stay as
  // written, comments go, and CDATA joins the text around it. Input that breaks off is no error:
  // "<a>cut" gives the tag without its text, "<a" gives no tag.
  const std::pair<const char*, const char*> cases[] = {
      {"", "{_text=''}"},
      {"<?xml version=\"1.0\"?><a x=\"1\" y=\"2\" />", "{_text='' a=[{_text='' _name='a' @x='1' @y='2'}]}"},
      {"<a flag />", "{_text='' a=[{_text='' _name='a' @flag=true}]}"},
      {"<a flag></a>", "{_text='' a=[{_text='' _name='a' @flag=''}]}"},
      {"<a b = c='2' d=3></a>", "{_text='' a=[{_text='' _name='a' @b='' @c='' @d=''}]}"},
      {"<a x=\"<>/ y\">", "{_text='' a=[{_text='' _name='a' @x='<>/ y'}]}"},
      {"<a><b/><b>2</b></a>", "{_text='' a=[{_text='' _name='a' b=[{_text='' _name='b'}{_text='2' _name='b'}]}]}"},
      {"<a>1 &amp; <!-- <b> --><![CDATA[x<y]]> 3 < 4</a>", "{_text='' a=[{_text='1 &amp; x<y 3 < 4' _name='a'}]}"},
      {"<!DOCTYPE a><a></a>--><b></c>", "{_text='' b=[{_text='' _name='b'}]}"},
      {"<a>cut", "{_text='' a=[{_text='' _name='a'}]}"},
      {"<a", "{_text=''}"},
  };
  for (auto& [xml, tree] : cases) EXPECT_EQ(shown(XMLLoader::Parse(xml)), tree) << xml;
  std::string deep;
  for (int i = 0; i < 100000; i++) deep += "<a>";
  // A closing tag needs an open one, and a tag may not take the key that holds the text. Nesting
  // 100000 deep must end in the same FormatError, not in an exhausted stack.
  for (const std::string& bad : {std::string("</a>"), std::string("<a></a></a>"), std::string("<a><_text></a>"), deep})
    EXPECT_THROW(XMLLoader::Parse(bad), FormatError);
}

TEST(SmallXmlReader, AnswersPaths) {
  auto document = XMLLoader::Parse("<config><mode releaseMode=\"1\">x</mode><cfg></cfg></config>");
  EXPECT_EQ(document->GetValue("config>0>mode>0>@releaseMode"), "1");
  EXPECT_EQ(document->GetNode("config>0>mode>0")->GetValue("_text"), "x");
  EXPECT_EQ(document->GetNodeList("config>0>mode")->size(), 1);
  // Tag names and indices take turns in a path. One that stops at a tag name leads to a list, so
  // GetNode gives null.
  EXPECT_FALSE(document->GetNode("config>0>mode"));
  EXPECT_FALSE(document->GetNode("config>0>link>0"));
  EXPECT_FALSE(document->GetValue("config>0>link>0>@url"));
  // A missing tag gives null, but an index past the end of an existing list throws.
  EXPECT_THROW(document->GetNode("config>0>mode>3"), IndexError);
  EXPECT_THROW(document->GetNode("config>0>mode>first"), FormatError);
  EXPECT_THROW(make<XMLNodeList>()->Pop(), IndexError);
}

TEST(SmallXmlReader, WritesTagsAndLeaves) {
  auto version = XMLLoader::Parse("<config> <v>1.2</v><v>3</v> </config>");
  EXPECT_EQ(version->GetXml(), "<config><v>1.2</v><v>3</v></config>");
  EXPECT_TRUE(version->GetNode("config>0>v>0")->IsLeafNode());
  EXPECT_THROW(XMLLoader::Parse("<a x=\"1\"><b></b></a>")->GetXml(), Error);
}

}  // namespace
