#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/save/SaveData.h"
#include "engine/app/Options.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"
#include "net/NetworkManager.h"
#include "platform/sdk/YbSdkManager.h"

// How the game starts, once the boot scene's managers are awake.
namespace Orbwell {

void SceneManager::Init() {
    if (camera) camera->backgroundColor = Constant::COLOR_WHITE;
    Device::I().keepsAwake = true;

    // What outlives a return to the title, in whatever state that found it.
    EventSystem::I().isEnabled = true;
    Input::I().isMultiTouch = true;
    World::I().clock.SetScale(1);

    ConnectPublisher();
    StartRoutine(PlayBoot());
}

// The law limits how long and how late minors may play.
static void TellGameTime(YbSdkManager::GameTimeData report) {
    const auto tell = [](const std::string& title, const std::string& body) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, title, body, [](Dialog::Result result) {
            if (result == Dialog::Result::OK) YbSdkManager::Instance().SwitchAccount();
        });
    };
    if (report.addictionStatus == "1") tell("防沉迷提醒", report.addictionMsg);
    else if (report.curfewStauts == "1") tell("宵禁提醒", report.curfewMsg);
}

void SceneManager::ConnectPublisher() {
    YbSdkManager& publisher = YbSdkManager::Instance();
    publisher.SetFullScreen();
    publisher.SetSwitchAccountCallBack({this, &SceneManager::BackToTitleForceNew});
    publisher.SetPhoneLevel([](int frameRate) { LowFps = frameRate; });
    publisher.SetOnAddGameTimeCallBack(&TellGameTime);
}

// It is the one thing that is still there when the game starts anew, unless its cache was cleared. Until the server
// names its own manifest, the one that came with the program will do.
static Routine PrepareAssets() {
    if (!AssetBundleLoader::I()) AssetBundleLoader::Create();
    const Ref<AssetBundleLoader> loader = AssetBundleLoader::I();
    if (const auto network = Net::NetworkManager::I()) loader->SetAssetBaseUri(network->Settings().AssetBaseUri);
    loader->EndReboot();
    if (loader->GetCurrentManifestHash().empty()) loader->RequestLoadingManifest(loader->OwnManifestHash());
    while (loader->HasLoading()) co_await NextFrame();
    if (const auto network = Net::NetworkManager::I())
        network->SetAssetBundleManifest(loader->GetCurrentManifestHash());
}

Routine SceneManager::PlayBoot() {
    CommonUIManager& ui = commonUIManagerTemplate.Instantiate(Object());
    // Who comes back to the title has a dark screen, which must not flash.
    if (SaveData::GetInt(SaveData::Key::ShowTitle)) ui.ShowFade(0, 1, 1);
    co_await PrepareAssets();
    const SceneType first = ValueOf<SceneType>(std::exchange(Options::I().scene, {})).value_or(SceneType::Opening);
    if (first != SceneType::Opening && first != SceneType::PrepareOpening) co_await SkipTitle();
    ChangeScene({first});
}

}
