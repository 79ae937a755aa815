/*
 * Decides whether an opening direction is due, plays it over the screen and remembers that it was
 * seen. IsPlayOpeningDirection and SaveDirectionAlreadyWatched find their entry through the same
 * SlotOf, so what one writes the other reads. PlayOpeningDirectionProc waits for open dialogs,
 * loads the scene and its sounds, lets PlayScene follow the animator to its end, and may show the
 * news. The direction is marked as watched only at the very end.
 */
#include "outgame/map/OpeningDirectionSequence.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "model/map/OpeningDirection.h"
#include "net/NetworkManager.h"
#include "outgame/map/UIOpeningDirectionConfirmDialog.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell::OpeningDirectionSequence {

// ---- Which ones

struct SaveSlot {
    SaveData::Key key;
    std::string id;
};

// Directions of one event share a slot under the event's ID, so seeing one marks them all. The
// others, and event directions with event ID 0, are kept by their own ID.
static SaveSlot SlotOf(const Net::OpeningDirection& direction) {
    const bool isOfEvent = direction.DirectionType == Net::DirectionType::Event && direction.EventId;
    if (isOfEvent) return {SaveData::Key::EventStart, std::to_string(direction.EventId)};
    return {SaveData::Key::OpeningDirection, std::to_string(direction.Id)};
}

bool IsPlayOpeningDirection(const Net::OpeningDirection& direction) {
    // The end itself still counts: at exactly EndAt the direction can play, a moment later it
    // cannot.
    const bool isExpired = direction.EndAt < GlobalDataManager::I()->Time.CurrentTime();
    if (direction.AssetName.empty() || isExpired || TutorialManager::I()->IsTutorialPlaying) return false;
    const SaveSlot slot = SlotOf(direction);
    // SaveDirectionAlreadyWatched writes 1, and a stored value of 1 or more keeps the direction
    // from playing again.
    return SaveData::GetInt(slot.key, slot.id) < 1;
}

void SaveDirectionAlreadyWatched(const Net::OpeningDirection& direction) {
    const SaveSlot slot = SlotOf(direction);
    SaveData::SetInt(slot.key, slot.id, 1);
    SaveData::Save();
}

// ---- One of them

// The scene's animator tells when it waits for the player, and when it is over.
static Routine PlayScene(Ref<GameObject> effect) {
    const Ref<Animator> animator = effect->GetComponent<Animator>();
    Ref<UIOpeningDirectionConfirmDialog> dialog;
    // An effect without an animator ends the loop before its first turn, so there is nothing to
    // wait for.
    while (animator && !animator->CurrentState().IsName("End")) {
        const bool isWaiting = animator->CurrentState().IsName("WaitOK");
        // The waiting state lasts many frames, and this keeps the loop from making a new dialog in
        // each of them.
        if (isWaiting && !dialog.WasSet()) {
            dialog = Instantiate<UIOpeningDirectionConfirmDialog>(World::I().Root());
            dialog->OpenDialog(true, {}, [inner = effect->FindComponent<Animator>()] {
                // The flag is set on the animator found inside the effect, which is checked first
                // because it may be gone by the time the player clicks.
                if (inner) inner->SetBool("ClickOK", true);
            });
        } else if (!isWaiting && dialog) {
            Utility::DestroySceneObject(dialog, true);
        }
        co_await NextFrame();
    }
    // The animator can reach its end without a turn of the loop that clears the dialog, so it is
    // also cleared here.
    Utility::DestroySceneObject(dialog, true);
}

Routine PlayOpeningDirectionProc(std::shared_ptr<Net::OpeningDirection> direction, bool isShowNews) {
    const Ref<CommonUIManager> ui = CommonUIManager::I();
    while (ui->IsOpenDialog() || ui->IsOpenWebView() || ui->IsOpenGuideDialog()) co_await NextFrame();

    // Held until the routine ends, by whichever way. The guard on the effect is made later and so
    // runs earlier: the scene is gone before the locks are released.
    const Guard locks = ui->HoldAllLocks();
    std::string bundle = direction->AssetName;  // whose name has no capitals
    // The bundle is asked for in small letters, the asset inside it by its name as given. The
    // letter is taken as unsigned because std::tolower is undefined for negative values other than
    // EOF.
    std::ranges::transform(bundle, bundle.begin(), [](unsigned char letter) { return char(std::tolower(letter)); });
    const auto scene =
        co_await AssetBundleLoader::I()->LoadSync<GameObject>(bundle, {.assetName = direction->AssetName});
    // A failed load leaves the direction unwatched, so it can be tried again later.
    if (!scene || !scene.value) co_return;
    const Ref<SoundManager> sound = SoundManager::I();
    // An ID of 0 means no sound. Both are loaded before the scene is made, so that they can start
    // together with it.
    for (const std::uint32_t id : {direction->SoundId, direction->JingleId})
        if (id) co_await sound->LoadSESync(id);

    const Ref<GameObject> effect = Utility::InstantiateSceneObject(*scene.value);
    const Guard end([effect] { Utility::DestroySceneObject(effect); });
    if (direction->SoundId) sound->PlaySE(direction->SoundId);
    if (direction->JingleId) sound->PlayJingle(direction->JingleId);
    co_await PlayScene(effect);

    if (isShowNews && !direction->NewsUrl.empty()) {
        const std::string address = Net::NetworkManager::I()->Settings().ApiBaseUri + direction->NewsUrl;
        // The routine waits here until the news are closed, and the finished scene stays behind
        // them till then.
        co_await Ask<>([&](Reply<std::monostate> closed) { ui->OpenWebViewNews(address, [closed] { closed(); }); });
    }
    if (direction->SoundId) sound->UnloadSE(direction->SoundId);
    SaveDirectionAlreadyWatched(*direction);
}

}
