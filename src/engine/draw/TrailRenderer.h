#pragma once
#include <deque>
#include "engine/draw/Renderer.h"

namespace Engine {

// The way that its object has come, thinner and paler towards the end.
class TrailRenderer : public Renderer {
public:
    float seconds = 0.5f;  // for which a place is remembered
    float minStep = 0.05f;
    float startWidth = 0.2f;
    float endWidth = 0;
    Color startColor = WHITE;
    Color endColor{1, 1, 1, 0};
    Ref<Texture> texture;
    bool isAdditive = false;

    void Clear() { places.clear(); }

    void Draw(DrawList& list) override;

protected:
    void OnDisable() override { Clear(); }
    void OnLateFrame() override;

private:
    struct Place {
        Vec3 position;
        double time;
    };
    std::deque<Place> places;  // the latest first

    REFLECT(TrailRenderer, Renderer, seconds, minStep, startWidth, endWidth, startColor, endColor, Optional(texture),
            isAdditive)
};

}
