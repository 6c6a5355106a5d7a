#pragma once
#include "kernel/formats/Xml.h"
#include "kernel/Separator.h"
#include "kernel/text.h"

// Small helpers for names of files and players, and for texts that come in files.
class StringExternsions : public Object {
 public:
  CLASS(StringExternsions, Object);

  static std::string GetPath(const std::string& fileName);  // of a file below the runtime resource folder
  static std::string LoadFile(const std::string& fileName);
  static Bytes LoadByteFile(const std::string& fileName);
  static void SaveText(const std::string& text, const std::string& fileName);

  static std::string GetDirectoryName(const std::string& fileName);  // before the last "/"; a name without one throws
  static std::string FileName(const std::string& str);
  static std::string TrimSuffix(const std::string& str);  // the bare name: without folder and extension
  static std::string UnityAssetBundleName(const std::string& str);

  // The first occurrence at or after `startAt`, which counts 16-bit units.
  static std::string ReplaceFirst(const std::string& input, const std::string& oldValue, const std::string& newValue,
                                  int32_t startAt = 0);
  // "Hero#12" for others ("showNumber": with the server's number in grey) and for its owner ("trimNumber").
  static std::string OptimizePlayerName(const std::string& name, const std::string& option);
  static std::string PackList(const Ref<AnyList>& list, Separator listSpriter);
  static std::string PackArray(const Ref<AnyList>& array, Separator listSpriter);

  // Both open a file when the text is the path of one: texts from outside go to XmlElement::parse and md5Hex instead.
  static Ref<XmlElement> ToXMLSecurityElement(const std::string& str);  // none from an empty text
  static std::string MD5(const std::string& str);                       // 32 lower-case digits
};

class StringExtensionsUnity : public Object {
 public:
  CLASS(StringExtensionsUnity, Object);
  // "/name" is a built-in text, anything else a file; "" when it is missing.
  static std::string LoadFileExtensionForUnity(const std::string& mStr);
};
