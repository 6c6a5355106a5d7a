/*
 * Throws the map's two key errors, with the key's text in the message.
 */
#include "kernel/OrderedMap.h"

void throwMissingKey(const Value& key) { throw MissingKey("there is no key " + toText(key)); }
void throwDuplicateKey(const Value& key) { throw DuplicateKey("the key " + toText(key) + " is there already"); }
