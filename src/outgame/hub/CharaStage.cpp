/*
 * Lends one model stage to several screens and puts it back when they are done. Take records the
 * present state in a Look, applies what the view asks for and returns a guard whose end undoes it.
 * The records form a chain in order of taking, which is what lets guards end in any order.
 */
#include "outgame/hub/CharaStage.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float PHONE_WIDTH = 640;  // of a canvas, in UI units
constexpr float WIDTH_OF_A_UNIT = 0.001f;
constexpr float LARGEST_WIDTH = 0.85f;

struct CharaStage::Look {
    std::array<Placement, 4> places;
    bool isCameraEnabled, isOrthographic;
    float depth, fieldOfView, orthographicSize;
    Rect viewport;
    Ref<RenderTexture> target;
    SceneLightType light;
};

// ---- Taking it

Guard CharaStage::Take(const CharaView& view) {
    // Recorded before anything is changed, else the guard would give back this screen's own
    // settings.
    const auto look = std::make_shared<Look>(Present());
    found.push_back(look);
    if (view.screen) {
        // One above the screen's own camera, so that the models are drawn over that screen.
        charaCamera->depth = view.screen->ActiveCamera()->depth + 1;
        charaCamera->viewport = {{0, 0}, {ViewWidth(view.width, *view.screen), 1}};
    }
    if (view.height) charaRoot->position.y = *view.height;
    if (const auto lights = LightManager::I(); lights && view.light) lights->ChangeSceneLight(*view.light);

    // Who took it after this one found what this one had made of it: he shall leave what was there before both.
    return Guard({this, [this, look] {
                      const auto own = std::ranges::find(found, look);
                      // Say A found X and made Y of it, which B then found. If B ends first, Y
                      // comes back. If A ends first, the stage stays as B has it and B's record
                      // turns from Y into X, which B restores later.
                      if (own + 1 == found.end()) Restore(*look);
                      else **(own + 1) = *look;
                      found.erase(own);
                  }});
}

Guard CharaStage::Hide() {
    // Taken before the camera goes off, so the record still holds whether it was on.
    Guard hold = Take();
    charaCamera->SetEnabled(false);
    return hold;
}

float CharaStage::ViewWidth(float width, const Canvas& screen) {
    // With a width of 0.49, a canvas of 1000 units adds (1000 - 640) / 2 * 0.001 = 0.18 and gives
    // 0.67; one of 1400 would give 0.87 and is cut to 0.85. At 640 or less the width is returned
    // as it is, without the cap.
    const float more = (screen.ViewSize().x - PHONE_WIDTH) / 2 * WIDTH_OF_A_UNIT;
    return more > 0 ? std::min(width + more, LARGEST_WIDTH) : width;
}

// ---- What there is to give back

std::array<Ref<Transform>, 4> CharaStage::Places() const {
    // Present and Restore match the parts by their index here, so both rely on this order staying
    // the same between them.
    return {&charaCamera->Object().Transform(), chara2DRoot, charaRoot, charaModel};
}

CharaStage::Look CharaStage::Present() const {
    const Camera& camera = *charaCamera;
    Look look{.isCameraEnabled = camera.IsEnabled(),
              .isOrthographic = camera.isOrthographic,
              .depth = camera.depth,
              .fieldOfView = camera.fieldOfView,
              .orthographicSize = camera.orthographicSize,
              .viewport = camera.viewport,
              .target = camera.target,
              .light = LightManager::IsValid() ? LightManager::I()->CurrentSceneLightType() : SceneLightType::UI};
    std::ranges::transform(Places(), look.places.begin(), [](const Ref<Transform>& part) {
        return Placement{part->position, part->rotation, part->scale};
    });
    return look;
}

void CharaStage::Restore(const Look& look) {
    Camera& camera = *charaCamera;
    camera.SetEnabled(look.isCameraEnabled);
    camera.isOrthographic = look.isOrthographic;
    camera.depth = look.depth;
    camera.fieldOfView = look.fieldOfView;
    camera.orthographicSize = look.orthographicSize;
    camera.viewport = look.viewport;
    camera.target = look.target;
    for (std::size_t i = 0; i < look.places.size(); ++i) {
        const Ref<Transform> part = Places()[i];
        part->position = look.places[i].position;
        part->rotation = look.places[i].rotation;
        part->scale = look.places[i].scale;
    }
    if (const auto lights = LightManager::I()) lights->ChangeSceneLight(look.light);
}

}
