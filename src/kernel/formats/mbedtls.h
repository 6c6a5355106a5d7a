#pragma once
// From version 3 on the keys of the DES rounds are private, unless this stands before the first of its headers.
#define MBEDTLS_ALLOW_PRIVATE_ACCESS
#include <mbedtls/des.h>
#include <mbedtls/md5.h>
