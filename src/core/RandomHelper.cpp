/*
 * Describes two classes named RandomHelper, one in each namespace, and opens their static methods
 * to scripts. The two lists differ in how they name the forms that take limits, so a script has to
 * use the names of the class it addresses.
 */
#include "core/RandomHelper.h"

#include "kernel/Method.h"

DESCRIBE(Tessik::Util::RandomHelper, GameLoader::Utils::RandomHelper)

// Scripts tell the forms apart by the number of their arguments.

namespace Tessik::Util {
// Here the forms with limits share a name: GetRandomInt takes one or two integers, GetRandomFloat
// takes none, one or two floats.
OPEN_STATIC(RandomHelper, GenerateNewRandomGenerator, &RandomHelper::GenerateNewRandomGenerator);
OPEN_STATIC(RandomHelper, GetRandomByte, &RandomHelper::GetRandomByte);
OPEN_STATIC(RandomHelper, GetRandomBoolean, &RandomHelper::GetRandomBoolean);
OPEN_STATIC(RandomHelper, GetRandomNormalVector3, &RandomHelper::GetRandomNormalVector3);
OPEN_STATIC(RandomHelper, GetRandomVector3InRangeCircle, &RandomHelper::GetRandomVector3InRangeCircle);
// The cast picks one overload, as the address of an overloaded name is ambiguous by itself. A
// further overload needs an argument count that its name does not have yet.
OPEN_STATIC(RandomHelper, GetRandomInt, static_cast<int32_t (*)(int32_t)>(&RandomHelper::GetRandomInt));
OPEN_STATIC(RandomHelper, GetRandomInt, static_cast<int32_t (*)(int32_t, int32_t)>(&RandomHelper::GetRandomInt));
OPEN_STATIC(RandomHelper, GetRandomFloat, static_cast<float (*)()>(&RandomHelper::GetRandomFloat));
OPEN_STATIC(RandomHelper, GetRandomFloat, static_cast<float (*)(float)>(&RandomHelper::GetRandomFloat));
OPEN_STATIC(RandomHelper, GetRandomFloat, static_cast<float (*)(float, float)>(&RandomHelper::GetRandomFloat));
}  // namespace Tessik::Util

namespace GameLoader::Utils {
// Here GetRandomFloat is opened without arguments only; the forms with limits say so in their
// names.
OPEN_STATIC(RandomHelper, GenerateNewRandomGenerator, &RandomHelper::GenerateNewRandomGenerator);
OPEN_STATIC(RandomHelper, GetRandomByte, &RandomHelper::GetRandomByte);
OPEN_STATIC(RandomHelper, GetRandomBoolean, &RandomHelper::GetRandomBoolean);
OPEN_STATIC(RandomHelper, GetRandomNormalVector3, &RandomHelper::GetRandomNormalVector3);
OPEN_STATIC(RandomHelper, GetRandomVector3InRangeCircle, &RandomHelper::GetRandomVector3InRangeCircle);
OPEN_STATIC(RandomHelper, GetRandomFloat, static_cast<float (*)()>(&RandomHelper::GetRandomFloat));
// The cast spells out the signature, so a changed parameter type stops the build instead of
// silently changing what scripts call.
OPEN_STATIC(RandomHelper, GetRandomIntWithMax, static_cast<int32_t (*)(int32_t)>(&RandomHelper::GetRandomIntWithMax));
OPEN_STATIC(RandomHelper, GetRandomIntWithMinAndMax,
            static_cast<int32_t (*)(int32_t, int32_t)>(&RandomHelper::GetRandomIntWithMinAndMax));
OPEN_STATIC(RandomHelper, GetRandomFloatWithMax, static_cast<float (*)(float)>(&RandomHelper::GetRandomFloatWithMax));
OPEN_STATIC(RandomHelper, GetRandomFloatWithMinAndMax,
            static_cast<float (*)(float, float)>(&RandomHelper::GetRandomFloatWithMinAndMax));
}  // namespace GameLoader::Utils
