#pragma once
#include "server/Datum.h"

namespace practice {

// The bytes of a protocol message, from a table of its fields by name. The class only tells numbers and kinds: the
// encoder is the server's own. A number as key is a field that the class doesn't declare. What doesn't fit throws.
std::string encodeMessage(const std::string& className, const Datum& fields);

// The fields of a message by name, as the client would read them. What the bytes lack is 0, nothing or an empty table.
Datum decodeMessage(const std::string& className, const std::string& bytes);

Datum fieldNames(const std::string& className);  // a table with each as a key

}  // namespace practice
