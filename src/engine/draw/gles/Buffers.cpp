/*
 * Keeps vertices and indices in the graphics library and tells it how they are laid out. Flat
 * things share one pair of buffers that is filled anew for each list, while each mesh has its own
 * pair, filled again only after a change. A vertex array remembers the layout and the index
 * buffer, so going back to flat things takes a single call.
 */
#include "engine/draw/gles/Buffers.h"
#include <GLES3/gl3.h>
#include "engine/draw/gles/Program.h"
#include "engine/draw/gles/SortedList.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

template<class Vertex>
static void Add(Attribute attribute, int count, GLenum type, std::size_t offset, bool isShare = false) {
    // With isShare, bytes from 0 to 255 reach the shader as 0 to 1.
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, count, type, isShare, sizeof(Vertex), reinterpret_cast<const void*>(offset));
}

template<class Vertex>
static void Upload(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices, GLenum usage) {
    // Replaces all that was in the two buffers bound at the moment, so Bind has to come first.
    glBufferData(GL_ARRAY_BUFFER, std::ptrdiff_t(vertices.size_bytes()), vertices.data(), usage);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::ptrdiff_t(indices.size_bytes()), indices.data(), usage);
}

static void Bind(unsigned array, const std::array<unsigned, 2>& buffers) {
    // The array comes first, because the index buffer is noted in whichever array is bound. The
    // other way round, it would end up in the one used before.
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
}

// ---- Everything flat

struct FlatBuffers {
    static const FlatBuffers& I() {
        // Made at the first call, when the graphics library must already be running.
        static const FlatBuffers own;
        return own;
    }

    FlatBuffers() {
        glGenVertexArrays(1, &array);
        glGenBuffers(2, buffers.data());
        Bind(array, buffers);
        Add<FlatVertex>(POSITION, 3, GL_FLOAT, offsetof(FlatVertex, position));
        Add<FlatVertex>(UV, 2, GL_FLOAT, offsetof(FlatVertex, uv));
        Add<FlatVertex>(COLOR, 4, GL_UNSIGNED_BYTE, offsetof(FlatVertex, color), true);
        Add<FlatVertex>(ADDED, 4, GL_UNSIGNED_BYTE, offsetof(FlatVertex, added), true);
        // Four bytes beginning with the layer. Layer 3 arrives as 3/255, and the vertex shader
        // multiplies by 255 and rounds to get 3 again.
        Add<FlatVertex>(LOOK, 4, GL_UNSIGNED_BYTE, offsetof(FlatVertex, layer), true);
    }

    unsigned array = 0;
    std::array<unsigned, 2> buffers{};
};

void UseFlat(std::span<const FlatVertex> vertices, std::span<const std::uint32_t> indices) {
    Bind(FlatBuffers::I().array, FlatBuffers::I().buffers);
    Upload(vertices, indices, GL_STREAM_DRAW);
}

void UseFlatAgain() { glBindVertexArray(FlatBuffers::I().array); }

// ---- Meshes

MeshBuffers::MeshBuffers() {
    glGenVertexArrays(1, &array);
    glGenBuffers(2, buffers.data());
    Bind(array, buffers);
    Add<MeshVertex>(POSITION, 3, GL_FLOAT, offsetof(MeshVertex, position));
    Add<MeshVertex>(UV, 2, GL_FLOAT, offsetof(MeshVertex, uv));
    Add<MeshVertex>(COLOR, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, color), true);
    Add<MeshVertex>(LINE, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, line), true);
    Add<MeshVertex>(NORMAL, 3, GL_FLOAT, offsetof(MeshVertex, normal));
    Add<MeshVertex>(WEIGHTS, 4, GL_FLOAT, offsetof(MeshVertex, weights));
    glEnableVertexAttribArray(BONES);
    // Bones are indices and must stay whole numbers, as the shader takes them as uvec4;
    // glVertexAttribPointer would turn them into fractions.
    glVertexAttribIPointer(BONES, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex),
                           reinterpret_cast<const void*>(offsetof(MeshVertex, bones)));
}

MeshBuffers::~MeshBuffers() {
    // The function has copies of the numbers, so it doesn't need this object when it runs.
    FreeGraphics([array = array, buffers = buffers] {
        glDeleteVertexArrays(1, &array);
        glDeleteBuffers(2, buffers.data());
    });
}

void MeshBuffers::Use(const Mesh& mesh) {
    if (!mesh.buffers) mesh.buffers = std::make_shared<MeshBuffers>();
    Bind(mesh.buffers->array, mesh.buffers->buffers);
    if (std::exchange(mesh.hasChanged, false)) Upload<MeshVertex>(mesh.vertices, mesh.indices, GL_STATIC_DRAW);
}

void MeshBuffers::SetJoints(std::span<const Mat4> joints) {
    static const unsigned buffer = [] {
        unsigned made = 0;
        glGenBuffers(1, &made);
        return made;
    }();
    glBindBufferBase(GL_UNIFORM_BUFFER, JOINTS_BINDING, buffer);
    // Makes room for all 128 matrices, however few there are, for the shader's block must be
    // covered. Asking for new room also lets earlier draws keep the matrices they were given.
    glBufferData(GL_UNIFORM_BUFFER, MAX_JOINTS * sizeof(Mat4), nullptr, GL_STREAM_DRAW);
    // Joints beyond MAX_JOINTS are left out, as they would not fit.
    const auto used = joints.first(std::min<std::size_t>(joints.size(), MAX_JOINTS));
    glBufferSubData(GL_UNIFORM_BUFFER, 0, std::ptrdiff_t(used.size_bytes()), used.data());
}

}
