/*
 * Builds the programs that run on the graphics chip and hands them their values. The code of a
 * program is pieced together: a head of definitions, the inputs, the uniforms a shader asks for,
 * its own code, and a main that calls it. Program::Of keeps each one for its shader, shape and
 * pass, so it is built once. To draw, call Use first and then SetValues, as values reach only the
 * program in use.
 */
#include "engine/draw/gles/Program.h"
#include <GLES3/gl3.h>
#include <glm/gtc/type_ptr.hpp>
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

// ---- The code around each shader's own

constexpr std::string_view FLAT_VERTICES = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 textureUv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 addedColor;
layout(location = 4) in vec4 vertexLook;
uniform mat4 view;
out highp vec3 place;
out highp vec2 uv;
out vec4 tint;
flat out vec3 added;
flat out vec4 look;

void main() {
    gl_Position = view * vec4(position, 1);
    place = position;
    uv = textureUv;
    tint = vec4(color.rgb * color.a, color.a);
    added = addedColor.rgb;
    look = vec4(floor(vertexLook.x * 255.0 + 0.5), vertexLook.yzw);
})";

// The locations are the numbers of Attribute and must change with them. The cross products turn
// directions rightly on stretched shapes: with y squashed to half, (1, 1, 0) becomes (0.5, 1, 0),
// which still stands upright on the surface, while the matrix itself would give (1, 0.5, 0).
constexpr std::string_view MODEL_VERTICES = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 textureUv;
layout(location = 2) in vec4 color;
layout(location = 5) in vec3 direction;
layout(location = 6) in uvec4 bones;
layout(location = 7) in vec4 weights;
layout(location = 8) in vec4 lineColor;
layout(std140) uniform Joints { mat4 joints[MAX_JOINTS]; };
uniform mat4 view;
uniform mat4 model;
uniform vec4 eye;
uniform bool isSkinned;
uniform float growth;
uniform vec4 textureArea;
uniform vec4 materialColor;
out highp vec3 place;
out highp vec2 uv;
out vec4 tint;
centroid out vec3 normal;
out float frontal;
flat out vec4 line;

void main() {
    mat4 way = model;
    if (isSkinned)
        way = joints[bones.x] * weights.x + joints[bones.y] * weights.y + joints[bones.z] * weights.z +
              joints[bones.w] * weights.w;
    normal = normalize(mat3(way) * direction);
    place = (way * vec4(position + direction * growth, 1)).xyz;
    gl_Position = view * vec4(place, 1);
    vec3 x = way[0].xyz, y = way[1].xyz, z = way[2].xyz;  // so the outline is right on what is squashed, too
    frontal = dot(normalize(mat3(cross(y, z), cross(z, x), cross(x, y)) * direction), normalize(eye.xyz - place * eye.w));
    uv = textureUv * textureArea.zw + textureArea.xy;
    line = lineColor;
    tint = color * materialColor;
    tint.rgb *= tint.a;
})";

// Comes before the shader's own code, which can use Texel and all that is declared here. Where
// look.w is 1, Texel gives 1 in all four parts whatever the texture holds, so a plain area counts
// as white.
constexpr std::string_view PIXELS = R"(
precision mediump float;
precision mediump sampler2DArray;
in highp vec3 place;
in highp vec2 uv;
in vec4 tint;
#if IS_MODEL  // the same for all of it, so that its many triangles needn't carry them
uniform vec4 materialAdded, materialLook;
#define added materialAdded.rgb
#define look materialLook
#else
flat in vec3 added;
flat in vec4 look;  // layer of the texture, 1 for additive, growth of text, 1 for a plain area without texture
#endif
uniform sampler2DArray picture;
out vec4 result;
#if IS_SIMPLE
vec4 Texel(highp vec2 at) { return texture(picture, vec3(at, look.x)); }
#else
vec4 Texel(highp vec2 at) { return texture(picture, vec3(at, look.x)) * (1.0 - look.w) + look.w; }
#endif
)";

// The inputs must match the outputs of MODEL_VERTICES in name and type, or the program won't link.
constexpr std::string_view MODEL_PIXELS = R"(
centroid in vec3 normal;
in float frontal;  // 1 or -1 where the surface looks at the eye, 0 where it is seen from the side
flat in vec4 line;
uniform vec3 toLight;
uniform vec4 lightColor, ambient;
uniform float isSampled;  // 1 where a pixel has several samples, of which each part of an outline covers some
)";

// Light adds up where its alpha is 0.
constexpr std::string_view COLOR_PIXEL = R"(
void main() {
    result = Shade();
#if !IS_SIMPLE
    result.rgb += added * result.a;
    result.a *= 1.0 - look.y;
#endif
})";

// A discarded pixel isn't counted in the stencil buffer, so a mask has the shape of its picture
// where alpha is at least one half.
constexpr std::string_view MASK_PIXEL = R"(
void main() {
    if (Shade().a < 0.5) discard;
    result = vec4(0);
})";

// ---- Putting it together

static unsigned Compile(GLenum kind, const std::string& code) {
    const unsigned shader = glCreateShader(kind);
    const char* text = code.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    // Errors aren't looked at here; Link asks for them if the program fails.
    glCompileShader(shader);
    return shader;
}

static unsigned Link(const Shader& shader, Shape shape, int pass) {
    // The version has to be the very first line of the code.
    std::string head = "#version 300 es\n";
    const auto define = [&](std::string_view name, auto value) { head += fmt::format("#define {} {}\n", name, value); };
    define("PASS", pass);
    define("IS_SIMPLE", int(shape == Shape::Simple));
    define("IS_MODEL", int(shape == Shape::Model));
    define("MAX_JOINTS", MAX_JOINTS);
    // Written with a decimal, for the shader language doesn't take a whole number for a float: 4
    // becomes 4.0.
    define("SPREAD", fmt::format("{:.1f}", GlyphTexture::SPREAD));
    std::string pixels = head + std::string(PIXELS);
    if (shape == Shape::Model) pixels += MODEL_PIXELS;
    for (const Shader::Value& value : shader.values) pixels += fmt::format("uniform vec4 {};\n", value.name);
    // Each extra texture becomes a function of its own name, so the shader's code needn't know
    // about layers.
    for (const std::string_view texture : shader.textures)
        pixels += fmt::format(
            "uniform sampler2DArray {0}Array;\nuniform float {0}Layer;\n"
            "vec4 {0}(vec2 at) {{ return texture({0}Array, vec3(at, {0}Layer)); }}\n",
            texture);
    // Has to define Shade(), which both endings call.
    pixels += shader.code;
    pixels += shape == Shape::Mask ? MASK_PIXEL : COLOR_PIXEL;

    const unsigned program = glCreateProgram();
    const auto vertices = head + std::string(shape == Shape::Model ? MODEL_VERTICES : FLAT_VERTICES);
    for (const unsigned part : {Compile(GL_VERTEX_SHADER, vertices), Compile(GL_FRAGMENT_SHADER, pixels)}) {
        glAttachShader(program, part);
        glDeleteShader(part);  // with the program
    }
    glLinkProgram(program);
    int isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (isLinked) return program;

    // The first part with something to say is reported, and the program's own message only if
    // neither has any. c_str() ends the text at the zero that the library wrote, without the
    // spaces left over.
    std::string message(2000, ' ');
    unsigned parts[2];
    int count = 0;
    int length = 0;
    glGetAttachedShaders(program, 2, &count, parts);
    for (const unsigned part : std::span(parts, count)) {
        glGetShaderInfoLog(part, int(message.size()), &length, message.data());
        if (length > 0) break;
    }
    if (length == 0) glGetProgramInfoLog(program, int(message.size()), &length, message.data());
    LogError(fmt::format("shader {}: {}", shader.name, message.c_str()));
    // A failed program is given back and kept as well, so its error is logged once and not at
    // every draw.
    return program;
}

Program::Program(const Shader& shader, Shape shape, int pass)
    : handle(Link(shader, shape, pass)), shader(shader), viewLocation(Location("view")) {
    glUseProgram(handle);
    glUniform1i(Location("picture"), 0);
    // Only the beginning of the name is handed over, so it must end with a zero, as a literal
    // does. The order is that of shader.values, on which SetValues relies.
    for (const Shader::Value& value : shader.values) valueLocations.push_back(Location(value.name.data()));
    // Unit 0 belongs to the picture, so the extra textures get 1, 2 and so on.
    int unit = FIRST_EXTRA_TEXTURE;
    for (const std::string_view texture : shader.textures)
        glUniform1i(Location((std::string(texture) + "Array").c_str()), unit++);
    if (shape == Shape::Model) glUniformBlockBinding(handle, glGetUniformBlockIndex(handle, "Joints"), JOINTS_BINDING);
}

const Program& Program::Of(const Shader& shader, Shape shape, int pass) {
    // Shaders are told apart by address, and each program keeps a reference to its own, so they
    // must stay where they are for as long as the game runs.
    static std::map<std::tuple<const Shader*, Shape, int>, std::unique_ptr<const Program>> programs;
    auto& program = programs[{&shader, shape, pass}];
    if (!program) program.reset(new Program(shader, shape, pass));
    return *program;
}

// Gives -1 for a name that the program doesn't use, and setting a value there does nothing. So the
// painter can set the same values for every model shader.
int Program::Location(const char* name) const { return glGetUniformLocation(handle, name); }

// ---- In use

void Program::Use(const Mat4& view) const {
    glUseProgram(handle);
    glUniformMatrix4fv(viewLocation, 1, false, glm::value_ptr(view));
}

void Program::SetValues(const Material& material) const {
    for (std::size_t i = 0; i < shader.values.size(); ++i)
        glUniform4fv(valueLocations[i], 1,
                     glm::value_ptr(material.GetColor(shader.values[i].name, shader.values[i].initially)));
    int unit = FIRST_EXTRA_TEXTURE;
    for (const std::string_view name : shader.textures) {
        // Counts on even if the texture is missing, so that the second always has unit 2, as the
        // constructor has told the program.
        glActiveTexture(GL_TEXTURE0 + unit++);
        const auto texture = material.GetTexture(name);
        if (!texture) continue;
        const TextureSlot& slot = TextureStore::Use(*texture);
        glBindTexture(GL_TEXTURE_2D_ARRAY, slot.array->handle);
        glUniform1f(Location((std::string(name) + "Layer").c_str()), float(slot.layer));
    }
    // Otherwise the next texture bound without choosing a unit would replace an extra one.
    glActiveTexture(GL_TEXTURE0);
}

}
