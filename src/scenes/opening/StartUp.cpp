/*
 * Brings in what the game needs before it can run, as routines to be awaited one after the other.
 * Server requests mostly go through `Insist`, which repeats them until they succeed, and the
 * answers end up in shared managers where later steps read them. The order matters: `Provision`
 * gives the asset loader its manifest before anything is loaded from a bundle, and the advices
 * must be saved before their pictures can be named. `SkipTitle` shows the whole sequence for a
 * start without the title.
 */
#include "scenes/opening/StartUp.h"
#include "assets/AssetBundleLoader.h"
#include "assets/DownloadList.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/GameProvision.h"
#include "model/account/TutorialDataSave.h"
#include "model/account/UserTop.h"
#include "model/stage/Advice.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr const char* cpkInfoDataAb = "cpkinfodata.ab";

// Longer than the way back to the title takes, which is where most errors lead.
constexpr float SECONDS_BETWEEN_TRIES = 2;

// `api` is taken by value, so the routine keeps it alive over all its tries, even when the caller
// passes a temporary as `FetchInitialAssets` does. `answer` is shared with the caller and filled
// before the routine ends.
template<class Api>
static Routine Insist(Api api, Shared<typename Api::Response> answer) {
    // Added once, ahead of the loop, so that repeated tries do not pile up handlers.
    api.onSuccess.Add([answer](typename Api::Response& response) { *answer = response; });
    while (!co_await Net::WaitForApi(api)) co_await RealSeconds(SECONDS_BETWEEN_TRIES);
}

// ---- Before anybody is known

Routine StartUp::Provision() {
    const auto provision = std::make_shared<Net::GameProvisionResponse>();
    Net::GameProvisionApi api;
    api.HoldWhileSent(&Waiting::Plain);
    co_await Insist(api, provision);

    const Ref<AssetBundleLoader> loader = AssetBundleLoader::I();
    loader->EndReboot();
    // Only asked for here. The wait for it is at the end, so the manifest can load while the
    // player reads the notice below.
    loader->RequestLoadingManifest(provision->Hash);
    Net::NetworkManager::I()->SetAssetBundleManifest(provision->Hash);

    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    all->IsShowAgreeDialog = provision->IsTermsUpdated;
    all->ConfirmDialogParam = provision->ForceConfirmDialogs;
    all->NetCacheVersion = provision->ExcelVersion;
    all->ReleaseFlag->IsReleaseKoloCoordination = provision->IsReleaseKoloCoordination;

    // A recommendation only: after OK the start goes on with the version at hand.
    if (provision->RecommendVersionUpdate) {
        WaitForCommonDialog notice("", TextOf(Message::NETWORK_DIALOG_RECOMMEND_VERSIONUP));
        co_await notice.DialogOK();
    }
    while (!loader->Initialized()) co_await NextFrame();
}

Routine StartUp::FetchInitialAssets(Shared<Net::GameInitialAssetsResponse> assets) {
    return Insist(Net::GameInitialAssetsApi(), assets);
}

// Returns only when the list has been stored. A load that succeeds without a table also reports
// the failure to the player.
Routine StartUp::LoadCpkInfoData() {
    const auto table = co_await AssetBundleLoader::I()->LoadSync<CpkInfoData>(cpkInfoDataAb);
    if (table.value) {
        AssetBundleLoader::I()->CpkInfos = table.value->list;
        co_return;
    }
    if (table) GiveUpLoading(TextOf(Message::LOAD_CPKINFODATA_FAILD));
    // Never true, so whoever awaits this routine goes no further without the list.
    co_await Until([] { return false; });
}

// ---- For a player

Routine StartUp::FetchAdvices() {
    const auto answer = std::make_shared<Net::AdviceListResponse>();
    co_await Insist(Net::AdviceListApi(), answer);
    Data().Advices.Save(answer->Advices);
}

// A loading screen can do without its picture.
Routine StartUp::LoadAdvicePictures() {
    std::vector<std::string> names;
    for (const Net::Advice& advice : Data().Advices.GetAllByList()) names.push_back(advice.ImagePrefix);
    // The names come from what `FetchAdvices` has saved. Without advices there is nothing to ask
    // for.
    if (!names.empty()) co_await AssetBundleLoader::I()->LoadSync(names, {.isShowLoading = false, .isQuiet = true});
}

// Tried once: success changes the scene, and failure is left to `onError`.
void StartUp::RequestUserTop(Action<> onError) {
    Data().UserTopApi([](Net::UserTopResponse&) { SceneManager::I()->ChangeScene({SceneType::OutGame, true}); },
                      std::move(onError));
}

// ---- Without the title

Routine SceneManager::SkipTitle() {
    co_await StartUp::Provision();
    co_await MessageManager::I()->LoadMessage();
    SoundManager::I()->LoadCommonSE();
    GlobalDataManager::I()->LoadSaveData();
    co_await StartUp::LoadCpkInfoData();
    co_await StartUp::FetchAdvices();
    // `Ask` makes the callback something to await. Unlike `RequestUserTop`, this leaves the scene
    // as it is.
    co_await Ask<>([](auto done) { Data().UserTopApi([done](Net::UserTopResponse&) { done(); }); });
}

}
