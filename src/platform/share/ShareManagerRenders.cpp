#include "engine/draw/Camera.h"
#include "platform/share/ShareManager.h"

// Models and effects get onto a card through cameras of its own, which look at the screen that offers the share.
namespace Orbwell {

constexpr int RENDER_SIZE = 1636;

// Of a group of cameras and then of its three children: "+" on, "-" off, " " as it is.
constexpr struct {
    std::string_view inGame, outGame;
} VIEWS[] = {{"++++", "-"}, {"+ ++", "-"}, {"-", "+"}, {"-", "-"}, {"", "+---"}, {"", "-++-"}};

static void Switch(GameObject& group, std::string_view states) {
    std::vector<Ref<GameObject>> objects = group.Children();
    objects.insert(objects.begin(), group);
    for (std::size_t i = 0; i < states.size(); ++i)
        if (states[i] != ' ') objects.at(i)->SetActive(states[i] == '+');
}

void ShareManager::Setup(int viewType) {
    if (std::size_t(viewType) >= std::size(VIEWS)) return;
    Switch(*inGameCamera, VIEWS[viewType].inGame);
    Switch(*outGameCamera, VIEWS[viewType].outGame);
}

void ShareManager::OpenOneLotteryEffect() {
    AddRender("ShareEffectBg", {effectBg}, {camera_Effect_Share});
    AddRender("ShareChara", {charaIDimage}, {chara_Camera_Share});
}

// One in each frame, as the first drawing takes its texture's memory.
Routine ShareManager::OpenTenLotteryEffect() {
    AddRender("shareEffectB", {shareEffect}, {_3dCamera_Effect});
    co_await EndOfFrame();
    AddRender("shareEffectSmallB", RareGroup().shareEffect_small, {_3dCamera_EffectSmall});
    co_await EndOfFrame();
    AddRender("share3DCharaB", {share3DChara}, {share3DCamera});
}

void ShareManager::OpenCannonEffect() {
    AddRender("ShareEffectBg", {effectBg}, {uiCamera_Share_Cannon});
    AddRender("ShareChara_JY", {charaIDimage}, {camera_3D_Share_Cannon, camera3D_UI_Share});
}

void ShareManager::OpenCannonEffect_OutGame() {
    AddRender("ShareEffectBg", {effectBg}, {uiCamera_Share_Cannon});
    AddRender("ShareChara_JY", {charaIDimage}, {camera_3D_Share_Cannon_outGame});
}

// A camera that has lost its texture would draw onto the screen.
ShareManager::Render::~Render() {
    for (const Ref<Camera>& camera : cameras)
        if (camera && camera->target == Ref(*texture)) camera->SetEnabled(false);
    for (const Ref<RawImage>& image : images)
        if (image && image->texture == Ref<Texture>(*texture)) image->SetEnabled(false);
}

void ShareManager::AddRender(const char* name, std::vector<Ref<RawImage>> images, std::vector<Ref<Camera>> cameras) {
    renders.erase(name);
    Render& render = renders[name];
    render.texture = std::make_shared<RenderTexture>(RENDER_SIZE, RENDER_SIZE);
    render.texture->name = name;
    render.images = std::move(images);
    render.cameras = std::move(cameras);
    for (const Ref<RawImage>& image : render.images) {
        image->texture = *render.texture;
        image->SetEnabled(true);
    }
    for (const Ref<Camera>& camera : render.cameras) {
        camera->target = *render.texture;
        camera->SetEnabled(true);
    }
}

}
