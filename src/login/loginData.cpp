/*
 * Holds the DESCRIBE line for the types of loginData.h.
 */
#include "login/loginData.h"

DESCRIBE(AvatarInfo, WindowsPlatformLoginData, WindowsWebPlatformLoginData, PlatformUserData, LoginData)
