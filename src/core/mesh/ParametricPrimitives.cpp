/*
 * Builds the meshes of simple shapes from their parameters. CreateMesh runs at wake and on each
 * frame, compares the parameters with those last applied, and on a change empties the mesh and
 * calls the shape's ShowMesh. The shapes add vertices first, through AddVertex or AddGrid, and
 * then join them by index, mostly with ForCells, which relies on rows of columns + 1 vertices.
 * Normals and the winding of triangles have to agree, so both AddVertex and AddTriangle heed
 * `invertNormal`.
 */
#include "core/mesh/ParametricPrimitives.h"
#include <numbers>

namespace Orbwell {

using Index = std::uint32_t;

constexpr float PI = std::numbers::pi_v<float>;
constexpr int FEWEST_SEGMENTS = 3;  // of what is round

static float Size(float wanted) { return std::max(0.f, wanted); }
// `steps` must not be 0, which is why the shapes raise their subdivisions to at least 1.
static float Share(int step, int steps) { return float(step) / float(steps); }

// ---- What all share

void ParametricPrimitive::CreateMesh() {
    std::vector<float> parameters = OwnParameters();
    parameters.insert(parameters.end(), {float(subdivisionsHeight), float(subdivisionsWidth), float(align),
                                         float(invert), float(invertNormal)});
    // `applied` starts empty while this list has at least five numbers, so the first call always
    // builds. A parameter that is missing from the list can change without the mesh following.
    if (parameters == applied) return;
    applied = std::move(parameters);
    // The shapes only append, and some count their indices from 0, so old vertices must be gone
    // first.
    mesh->vertices.clear();
    mesh->indices.clear();
    ShowMesh();
    mesh->Changed();
    meshRenderer->mesh = mesh.get();
}

// `turns` is a share of the full circle: about the Y axis 0 points to +x and 0.25 to +z. The three
// results are the same numbers shifted round, which keeps the sense of rotation, so one winding
// fits all axes.
Vec3 ParametricPrimitive::AroundAxis(float along, float distance, float turns) const {
    const float sine = distance * std::sin(2 * PI * turns), cosine = distance * std::cos(2 * PI * turns);
    if (align == eAlign::alignX) return {along, sine, cosine};
    return align == eAlign::alignY ? Vec3(cosine, along, sine) : Vec3(sine, cosine, along);
}

Index ParametricPrimitive::AddVertex(Vec3 position, Vec3 normal, Vec2 uv) {
    mesh->vertices.push_back({.position = position, .normal = invertNormal ? -normal : normal, .uv = uv});
    return Index(mesh->vertices.size() - 1);
}

void ParametricPrimitive::AddTriangle(Index a, Index b, Index c) {
    // Swapping two corners reverses the side that the triangle faces, in step with the negated
    // normal.
    mesh->indices.insert(mesh->indices.end(), {a, invertNormal ? c : b, invertNormal ? b : c});
}

// Makes (rows + 1) * (columns + 1) vertices, as both edges are included: 2 columns and 1 row give
// 6. Down the rows v falls, from 1 to 0 by default.
Index ParametricPrimitive::AddGrid(const Face& face) {
    const auto first = Index(mesh->vertices.size());
    for (int row = 0; row <= face.rows; ++row)
        for (int column = 0; column <= face.columns; ++column) {
            const Vec2 share(Share(column, face.columns), Share(row, face.rows));
            AddVertex(face.corner + face.right * share.x + face.down * share.y, face.normal,
                      face.uvCorner + face.uvSize * Vec2(share.x, -share.y));
        }
    return first;
}

// For each cell of a grid: its first corner, and the one below that in the next row.
template<class Visit>
static void ForCells(Index first, int columns, int rows, Visit visit) {
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // With 2 columns a row has 3 vertices, so from 0 the cell at row 1, column 0 has
            // corner 3 and 6 below it. No rows means no visits.
            const Index corner = first + Index(row * (columns + 1) + column);
            visit(corner, corner + Index(columns + 1), row);
        }
}

// ---- Flat ones

void ParametricPlane::ShowMesh() {
    // Indexed by `align`. The cross product of up and right is then the positive axis itself.
    // Mirroring turns `right` round, and with it both the normal and the winding, so the triangles
    // below need no second case.
    constexpr Vec3 RIGHT[] = {{0, 0, 1}, {1, 0, 0}, {-1, 0, 0}}, UP[] = {{0, 1, 0}, {0, 0, 1}, {0, 1, 0}};
    const Vec3 right = RIGHT[int(align)] * Mirror(), up = UP[int(align)];
    const int columns = std::max(1, subdivisionsWidth), rows = std::max(1, subdivisionsHeight);
    const Vec3 across = right * Size(width), down = -up * Size(height);
    AddGrid({-(across + down) / 2.f, across, down, glm::cross(up, right), columns, rows});
    ForCells(0, columns, rows, [this](Index top, Index bottom, int) {
        AddTriangle(bottom, top, top + 1);
        AddTriangle(bottom, top + 1, bottom + 1);
    });
}

std::vector<float> ParametricTrianglePlane::OwnParameters() const {
    return {height, width, float(firstTriangleIndex), float(secondTriangleIndex), float(thirdTriangleIndex)};
}

void ParametricTrianglePlane::ShowMesh() {
    ParametricPlane::ShowMesh();
    // The cast also catches negative numbers, which become huge: -1 fails the test and gives the
    // default corner. A plane has at least 4 vertices, so 0 to 3 exist.
    const auto corner = [](int wanted, Index otherwise) { return Index(wanted) < 4 ? Index(wanted) : otherwise; };
    Mesh().indices = {corner(firstTriangleIndex, 1), corner(secondTriangleIndex, 0), corner(thirdTriangleIndex, 3)};
}

// ---- The box

void ParametricCube::ShowMesh() {
    constexpr Vec3 X{1, 0, 0}, Y{0, 1, 0}, Z{0, 0, 1};
    constexpr Vec3 AXES[][3] = {{Z, Y, X}, {X, Z, Y}, {Y, X, Z}};
    // `invert` negates two of the three axes, which amounts to a half turn about `u`, so the
    // winding stays right.
    const Vec3 u = AXES[int(align)][0], v = AXES[int(align)][1] * Mirror(), a = AXES[int(align)][2] * Mirror();
    const Vec3 w = u * Size(width), h = v * Size(height), d = a * Size(depth);
    const int wide = std::max(1, subdivisionsWidth), high = std::max(1, subdivisionsHeight),
              deep = std::max(1, subdivisionsDepth);
    // The corners come as sums of whole edges, twice as far from the center as they should be:
    // edges of 2 give (-2, 2, 2), halved to (-1, 1, 1).
    const auto draw = [this](Vec3 twiceTheCorner, Vec3 right, Vec3 down, Vec3 normal, int columns, int rows,
                             Vec2 cell) {
        // `cell` names the upper left corner of a face in the texture, v counted from below: {1,
        // 2} starts at (0.25, 0.667) and ends at (0.5, 0.333).
        constexpr Vec2 CELL{1 / 4.f, 1 / 3.f};
        const Index first = AddGrid({twiceTheCorner / 2.f, right, down, normal, columns, rows, cell * CELL, CELL});
        ForCells(first, columns, rows, [this](Index top, Index bottom, int) {
            AddTriangle(top, bottom + 1, bottom);
            AddTriangle(top, top + 1, bottom + 1);
        });
    };
    draw(-w + h + d, w, -h, a, wide, high, {1, 2});   // front
    draw(-w + h - d, d, -h, -u, deep, high, {0, 2});  // left
    draw(-w + h - d, w, d, v, wide, deep, {1, 3});    // top
    draw(-w - h + d, w, -d, -v, wide, deep, {1, 1});  // bottom
    draw(w + h + d, -d, -h, u, deep, high, {2, 2});   // right
    draw(w + h - d, -w, -h, -a, wide, high, {3, 2});  // back
}

// ---- Round ones

void ParametricCylinder::ShowMesh() {
    const int segments = std::max(FEWEST_SEGMENTS, subdivisionsWidth), rings = std::max(1, subdivisionsHeight);
    AddCap(-1, segments);
    // Taken after the first cap, whose vertices come before those of the side.
    const auto first = Index(Mesh().vertices.size());
    for (int ring = 0; ring <= rings; ++ring)
        for (int step = 0; step <= segments; ++step) {
            const float up = Share(ring, rings), turns = Share(step, segments);
            // The last step repeats the place of the first with another u, so the texture can
            // close at the seam. Over the height v runs from 1/3 to 2/3.
            AddVertex(AroundAxis((up - 0.5f) * Size(height), Size(radius), turns), AroundAxis(0, 1, turns),
                      {turns * Mirror(), (up + 1) / 3});
        }
    ForCells(first, segments, rings, [this](Index lower, Index upper, int) {
        AddTriangle(lower, upper, upper + 1);
        AddTriangle(lower, upper + 1, lower + 1);
    });
    AddCap(1, segments);
}

// `side` is -1 or 1. It sets the place, the normal and the winding, and the third of the texture:
// the disc's center is at v 0.167 or 0.833, with a radius of 1/6. `invert` swaps the two.
void ParametricCylinder::AddCap(float side, int segments) {
    const int rings = std::max(1, subdivisionsTop);
    const float along = side * Size(height) / 2, third = side * Mirror();
    const Vec3 normal = AroundAxis(side, 0, 0);
    const Vec2 uvCenter(0.5f, 0.5f + third / 3);
    const Index center = AddVertex(AroundAxis(along, 0, 0), normal, uvCenter);
    for (int ring = 1; ring <= rings; ++ring)
        for (int step = 0; step <= segments; ++step) {
            const float out = Share(ring, rings), turns = Share(step, segments);
            const Vec2 direction(-std::sin(2 * PI * turns) * Mirror(), std::cos(2 * PI * turns) * third);
            AddVertex(AroundAxis(along, out * Size(radius), turns), normal, uvCenter + direction * out / 6.f);
        }
    const auto add = [&](Index a, Index b, Index c) { side < 0 ? AddTriangle(a, b, c) : AddTriangle(a, c, b); };
    // The innermost ring is a fan about the center. The rings outside it are cells of two
    // triangles, and with a single ring there are none.
    for (Index step = 1; step <= Index(segments); ++step) add(center, center + step, center + step + 1);
    ForCells(center + 1, segments, rings - 1, [&](Index inner, Index outer, int) {
        add(inner, outer, outer + 1);
        add(inner, outer + 1, inner + 1);
    });
}

void ParametricSphere::ShowMesh() {
    const int segments = std::max(FEWEST_SEGMENTS, subdivisionsWidth),
              bands = std::max(FEWEST_SEGMENTS, subdivisionsHeight);
    for (int ring = 0; ring <= bands; ++ring)
        for (int step = 0; step <= segments; ++step) {
            const Vec2 uv(Share(step, segments), Share(ring, bands));
            // From pole to pole: with 4 bands ring 1 is at -45 degrees, or at 45 if inverted.
            const float latitude = (uv.y - 0.5f) * PI * Mirror();
            const Vec3 normal = AroundAxis(std::sin(latitude), std::cos(latitude), uv.x);
            AddVertex(normal * Size(radius), normal, uv);
        }
    // Inverting reverses the order of the rings but not of the steps, which would turn the
    // triangles inward without this swap.
    const auto add = [this](Index a, Index b, Index c) { invert ? AddTriangle(a, c, b) : AddTriangle(a, b, c); };
    ForCells(0, segments, bands, [&](Index here, Index next, int band) {
        // At the poles a whole ring lies in one point, so one triangle of each cell there would
        // have no area and is left out. 3 segments and 3 bands give 12 triangles, not 18.
        if (band < bands - 1) add(here, next, next + 1);
        if (band > 0) add(here, next + 1, here + 1);
    });
}

}
