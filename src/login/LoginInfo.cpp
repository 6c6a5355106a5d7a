/*
 * Holds the description of LoginInfo, a type of static texts only.
 */
#include "login/LoginInfo.h"

DESCRIBE(LoginInfo)
