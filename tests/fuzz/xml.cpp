/*
 * Writes whatever parses back as XML, which must parse again, outside the try, and give the same
 * text.
 */
#include "kernel/formats/Xml.h"

#include "kernel/Error.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  Ref<XmlElement> root;
  try {
    root = XmlElement::parse({data, size});
  } catch (const Error&) {
    return 0;
  }
  std::string written = root->toXml();
  if (XmlElement::parse(written)->toXml() != written) abort();
  return 0;
}
