#pragma once
#include <list>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {

// How a kind of surface gets its colours. Materials choose it by its name.
//
// The code defines `vec4 Shade()`, the colour of a pixel times its alpha. It may use
//     uv         the place on the texture
//     tint       the colour of the vertex, times its alpha
//     place      in the world
//     line       of a model: the vertex's colour for its outline
//     Texel(uv)  the material's texture there, times its alpha
//     _Color     and all other values, by their names
//     _Name(uv)  each further texture there
//     PASS       from 0, in filters that work in several
struct Shader {
    struct Value {
        std::string_view name;
        Color initially{0};
    };

    // What it is drawn on in nearly every run of the game: that is made ready at the start.
    enum class Usual { Nothing, Flat, Model, Filter };

    std::string_view name;
    std::string_view code;
    std::vector<Value> values = {};
    std::vector<std::string_view> textures = {};
    Usual usual = Usual::Nothing;
};

// Nothing where there is none of that name.
const Shader* FindShader(std::string_view name);

// For shaders that belong to a game: `static const bool isAdded = AddShaders({...});`
bool AddShaders(std::list<Shader> shaders);

const std::list<Shader>& AllShaders();

}
