#include "core/RandomHelper.h"

#include "kernel/Method.h"

DESCRIBE(Tessik::Util::RandomHelper, GameLoader::Utils::RandomHelper)

// Scripts tell the forms apart by the number of their arguments.
#define OPEN(Class, name, Result, ...) OPEN_STATIC(Class, name, static_cast<Result (*)(__VA_ARGS__)>(&Class::name))
#define OPEN_ALL(Class)                                                               \
  OPEN_STATIC(Class, GenerateNewRandomGenerator, &Class::GenerateNewRandomGenerator); \
  OPEN_STATIC(Class, GetRandomByte, &Class::GetRandomByte);                           \
  OPEN_STATIC(Class, GetRandomBoolean, &Class::GetRandomBoolean);                     \
  OPEN_STATIC(Class, GetRandomNormalVector3, &Class::GetRandomNormalVector3);         \
  OPEN_STATIC(Class, GetRandomVector3InRangeCircle, &Class::GetRandomVector3InRangeCircle)

namespace Tessik::Util {
OPEN_ALL(RandomHelper);
OPEN(RandomHelper, GetRandomInt, int32_t, int32_t);
OPEN(RandomHelper, GetRandomInt, int32_t, int32_t, int32_t);
OPEN(RandomHelper, GetRandomFloat, float);
OPEN(RandomHelper, GetRandomFloat, float, float);
OPEN(RandomHelper, GetRandomFloat, float, float, float);
}  // namespace Tessik::Util

namespace GameLoader::Utils {
OPEN_ALL(RandomHelper);
OPEN(RandomHelper, GetRandomFloat, float);
OPEN(RandomHelper, GetRandomIntWithMax, int32_t, int32_t);
OPEN(RandomHelper, GetRandomIntWithMinAndMax, int32_t, int32_t, int32_t);
OPEN(RandomHelper, GetRandomFloatWithMax, float, float);
OPEN(RandomHelper, GetRandomFloatWithMinAndMax, float, float, float);
}  // namespace GameLoader::Utils
