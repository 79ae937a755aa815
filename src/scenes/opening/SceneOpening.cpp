/*
 * Opens the title at once and then does the start-up work behind it, one awaited step after
 * another: provision, the list of initial assets, music, messages, sounds, the local save, and
 * last the large download with its progress on the title. When that is done it presses the tap
 * area itself after a short pause. What a login needs is thus in place before the automatic tap.
 */
#include "scenes/opening/SceneOpening.h"
#include "assets/AssetBundleLoader.h"
#include "assets/DownloadList.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/device/Input.h"
#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "model/account/GameProvision.h"
#include "platform/native/Native.h"
#include "scenes/opening/StartUp.h"
#include "scenes/opening/UIOpeningTitle.h"
#include "ui/fit/RectLayout.h"

namespace Orbwell {

constexpr const char* TITLE_MUSIC = "bgm_0001";
constexpr float SECONDS_BEFORE_OWN_TAP = 0.5f;

// OnFocus clears isLogining whether focus comes or goes, so a login view that ended without an
// answer doesn't block later taps.
void SceneOpening::OnWake() { World::I().onFocus.Add(this, &SceneOpening::OnFocus); }

Routine SceneOpening::PrepareSync() {
    Input::I().isMultiTouch = false;
    versionText->text = "Version " + NetworkNative::getNativeVersionName();
    RectLayout::AddSafeAreaAnchoredPositionTop(versionText->Rectangle());
    CommonUIManager::I()->HideFade();
    openingUI->Open();

    co_await StartUp::Provision();
    // Shared with the routine that fills it; the names in it are needed further down for the
    // download.
    const auto assets = std::make_shared<Net::GameInitialAssetsResponse>();
    co_await StartUp::FetchInitialAssets(assets);

    const Ref<SoundManager> sound = SoundManager::I();
    // The music is loaded by itself ahead of the large download, so it can play during the wait.
    co_await AssetBundleLoader::I()->LoadSync(TITLE_MUSIC, {.isOptional = true});
    openingUI->PlayTitleBGM();
    co_await MessageManager::I()->LoadMessage();
    sound->LoadCommonSE();
    SaveData::SetInt(SaveData::Key::ShowTitle, {}, 0);
    openingUI->EnableCacheButton();
    // The action is set before the download starts, and leads through the consent to the login.
    openingUI->SetOnStartButtonAction({this, &SceneOpening::OnClickStart});
    GlobalDataManager::I()->LoadSaveData();
    co_await NextFrame();
    co_await SceneAbstract::PrepareSync();

    co_await StartUp::LoadCpkInfoData();
    // The title is told of the start before the first progress arrives, and of the finish after
    // the download has been awaited.
    openingUI->OnLoadedStart();
    const DownloadList missing({assets->AssetBundleNames.begin(), assets->AssetBundleNames.end()},
                               {assets->CpkFileNames.begin(), assets->CpkFileNames.end()});
    co_await DownloadList::Download(missing,
                                    {this, [this](float loaded, float all) { openingUI->SetProgress(loaded, all); }},
                                    DownloadList::OnBundleError::OfferRetry);
    openingUI->OnLoadedFinish();

    sound->ChangeMixer(AudioMixerControl::MIXER_TYPE::WORLD);
    // Started and not awaited, so PrepareSync can end while the pause before the tap runs.
    StartRoutine(TapByItself());
}

Routine SceneOpening::TapByItself() {
    co_await Seconds(SECONDS_BEFORE_OWN_TAP);
    openingUI->OnClickTapArea();
}

}
