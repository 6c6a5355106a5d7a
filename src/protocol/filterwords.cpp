/*
 * Passes the word filter's value list and index to DESCRIBE.
 */
#include "protocol/filterwords.h"

DESCRIBE(filterwords_values, filterwords)
