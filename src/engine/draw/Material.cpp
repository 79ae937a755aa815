/*
 * Looks up a material's colours and textures by name. The main colour and texture live in fields
 * of their own, the others in maps that hold only what was set. A colour that wasn't set falls
 * back to the shader's initial value, and to Color(0) where the shader is unknown or doesn't list
 * it.
 */
#include "engine/draw/Shaders.h"
#include "engine/draw/Texture.h"

namespace Engine {

// What every surface has, whatever its shader.
constexpr std::string_view MATERIAL_COLOR = "_Color";
constexpr std::string_view TEXTURE = "_MainTex";
constexpr std::string_view ADDED_COLOR = "_AddColor";

// Tells what the surface can take, not what was set: a stored value that the shader doesn't name
// gives false.
bool Material::Has(std::string_view key) const {
    if (key == MATERIAL_COLOR || key == TEXTURE || key == ADDED_COLOR) return true;
    const Shader* own = FindShader(shader);
    return own && (std::ranges::find(own->values, key, &Shader::Value::name) != own->values.end() ||
                   std::ranges::find(own->textures, key) != own->textures.end());
}

Color Material::GetColor(std::string_view key) const {
    const Shader* own = FindShader(shader);
    if (!own) return GetColor(key, Color(0));
    const auto value = std::ranges::find(own->values, key, &Shader::Value::name);
    return GetColor(key, value == own->values.end() ? Color(0) : value->initially);
}

// For the main colour `otherwise` is never used, since its field always has a value.
Color Material::GetColor(std::string_view key, Color otherwise) const {
    if (key == MATERIAL_COLOR) return color;
    const auto value = values.find(key);
    return value == values.end() ? otherwise : value->second;
}

void Material::SetColor(std::string_view key, Color value) {
    // Accepts names that the shader doesn't know; they are stored all the same.
    if (key == MATERIAL_COLOR) color = value;
    else values.insert_or_assign(std::string(key), value);
}

Ref<Texture> Material::GetTexture(std::string_view key) const {
    if (key == TEXTURE) return texture;
    const auto value = textures.find(key);
    // Nothing set and an empty texture set look the same to the caller.
    return value == textures.end() ? nullptr : value->second;
}

void Material::SetTexture(std::string_view key, Ref<Texture> value) {
    if (key == TEXTURE) texture = value;
    else textures.insert_or_assign(std::string(key), value);
}

// Field by field, so a new field must be added here, too. The maps are the copy's own, but the
// textures in them are shared.
std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>();
    copy->name = name;
    copy->shader = shader;
    copy->texture = texture;
    copy->textureOffset = textureOffset;
    copy->textureScale = textureScale;
    copy->color = color;
    copy->values = values;
    copy->textures = textures;
    return copy;
}

}
