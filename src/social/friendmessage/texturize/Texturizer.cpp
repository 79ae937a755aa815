/*
 * Builds a small scene of models and sprites, photographs it with a camera of its own and hands
 * over the texture. Texturize lets callers in one at a time through a shared flag, and Draw
 * builds, renders and destroys the scene in one go. Everything hangs under one root object, so
 * that destroying the root clears it all.
 */
#include "social/friendmessage/texturize/Texturizer.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "ui/effect/AutoDisableLightForCamera.h"
#include "ui/filter/RenderTextureUtil.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr int LAYER_RENDERER_SCENE = 24;
// An orthographic size counts from the middle of the view to its edge, hence half the height.
constexpr float HALF_VIEW = 2.35f;

static void AddPicture(GameObject& root, const TexturizeScene::Picture& picture) {
    if (!picture.sprite) return;
    GameObject& object = root.AddChild("SpriteRenderer");
    object.AddComponent<SpriteRenderer>().sprite = picture.sprite;
    object.Transform().position = picture.config.position;
    object.Transform().scale = picture.config.scale;
}

static void AddModel(GameObject& root, const TexturizeScene::Model& model) {
    if (!model.resource) return;
    GameObject& object = Utility::InstantiateSceneObject(*model.resource, root);
    object.Transform().position = model.config.position;
    object.Transform().SetEulerAngles(model.config.angle);
    object.Transform().scale = model.config.scale;
    // The model may already carry this component, and a second one is not wanted. It is set up
    // before the face is changed.
    const auto face = AddComponentIfNotExists<CharaModelFaceControl>(object);
    face->SetUp();
    face->ChangeFace(model.config.faceType);
}

// The scene is there only within this call, so no other camera sees it.
static Shared<Texture> Draw(const TexturizeScene& scene, int width, int height) {
    GameObject& root = Utility::CreateEmptyObject("CompositeTextureRenderer_Root");
    // Destroys the root however the function is left, and at once, so that the next scene does not
    // find this one still standing.
    const Guard end([&root] { root.DestroyNow(); });
    Camera& camera = root.AddChild("RenderCamera").AddComponent<Camera>();
    camera.layerMask = 1u << LAYER_RENDERER_SCENE;
    camera.orthographicSize = HALF_VIEW;
    camera.Object().AddComponent<AutoDisableLightForCamera>();
    Light& light = root.AddChild("DirLight").AddComponent<Light>();
    LightManager::I()->GetLightData(SceneLightType::MyPomm).ApplyTo(light);
    for (const auto& model : scene.models) AddModel(root, model);
    for (const auto& picture : scene.pictures) AddPicture(root, picture);
    // Comes after the models and pictures, since the camera's mask holds this layer alone and
    // would miss what is added later.
    root.SetLayerOfAll(LAYER_RENDERER_SCENE);

    const auto target = RenderTextureUtil::GetOrCreate(width, height);
    camera.target = *target;
    // Drawn by an explicit call, so the scene need not last until the frame's normal rendering.
    camera.Render();
    return RenderTextureUtil::ToTexture2D(*target);
}

Routine Texturize(TexturizeScene scene, int width, int height, Action<Shared<Texture>> onDrawn) {
    // Shared by all calls. Nothing waits between the check in the loop and the setting below, so
    // two routines cannot both get through.
    static bool isRenderSceneLocked = false;
    while (isRenderSceneLocked) co_await NextFrame();
    isRenderSceneLocked = true;
    const Guard turn([] { isRenderSceneLocked = false; });
    // Called while the turn is still held. A receiver that asks for another drawing gets it in a
    // later turn.
    onDrawn(Draw(scene, width, height));
    // Keeps the turn to the end of the frame, so the next scene is not drawn in this one.
    co_await EndOfFrame();
}

}
