#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
}

namespace Orbwell {

enum class SceneLightType : int;

// What a screen wants of the stage. It may change all the rest itself.
struct CharaView {
    Ref<Canvas> screen;           // the models stand just before its camera
    float width = 1;              // see CharaStage::ViewWidth
    std::optional<float> height;  // of the root, in UI units; else it stays where it is
    std::optional<SceneLightType> light;
};

// Where the out-game shows its models among the UI: a camera of their own, what stands before it, and the light. One
// screen has it at a time. The guard gives everything back as it was, whatever the screen has changed meanwhile and in
// whichever order such screens close:
//
//     stage = OutGameUI::I()->CharaStage()->Take({.screen = CachedCanvas(), .width = 0.49f, .height = 25});
class CharaStage : public Behaviour {
public:
    Guard Take(const CharaView& view = {});

    // For what lies over a screen with a pomm, and doesn't want to have it before itself.
    Guard Hide();

    // The part of the screen, from its left edge, in whose middle the models stand: `width` on a phone, and more where
    // the screen's canvas is wider.
    static float ViewWidth(float width, const Canvas& screen);

    // ---- Its parts, from the outside in. All are measured in UI units

    Ref<Camera> ViewCamera() const { return charaCamera; }          // off until somebody shows a model
    Ref<RectTransform> Chara2DRoot() const { return chara2DRoot; }  // goes to where a screen's layout wants the model
    Ref<Transform> CharaRoot() const { return charaRoot; }
    Ref<Transform> CharaModel() const { return charaModel; }  // has the model and its pedestal; a swipe turns it

    // ---- Only other editions call these

    Ref<Canvas> Chara3DCanvas() const { return chara3DCanvas; }

private:
    struct Look;  // all that a screen may change

    std::array<Ref<Transform>, 4> Places() const;
    Look Present() const;
    void Restore(const Look& look);

    Ref<Camera> charaCamera;
    Ref<Canvas> chara3DCanvas;
    Ref<RectTransform> chara2DRoot;
    Ref<Transform> charaRoot;
    Ref<Transform> charaModel;

    std::vector<Shared<Look>> found;  // by each who has the stage, the latest last

    REFLECT(CharaStage, Behaviour, charaCamera, chara3DCanvas, chara2DRoot, charaRoot, charaModel)
};

}
