#include "engine/draw/Shaders.h"

namespace Orbwell {

// The shaders that the game's materials name beside those of the engine.
static const bool isAdded = Engine::AddShaders({
    {.name = "Orbwell/StreetRoad", .code = "vec4 Shade() { return Texel(uv) * tint; }"},

    // Light that adds up, and covers nothing.
    {.name = "UI/Additive", .code = "vec4 Shade() { return vec4((Texel(uv) * tint).rgb, 0.0); }"},

    // Movies bring their own alpha.
    {.name = "Custom/SkillMovie", .code = "vec4 Shade() { return Texel(uv) * tint; }"},
    {.name = "Custom/AndroidGachaMovie", .code = "vec4 Shade() { return Texel(uv) * tint; }"},

    // The jelly between the pad and the finger: the farther it is pulled from its centre, the thinner it looks. _Max is
    // the square of its length.
    {.name = "Custom/Slime",
     .code = R"(
vec4 Shade() {
    vec2 way = place.xy - _Center.xy;
    return Texel(uv) * tint * (1.0 - 0.5 * clamp(dot(way, way) / max(_Max.x, 0.01), 0.0, 1.0));
})",
     .values = {{"_Center"}, {"_Max", Engine::Color(0.1f)}},
     .usual = Engine::Shader::Usual::Model},

    // An attraction of the map: paler while it sleeps, and white in the flash of its opening.
    {.name = "Custom/MapAttraction",
     .code = R"(
vec4 Shade() {
    vec4 color = Texel(uv);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), _Grey.x);
    return vec4(min(color.rgb + _Flash.x * color.a, color.a), color.a) * tint;
})",
     .values = {{"_Grey"}, {"_Flash"}},
     .usual = Engine::Shader::Usual::Flat},

    // A piece of a jigsaw fills from below; the share that is still empty is grey. Its lower and upper end are given as
    // heights on the texture.
    {.name = "Custom/JigsawPiece",
     .code = R"(
vec4 Shade() {
    vec4 color = Texel(uv) * tint;
    float height = clamp((uv.y - _Ends.x) / (_Ends.y - _Ends.x), 0.0, 0.999);
    return height < 1.0 - _SeparateRatio.x ? color : vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), color.a);
})",
     .values = {{"_SeparateRatio"}, {"_Ends", {0, 1, 0, 0}}}},
});

}
