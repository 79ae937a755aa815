/*
 * Builds outlines and shadows by putting shifted, recolored copies of a mesh's vertices ahead of
 * the originals. Both modifiers empty the mesh, let AddCopies append eight copies in each pass,
 * and add the untouched vertices last, so that the text lies over its copies.
 */
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

constexpr float Half = 0.707f;  // of the way, for the corners
constexpr Vec2 OutlineDist[] = {{-Half, -Half}, {-1, 0}, {-Half, Half}, {0, 1},
                                {Half, Half},   {1, 0},  {Half, -Half}, {0, -1}};

// One copy in each direction. The colors are those of a character's upper and lower corners.
static void AddCopies(std::vector<Vertex>& vertices, std::span<const Vertex> original, Vec2 distance, Vec2 offset,
                      Color top, Color bottom) {
    for (const Vec2 direction : OutlineDist)
        for (std::size_t i = 0; i < original.size(); ++i) {
            Vertex vertex = original[i];
            vertex.position += Vec3(direction * distance + offset, 0);
            // Vertices come four to a character, the upper two first: index 5 gives 5 % 4 = 1, the
            // top color, and index 6 gives 2, the bottom one.
            vertex.color = i % 4 < 2 ? top : bottom;
            vertices.push_back(vertex);
        }
}

void OutlineAndShadow::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    const auto original = std::exchange(mesh.vertices, {});
    const Vec2 distance(OutlineDistance);
    // The shadow goes in first to lie below the outline. It is spread by the outline's distance
    // too, so it has the shape of the outlined text. Four vertices become 36 in the end, or 68
    // with a shadow.
    if (UseShadow) AddCopies(mesh.vertices, original, distance, ShadowDistance, ShadowColor, ShadowColor);
    AddCopies(mesh.vertices, original, distance, Vec2(0), OutlineColor, OutlineColor);
    mesh.vertices.insert(mesh.vertices.end(), original.begin(), original.end());
}

void OutlineAndShadow::SetFromOutlineSettingAsset(Ref<OutlineAndShadowSetting> setting) {
    // No setting only switches this off; the values from before stay.
    SetEnabled(bool(setting));
    if (!setting) return;
    OutlineColor = setting->OutlineColor;
    OutlineDistance = setting->OutlineDistance;
    UseShadow = setting->UseShadow;
    if (!UseShadow) return;
    ShadowColor = setting->ShadowColor;
    ShadowDistance = {setting->ShadowDistanceX, setting->ShadowDistanceY};
}

void GradientOutline::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    const auto original = std::exchange(mesh.vertices, {});
    AddCopies(mesh.vertices, original, distance, Vec2(0), topColor, bottomColor);
    mesh.vertices.insert(mesh.vertices.end(), original.begin(), original.end());
}

}
