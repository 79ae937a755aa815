#include "engine/draw/Shaders.h"

namespace Engine {

static std::list<Shader> MakeEngineShaders() {
    return {
        // ---- What all surfaces have whose material names no other

        {.name = "Picture", .code = "vec4 Shade() { return Texel(uv) * tint; }"},

        // The texture holds how far it is to the edge of a character: half of all values lie inside.
        {.name = "Text", .code = R"(
vec4 Shade() {
    float range = 2.0 * SPREAD;
    highp vec2 size = vec2(textureSize(picture, 0).xy);
    float pixel = length((dFdx(uv) + dFdy(uv)) * size) * 0.7071 / range;
    float edge = max(1.0 - look.z, 0.5 * pixel + 0.02);  // never the whole rectangle
    return tint * clamp((Texel(uv).r - edge) / pixel + 0.5, 0.0, 1.0);
})"},

        // Lit as the drawn pictures are: where the light is less than 1 a colour deepens instead of greying, and where
        // it is more it pales. A second pass draws a line around the whole. Both its edges lie a little inside of the
        // triangles', where the surface turns away: there they are round and smooth, also without multisampling.
        {.name = "Model",
         .code = R"(
const float RIM = 0.1;
vec4 Shade() {
    float depth = frontal * frontal - RIM;
    float inside = clamp(depth / max(length(vec2(dFdx(depth), dFdy(depth))), 0.001), 0.0, 1.0);
#if PASS == 1
    if (inside < 0.05) discard;
    inside = mix(inside, sqrt(inside), isSampled);  // covers so many samples, and colours each of them so much
    return _OutlineColor * line * tint.a * inside;
#else
    vec3 facing = normalize(normal);
    vec3 light = ambient.rgb + lightColor.rgb * smoothstep(-0.3, 1.1, dot(facing, toLight));
    vec3 lack = max(1.0 - light, 0.0), excess = clamp(light - 1.0, 0.0, 0.5);
    float gloss = smoothstep(0.955, 0.975, dot(facing, normalize(toLight + vec3(0, 0, -0.3))));
    vec4 color = Texel(uv) * tint;
    vec3 body = pow(color.rgb / max(color.a, 0.001), 1.0 + 2.2 * lack) * (1.0 - 0.25 * lack);
    vec4 lit = vec4(mix(body, vec3(1), max(2.0 * excess, gloss * _Gloss.x)), 1) * color.a;
    return _OutlineWidth.x > 0.0 ? mix(_OutlineColor * line * tint.a, lit, inside) : lit;
#endif
})",
         .values = {{"_Gloss"}, {"_OutlineColor", Color(0.3f, 0.15f, 0.1f, 1)}, {"_OutlineWidth"}}},

        // ---- What a camera's picture goes through

        {.name = "Custom/ImageEffect/GaussianBlur",
         .code = R"(
vec4 Shade() {  // nine pixels with five looks, each between two of them
    vec2 step = _PixelSize.xy * (PASS == 0 ? vec2(1, 0) : vec2(0, 1));
    return Texel(uv) * 0.22703 + (Texel(uv - step * 1.38462) + Texel(uv + step * 1.38462)) * 0.31622 +
           (Texel(uv - step * 3.23077) + Texel(uv + step * 3.23077)) * 0.07027;
})",
         .values = {{"_PixelSize"}},
         .usual = Shader::Usual::Filter},

        // The curves lie in the first of two rows.
        {.name = "Custom/ImageEffect/ColorCorrectionCurve",
         .code = R"(
float Curve(float value) { return (value * 255.0 + 0.5) / 256.0; }
vec4 Shade() {
    vec4 old = Texel(uv);
    vec3 color = old.rgb / max(old.a, 0.004);
    return vec4(_RgbTex(vec2(Curve(color.r), 0.25)).r, _RgbTex(vec2(Curve(color.g), 0.25)).g,
                _RgbTex(vec2(Curve(color.b), 0.25)).b, 1) * old.a;
})",
         .textures = {"_RgbTex"}},

        {.name = "Custom/ImageEffect/Stretching",
         .code = "vec4 Shade() { return Texel(uv + _UVAdditive.xy) * _Alpha.x; }",
         .values = {{"_UVAdditive"}, {"_Alpha", WHITE}}},

        // ---- Things of the world

        // Twice as bright as it says, so that grey leaves the texture as it is.
        {.name = "Particles/Alpha Blended",
         .code = R"(
vec4 Shade() {
    vec4 color = 2.0 * _TintColor;
    return Texel(uv) * tint * vec4(color.rgb * color.a, color.a);
})",
         .values = {{"_TintColor", Color(0.5f)}}},

        {.name = "Unlit/Transparent VertexColor Custom",
         .code = "vec4 Shade() { return Texel(uv) * tint * _Alpha.x; }",
         .values = {{"_Alpha", WHITE}},
         .usual = Shader::Usual::Model},
    };
}

// Grows before main() begins, from any file.
static std::list<Shader>& Shaders() {
    static std::list<Shader> shaders = MakeEngineShaders();
    return shaders;
}

const std::list<Shader>& AllShaders() { return Shaders(); }

bool AddShaders(std::list<Shader> shaders) {
    Shaders().splice(Shaders().end(), std::move(shaders));
    return true;
}

const Shader* FindShader(std::string_view name) {
    const auto shader = std::ranges::find(Shaders(), name, &Shader::name);
    return shader == Shaders().end() ? nullptr : &*shader;
}

}
