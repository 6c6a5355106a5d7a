#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/assets/Asset.h"

namespace eng {

// What the engine makes in place of content that isn't there.
enum class StandIn : uint8_t { None, Nothing, Text, Panel, Sprites, Picture, Font, Sound, Material, Shader, Scene };

StandIn standInFor(std::string_view bundleName);
// The compiled-in text behind a built-in asset ("Dialog/ConfirmBox") or a bundle; none when there is none.
std::optional<std::string> builtInText(std::string_view name);
std::string standInText(StandIn kind, const std::string& bundleName);
// An asset of that kind and name; none for templates and texts, which only bundles have.
Ref<Asset> makeStandIn(const Type& kind, const std::string& name);

}  // namespace eng
