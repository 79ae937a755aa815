#pragma once
#include "core/Game.h"
#include "engine/draw/Model.h"

// Shapes that are made of a few numbers, for the mesh renderer on their object. They follow each change of those.
namespace Orbwell {

class ParametricPrimitive : public Behaviour {
public:
    MEMBER_ENUM(eAlign, int, alignX, alignY, alignZ)  // the axis that it faces, or turns about

    int subdivisionsHeight = 1;
    int subdivisionsWidth = 1;
    eAlign align = eAlign::alignY;
    bool invert = false;        // mirrors it
    bool invertNormal = false;  // turns it inside out

    void CreateMesh();  // now, unless nothing has changed
    Engine::Mesh& Mesh() const { return *mesh; }
    MeshRenderer& Renderer() const { return *meshRenderer; }

protected:
    void OnWake() override { CreateMesh(); }
    void OnFrame() override { CreateMesh(); }

    virtual std::vector<float> OwnParameters() const { return {}; }
    virtual void ShowMesh() {}

    // A point on the axis at `along`, and so far from it in that direction.
    Vec3 AroundAxis(float along, float distance, float turns) const;
    float Mirror() const { return invert ? -1 : 1; }

    std::uint32_t AddVertex(Vec3 position, Vec3 normal, Vec2 uv);
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);

    // Rows of vertices from the corner on; gives the index of the first.
    struct Face {
        Vec3 corner, right, down, normal;
        int columns, rows;
        Vec2 uvCorner{0, 1}, uvSize{1};
    };
    std::uint32_t AddGrid(const Face& face);

private:
    Ref<MeshRenderer> meshRenderer;
    std::unique_ptr<Engine::Mesh> mesh = std::make_unique<Engine::Mesh>();
    std::vector<float> applied;

    REFLECT(ParametricPrimitive, Behaviour, Own(meshRenderer), subdivisionsHeight, subdivisionsWidth, align, invert,
            invertNormal)
};

// Its vertices stand row by row, from the top left.
class ParametricPlane : public ParametricPrimitive {
public:
    float height = 1, width = 1;

protected:
    std::vector<float> OwnParameters() const override { return {height, width}; }
    void ShowMesh() override;

    REFLECT(ParametricPlane, ParametricPrimitive, height, width)
};

// Three of the first four vertices of a plane.
class ParametricTrianglePlane : public ParametricPlane {
public:
    int firstTriangleIndex = 1, secondTriangleIndex = 0, thirdTriangleIndex = 3;

protected:
    std::vector<float> OwnParameters() const override;
    void ShowMesh() override;

    REFLECT(ParametricTrianglePlane, ParametricPlane, firstTriangleIndex, secondTriangleIndex, thirdTriangleIndex)
};

// Its faces lie in the texture as a cross, four wide and three high.
class ParametricCube : public ParametricPrimitive {
public:
    int subdivisionsDepth = 1;
    float width = 1, height = 1, depth = 1;

protected:
    std::vector<float> OwnParameters() const override { return {float(subdivisionsDepth), width, height, depth}; }
    void ShowMesh() override;

    REFLECT(ParametricCube, ParametricPrimitive, subdivisionsDepth, width, height, depth)
};

// Its side fills the middle third of the texture, its caps are discs in the others.
class ParametricCylinder : public ParametricPrimitive {
public:
    int subdivisionsTop = 1;
    float height = 1, radius = 1;

protected:
    std::vector<float> OwnParameters() const override { return {float(subdivisionsTop), height, radius}; }
    void ShowMesh() override;

private:
    void AddCap(float side, int segments);

    REFLECT(ParametricCylinder, ParametricPrimitive, subdivisionsTop, height, radius)
};

class ParametricSphere : public ParametricPrimitive {
public:
    float radius = 1;

protected:
    std::vector<float> OwnParameters() const override { return {radius}; }
    void ShowMesh() override;

    REFLECT(ParametricSphere, ParametricPrimitive, radius)
};

}
