/*
 * Turns a glTF file into items for a bundle: a tree of objects, meshes, materials and motions. The
 * constructor loads the file, then Convert gives the nodes of the scene their paths before it
 * converts anything, because bones and motions refer to nodes by path. Walking the tree adds the
 * meshes to the shared list of items and notes which materials are used as they are; these and the
 * motions follow after the tree. Positions, rotations, normals and bind poses pass through Turn,
 * which mirrors the z axis, and all of them have to, or the parts no longer fit together.
 */
#include "Model.h"
#include <cstring>
#include <fmt/format.h>
#include <glm/gtc/quaternion.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>
#include "Source.h"
#include "engine/base/Math.h"
#include "engine/content/BundleFile.h"
#define TINYGLTF_IMPLEMENTATION
#define TINYGLTF_NO_STB_IMAGE
#define TINYGLTF_NO_STB_IMAGE_WRITE
#define TINYGLTF_NO_INCLUDE_JSON
#include <tiny_gltf.h>

namespace Pack {

constexpr std::size_t MAX_BONES = 128;   // as many as the shaders have room for
// Position 12, texture coordinates 8, normal 8, colour 4, line colour 4, weights 4 and joints 4
// bytes. AddPart writes them in this order, and vertices are counted by dividing by this size, so
// both have to change together.
constexpr std::size_t VERTEX_SIZE = 44;  // as Mesh::Unpack reads them

namespace {

using Json = nlohmann::ordered_json;

// A glTF scene is seen from where its z axis points to, the game's from the other side.
glm::vec3 Turn(glm::vec3 vector) { return {vector.x, vector.y, -vector.z}; }
// Mirroring z reverses turns about x and y and leaves those about z alone. A quarter turn about x,
// (w 0.71, x 0.71), becomes (w 0.71, x -0.71).
glm::quat Turn(glm::quat rotation) { return {rotation.w, -rotation.x, -rotation.y, rotation.z}; }
// The mirror is its own inverse, so a turned matrix does to a turned vector what the matrix did to
// the vector: Turn(m) * Turn(v) is Turn(m * v).
glm::mat4 Turn(const glm::mat4& matrix) {
    const glm::mat4 mirror(glm::vec4(1, 0, 0, 0), glm::vec4(0, 1, 0, 0), glm::vec4(0, 0, -1, 0), glm::vec4(0, 0, 0, 1));
    return mirror * matrix * mirror;
}

Json ToJson(glm::vec3 value) { return {value.x, value.y, value.z}; }
// The JSON has w last, while the constructor of glm::quat takes it first.
Json ToJson(glm::quat value) { return {value.x, value.y, value.z, value.w}; }

// Pictures are files of their own.
bool SkipImage(tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int, void*) {
    // Anything but true would make the loader reject the whole model. Later on only the image's
    // uri or name is used.
    return true;
}

// Good for one call of Convert, which moves the items out.
class Converter {
public:
    explicit Converter(const Source& source) : name(source.name) {
        tinygltf::TinyGLTF loader;
        loader.SetImageLoader(&SkipImage, nullptr);
        // Keeps the extras as JSON text, which ReadExtras parses. Without it that text stays empty
        // and the extras are lost without an error.
        loader.SetStoreOriginalJSONForExtrasAndExtensions(true);
        std::string error, warning;
        const auto* bytes = reinterpret_cast<const unsigned char*>(source.text.data());
        const auto size = unsigned(source.text.size());
        const std::string folder = source.path.parent_path();
        const bool isLoaded =
            source.extension == ".glb"
                ? loader.LoadBinaryFromMemory(&model, &error, &warning, bytes, size, folder)
                : loader.LoadASCIIFromString(&model, &error, &warning, source.text.data(), size, folder);
        if (!isLoaded) throw std::runtime_error(error);
    }

    std::vector<Item> Convert() {
        paths.resize(model.nodes.size());
        Json children = Json::array();
        // The default scene is -1 where the file names none; then the first one is taken. A file
        // without scenes throws here.
        const auto& scene = model.scenes.at(std::size_t(std::max(model.defaultScene, 0)));
        // A loop of its own, because a skin can name joints in a branch that is converted later
        // than its mesh.
        for (const int root : scene.nodes) FindPaths(root, "");
        for (const int root : scene.nodes) children.push_back(ConvertNode(root));
        items.push_back({"GameObject", name, Json{{"children", children}}.dump(), {}});
        // Only those that a mesh uses unchanged. AddMeshes has already added the joined ones. The
        // set gives each material once, however many meshes share it.
        for (const int material : materialsInUse) {
            const auto& own = model.materials[std::size_t(material)];
            items.push_back({"Material", own.name, FieldsOf(own).dump(), {}});
        }
        for (const auto& animation : model.animations) ConvertAnimation(animation);
        return std::move(items);
    }

private:
    // ---- Numbers in the file's buffers

    template<int Size>
    std::vector<glm::vec<Size, float>> Read(int index) const {
        const auto& accessor = model.accessors.at(std::size_t(index));
        // The callback below writes by the number of the part, so an accessor with more parts than
        // Size would write past the vector.
        if (tinygltf::GetNumComponentsInType(unsigned(accessor.type)) != Size)
            throw std::runtime_error("an accessor has another number of components than its use needs");
        std::vector<glm::vec<Size, float>> values(accessor.count);
        ReadNumbers(accessor, [&](std::size_t i, int part, float value) { values[i][part] = value; });
        return values;
    }

    // Calls back with the element's index, the part within the element and the value as a float,
    // element by element. Scalars, vectors and matrices all go this way.
    template<class Call>
    void ReadNumbers(const tinygltf::Accessor& accessor, Call call) const {
        const auto& view = model.bufferViews.at(std::size_t(accessor.bufferView));
        const auto& buffer = model.buffers.at(std::size_t(view.buffer)).data;
        const int parts = tinygltf::GetNumComponentsInType(unsigned(accessor.type));
        const int width = tinygltf::GetComponentSizeInBytes(unsigned(accessor.componentType));
        const std::size_t stride = std::size_t(accessor.ByteStride(view));
        for (std::size_t i = 0; i < accessor.count; ++i)
            for (int part = 0; part < parts; ++part) {
                // With a stride of 12, part 1 of element 2 in a list of three floats lies 2 * 12 +
                // 4 = 28 bytes behind the two offsets. The stride can be larger where attributes
                // are interleaved.
                const std::size_t place =
                    view.byteOffset + accessor.byteOffset + i * stride + std::size_t(part * width);
                if (place + std::size_t(width) > buffer.size()) throw std::runtime_error("a buffer is too short");
                call(i, part, ReadNumber(&buffer[place], accessor));
            }
    }

    static float ReadNumber(const unsigned char* bytes, const tinygltf::Accessor& accessor) {
        // The argument only brings its type. The bytes are copied because they may not be aligned
        // for it. Normalized integers are divided by their largest value, so that an unsigned byte
        // of 255 becomes 1.
        const auto read = [&](auto number) {
            std::memcpy(&number, bytes, sizeof(number));
            return accessor.normalized ? float(number) / float(std::numeric_limits<decltype(number)>::max())
                                       : float(number);
        };
        switch (accessor.componentType) {
            case TINYGLTF_COMPONENT_TYPE_BYTE: return read(std::int8_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return read(std::uint8_t());
            case TINYGLTF_COMPONENT_TYPE_SHORT: return read(std::int16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return read(std::uint16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return read(std::uint32_t());
            case TINYGLTF_COMPONENT_TYPE_FLOAT:
                float number;
                std::memcpy(&number, bytes, 4);
                return number;
        }
        throw std::runtime_error("a buffer has an unknown type of numbers");
    }

    template<class T>
    static Json ReadExtras(const T& thing) {
        // Without extras it gives an empty object, so that callers can merge the result in any
        // case.
        return Json::parse(thing.extras_json_string.empty() ? "{}" : thing.extras_json_string);
    }

    // ---- The tree

    std::string NameOf(int node) const {
        const std::string& given = model.nodes.at(std::size_t(node)).name;
        return given.empty() ? fmt::format("node{}", node) : given;
    }

    void FindPaths(int node, const std::string& above) {
        // A path that is already set marks a node as visited, which works because NameOf never
        // gives an empty name. It also ends the recursion if nodes form a circle.
        if (!paths.at(std::size_t(node)).empty()) throw std::runtime_error("a node is in two places");
        // Roots have no slash before them: a node "Spine" below the root "Hips" gets "Hips/Spine".
        // The object that stands for the file isn't part of the path.
        paths[std::size_t(node)] = above + NameOf(node);
        for (const int child : model.nodes[std::size_t(node)].children)
            FindPaths(child, paths[std::size_t(node)] + "/");
    }

    Json ConvertNode(int index) {
        const auto& node = model.nodes[std::size_t(index)];
        Json object{{"name", NameOf(index)}};
        Json& place = object["Transform"] = Json::object();
        // Only separate positions, rotations and scales are converted; a matrix would have to be
        // taken apart first.
        if (!node.matrix.empty()) throw std::runtime_error(NameOf(index) + " has a matrix in place of a position");
        if (node.translation.size() == 3)
            place["position"] = ToJson(Turn(glm::vec3(glm::make_vec3(node.translation.data()))));
        // A scale along the axes is the same in a mirror, so it isn't turned. What the file leaves
        // out is left out of the Transform, too.
        if (node.scale.size() == 3) place["scale"] = ToJson(glm::vec3(glm::make_vec3(node.scale.data())));
        if (node.rotation.size() == 4) {
            // glTF stores x, y, z, w.
            const auto& r = node.rotation;
            place["rotation"] = ToJson(Turn(glm::quat(float(r[3]), float(r[0]), float(r[1]), float(r[2]))));
        }
        Json& children = object["children"] = Json::array();
        if (node.mesh >= 0) AddMeshes(node, object);
        for (const int child : node.children) children.push_back(ConvertNode(child));
        return object;
    }

    // ---- Meshes: one for all parts of a node that only their colours tell apart. Each costs a draw call, or two

    struct Part {
        const tinygltf::Primitive* primitive;
        glm::vec4 color{1}, line{1};  // what its vertices say in place of its material
    };

    struct JoinedParts {
        Json look;  // what their materials have in common
        std::vector<Part> parts;
    };

    // Colours move from the material's fields into the part, and white takes their place.
    // Materials that differ only in colour thus compare equal: a red and a blue primitive with the
    // same texture become one mesh of two parts, while another texture starts a second mesh.
    // Primitives without a material have a null look and join each other.
    std::vector<JoinedParts> Join(const tinygltf::Mesh& mesh) const {
        std::vector<JoinedParts> all;
        for (const auto& primitive : mesh.primitives) {
            Part part{&primitive};
            Json look;
            if (primitive.material >= 0) {
                look = FieldsOf(model.materials.at(std::size_t(primitive.material)));
                TakeColor(look, "color", part.color);
                if (look.contains("values")) TakeColor(look["values"], "_OutlineColor", part.line);
            }
            auto same = std::ranges::find(all, look, &JoinedParts::look);
            if (same == all.end()) same = all.insert(same, {look, {}});
            same->parts.push_back(part);
        }
        return all;
    }

    static void TakeColor(Json& fields, const char* field, glm::vec4& color) {
        const auto found = fields.find(field);
        if (found == fields.end()) return;
        // baseColorFactor comes as an array, a colour from the extras can also be a string. An
        // array with fewer than four numbers throws.
        if (found->is_array())
            for (int i = 0; i < 4; ++i) color[i] = found->at(std::size_t(i));
        else if (const auto read = Engine::ReadColor(found->get<std::string>())) color = *read;
        else throw std::runtime_error(found->dump() + " is no colour");
        *found = "#ffffff";
    }

    void AddMeshes(const tinygltf::Node& node, Json& object) {
        auto all = Join(model.meshes.at(std::size_t(node.mesh)));
        for (std::size_t i = 0; i < all.size(); ++i) {
            auto& [look, parts] = all[i];
            // The first mesh has the name of the file, later ones add the number of items so far.
            // As each round adds at least one item, no number comes twice: after a joined material
            // and its mesh, the next is "name_2".
            const std::string meshName = items.empty() ? name : fmt::format("{}_{}", name, items.size());
            Json renderer = ReadExtras(node);
            // Set after the extras are read, so that these can't replace it.
            renderer["mesh"] = meshName;
            // A single part keeps the material of the file. Its colours go back to white, or they
            // would be in the vertices and in the material as well.
            if (const int material = parts[0].primitive->material; parts.size() == 1 && material >= 0) {
                parts[0] = {parts[0].primitive};  // keeps its own, which a template may replace
                materialsInUse.insert(material);
                renderer["sharedMaterials"] = {model.materials[std::size_t(material)].name};
            } else if (material >= 0) {
                // Several parts share a new material, whose colours are white because the vertices
                // hold them. It can have the mesh's name, since the two items differ in type.
                items.push_back({"Material", meshName, look.dump(), {}});
                renderer["sharedMaterials"] = {meshName};
            }
            items.push_back({"Mesh", meshName, "{}", ConvertMesh(parts, node.skin)});
            if (node.skin >= 0) {
                const std::vector<int>& joints = model.skins.at(std::size_t(node.skin)).joints;
                if (joints.size() > MAX_BONES) throw std::runtime_error(meshName + " has more bones than can be drawn");
                // The order has to stay that of the skin, because the vertices name their bones by
                // the place in this list and the bind poses follow it, too.
                for (const int joint : joints) renderer["bones"].push_back(paths.at(std::size_t(joint)));
            }
            const char* type = node.skin >= 0 ? "SkinnedMeshRenderer" : "MeshRenderer";
            // The node itself carries the first mesh. Each further one becomes a child without a
            // Transform of its own.
            if (i == 0) object[type] = renderer;
            else object["children"].push_back({{"name", meshName}, {type, renderer}});
        }
    }

    // The result starts with the numbers of vertices, indices and bind poses, four bytes each, and
    // then holds the three lists in that order. A single triangle without bones takes 12 + 3 * 44
    // + 3 * 4 = 156 bytes before squeezing.
    Bytes ConvertMesh(const std::vector<Part>& parts, int skin) const {
        Bytes vertices;
        std::vector<std::uint32_t> indices;
        for (const Part& part : parts) AddPart(part, vertices, indices);

        std::vector<glm::mat4> bindPoses;
        if (skin >= 0) {
            const auto& poses = model.accessors.at(std::size_t(model.skins.at(std::size_t(skin)).inverseBindMatrices));
            bindPoses.resize(poses.count);
            // glTF and glm both store matrices column by column: number 13 is column 3, row 1, the
            // shift along y.
            ReadNumbers(poses, [&](std::size_t i, int part, float value) { bindPoses[i][part / 4][part % 4] = value; });
            for (glm::mat4& pose : bindPoses) pose = Turn(pose);
        }

        Bytes bytes;
        for (const std::size_t size : {vertices.size() / VERTEX_SIZE, indices.size(), bindPoses.size()})
            Write(bytes, std::uint32_t(size));
        bytes.insert(bytes.end(), vertices.begin(), vertices.end());
        for (const std::uint32_t index : indices) Write(bytes, index);
        for (const glm::mat4& pose : bindPoses) Write(bytes, pose);
        return Engine::Squeeze(bytes);
    }

    // Copies the value's memory as it is, so the type of the argument decides how many bytes are
    // written. That is why callers cast sizes and colours first.
    static void Write(Bytes& bytes, const auto& value) {
        const auto* first = reinterpret_cast<const std::uint8_t*>(&value);
        bytes.insert(bytes.end(), first, first + sizeof(value));
    }

    void AddPart(const Part& part, Bytes& vertices, std::vector<std::uint32_t>& indices) const {
        const tinygltf::Primitive& primitive = *part.primitive;
        // A missing attribute gives the default for each vertex. A count of 0 switches off the
        // check of the length, as for the positions, whose number all others are then held
        // against.
        const auto read = [&]<int Size>(const char* attribute, glm::vec<Size, float> otherwise, std::size_t count) {
            const auto found = primitive.attributes.find(attribute);
            if (found == primitive.attributes.end()) return std::vector(count, otherwise);
            auto values = Read<Size>(found->second);
            if (count && values.size() != count) throw std::runtime_error("a mesh has attributes of different lengths");
            return values;
        };
        // The loader leaves -1 where the file gives no mode, and glTF then means triangles.
        if (primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1)
            throw std::runtime_error("a mesh isn't made of triangles");
        const auto positions = read("POSITION", glm::vec3(0), 0);
        const std::size_t count = positions.size();
        const auto normals = read("NORMAL", glm::vec3(0, 0, 1), count);
        const auto uvs = read("TEXCOORD_0", glm::vec2(0), count);
        const auto colors = read("COLOR_0", glm::vec4(1), count);
        const auto joints = read("JOINTS_0", glm::vec4(0), count);
        const auto weights = read("WEIGHTS_0", glm::vec4(0), count);

        // Has to be taken before this part's vertices are added. Each part counts its indices from
        // 0: behind 24 vertices of other parts, its index 0 becomes 24.
        const auto first = std::uint32_t(vertices.size() / VERTEX_SIZE);
        if (primitive.indices < 0)
            for (std::uint32_t i = 0; i < count; ++i) indices.push_back(first + i);
        else
            ReadNumbers(model.accessors.at(std::size_t(primitive.indices)),
                        [&](std::size_t, int, float index) { indices.push_back(first + std::uint32_t(index)); });

        // From 0 to 1 into a byte: 0.2 becomes 51.
        const auto pack = [](const glm::vec4& color) { return glm::u8vec4(glm::round(color * 255.f)); };
        for (std::size_t i = 0; i < count; ++i) {
            // The vertical texture coordinate is flipped: 0.25 becomes 0.75.
            Write(vertices, Turn(positions[i])), Write(vertices, glm::vec2(uvs[i].x, 1 - uvs[i].y));
            // The fourth number is always 0 and fills the normal up to eight bytes.
            Write(vertices, glm::i16vec4(glm::round(glm::vec4(Turn(normals[i]), 0) * 32767.f)));
            Write(vertices, pack(colors[i] * part.color)), Write(vertices, pack(part.line));
            // Weights are fractions and get packed like colours, joints are plain indices.
            // MAX_BONES keeps those within a byte.
            Write(vertices, pack(weights[i])), Write(vertices, glm::u8vec4(joints[i]));
        }
    }

    // ---- Materials: the picture is one that lies beside the model

    Json FieldsOf(const tinygltf::Material& material) const {
        const auto& look = material.pbrMetallicRoughness;
        Json fields{{"color", look.baseColorFactor}};
        if (look.baseColorTexture.index >= 0) {
            const auto& texture = model.textures.at(std::size_t(look.baseColorTexture.index));
            const auto& image = model.images.at(std::size_t(texture.source));
            // An image inside the file has no uri, so its name is used. From "textures/wood.png"
            // only "wood" remains.
            fields["texture"] = image.uri.empty() ? image.name : Path(image.uri).stem().string();
        }
        // Merged last, so that the extras can replace the colour and the texture as well as add
        // fields.
        fields.update(ReadExtras(material));
        return fields;
    }

    // ---- Motions

    void ConvertAnimation(const tinygltf::Animation& animation) {
        // Channels for the position, rotation and scale of one node end up in the same track.
        std::map<int, Json> tracks;  // by node
        float length = 0;
        for (const auto& channel : animation.channels) {
            const auto& sampler = animation.samplers.at(std::size_t(channel.sampler));
            if (sampler.interpolation != "LINEAR")
                throw std::runtime_error(animation.name + " has keys that aren't linear");
            Json times = Json::array();
            for (const auto& time : Read<1>(sampler.input)) {
                times.push_back(time.x);
                // The clip lasts until the latest key of all its channels.
                length = std::max(length, time.x);
            }
            Json values = Json::array();
            if (channel.target_path == "rotation")
                for (const auto& r : Read<4>(sampler.output))
                    values.push_back(ToJson(Turn(glm::quat(r.w, r.x, r.y, r.z))));
            else
                for (const auto& value : Read<3>(sampler.output))
                    values.push_back(ToJson(channel.target_path == "translation" ? Turn(value) : value));
            // The same names as in the Transform of ConvertNode, where glTF's "translation" is
            // "position".
            const std::string field = channel.target_path == "translation" ? "position" : channel.target_path;
            Json& track = tracks[channel.target_node];
            track["path"] = paths.at(std::size_t(channel.target_node));
            track[field] = {{"times", times}, {"values", values}};
        }
        Json clip{{"length", length}, {"joints", Json::array()}};
        for (auto& [node, track] : tracks) clip["joints"].push_back(std::move(track));
        // After the length and the joints, so that extras of the same name win.
        clip.update(ReadExtras(animation));
        items.push_back({"AnimationClip", animation.name, clip.dump(), {}});
    }

    const std::string name;
    tinygltf::Model model;
    // By the node's index. Empty means that FindPaths hasn't reached the node.
    std::vector<std::string> paths;  // of the nodes
    std::vector<Item> items;
    std::set<int> materialsInUse;
};

}

std::vector<Item> ConvertModel(const Source& source) { return Converter(source).Convert(); }

}
