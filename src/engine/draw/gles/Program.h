#pragma once
#include "engine/draw/Shaders.h"
#include "engine/draw/Texture.h"

namespace Engine {

// What a program draws. Simple things are flat ones that neither add light nor lack a texture, which saves a fifth of
// the time; a mask colours nothing and counts in the stencil buffer.
enum class Shape { Flat, Simple, Mask, Model };

// A shader in the graphics library, for one kind of vertices and one pass.
class Program {
public:
    // Made at the first use.
    static const Program& Of(const Shader& shader, Shape shape, int pass = 0);

    void Use(const Mat4& view) const;
    void SetValues(const Material& material) const;

    int Location(const char* name) const;

    const unsigned handle;

private:
    Program(const Shader& shader, Shape shape, int pass);

    const Shader& shader;
    const int viewLocation;
    std::vector<int> valueLocations;
};

// How many bones a skinned mesh can have.
constexpr int MAX_JOINTS = 128;

// The numbers by which vertices and textures reach a program.
enum Attribute { POSITION, UV, COLOR, ADDED, LOOK, NORMAL, BONES, WEIGHTS, LINE };
constexpr int FIRST_EXTRA_TEXTURE = 1;
constexpr int JOINTS_BINDING = 0;

}
