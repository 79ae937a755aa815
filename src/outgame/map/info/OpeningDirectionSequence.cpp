#include "outgame/map/info/OpeningDirectionSequence.h"
#include "assets/AssetBundleLoader.h"
#include "core/animation/AnimationEvents.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "model/map/OpeningDirection.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/info/HighlightObject.h"
#include "outgame/map/info/UICompletedMissionDirectionConfirmDialog.h"
#include "outgame/map/info/UIOpeningDirectionConfirmDialog.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell::OpeningDirectionSequence {

// ---- Which ones

struct SaveSlot {
    SaveData::Key key;
    std::string id;
};

static SaveSlot SlotOf(const Net::OpeningDirection& direction) {
    const bool isOfEvent = direction.DirectionType == Net::DirectionType::Event && direction.EventId;
    if (isOfEvent) return {SaveData::Key::EventStart, std::to_string(direction.EventId)};
    return {SaveData::Key::OpeningDirection, std::to_string(direction.Id)};
}

bool IsPlayOpeningDirection(const Net::OpeningDirection& direction) {
    if (direction.AssetName.empty() || direction.IsExpire() || TutorialManager::I()->IsTutorialPlaying) return false;
    const SaveSlot slot = SlotOf(direction);
    return SaveData::GetInt(slot.key, slot.id) < 1;
}

bool IsPlayOpeningDirections() { return std::ranges::any_of(Data().OpeningDirections, &IsPlayOpeningDirection); }

void SaveDirectionAlreadyWatched(const Net::OpeningDirection& direction) {
    const SaveSlot slot = SlotOf(direction);
    SaveData::SetInt(slot.key, slot.id, 1);
    SaveData::Save();
}

// ---- All that are due

using Direction = Shared<Net::OpeningDirection>;

static bool IsOfCompletedMission(const Net::OpeningDirection& direction) {
    return direction.DirectionType == Net::DirectionType::CompletedMission;
}

static std::vector<Direction> PlayList() {
    const auto& all = Data().OpeningDirections;
    std::vector<Direction> list;
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (!IsOfCompletedMission(all[i]) && IsPlayOpeningDirection(all[i])) list.push_back(all.Share(i));
        if (int(list.size()) >= GlobalDataManager::I()->OpeningDirectionPlayLimitCount) break;
    }
    for (std::size_t i = 0; i < all.size(); ++i)
        if (IsOfCompletedMission(all[i]) && IsPlayOpeningDirection(all[i])) list.push_back(all.Share(i));
    return list;
}

static std::optional<MapState> PlaceOnMap() {
    const auto map = OutGameUI::ShownMap();
    return map ? std::optional(map->State()) : std::nullopt;
}

// In the draws, a shop, a guide event or another scene, say, or on his way there. A lesson may begin as they close.
static bool IsPlayerElsewhere(std::optional<MapState> place) {
    const Ref<SceneManager> scenes = SceneManager::I();
    return PlaceOnMap() != place || scenes->IsSubSceneChangeWorking() ||
           scenes->GetSubSceneType(true) != SceneType::Map || OutGameUI::I()->IsFading() || OutGameShield::IsFilled() ||
           CommonUIManager::I()->HasWindowOpen() || TutorialManager::I()->IsTutorialPlaying;
}

// What a link leads to loads in steps, and for a frame or two between them nothing is open.
static Routine UntilPlayerIsBack(std::optional<MapState> place, bool hasLink, Shared<Guard> locks) {
    const int framesOfRest = hasLink ? 10 : 1;
    while (CommonUIManager::I()->IsOpenWebView()) co_await NextFrame();  // the page that has led him there
    bool wasElsewhere = false;
    for (int rest = 0;; co_await NextFrame()) {
        const bool isElsewhere = IsPlayerElsewhere(place);
        rest = isElsewhere ? 0 : rest + 1;
        if (rest == framesOfRest) break;
        if (!isElsewhere) continue;
        wasElsewhere = true;
        locks->GiveBack();
    }
    if (wasElsewhere) *locks = CommonUIManager::I()->HoldAllLocks();
}

// Each is the scene manager's own: its dialog may lead away from the map, and it has been watched all the same.
Routine PlayOpeningDirections(Shared<Guard> locks) {
    const std::vector<Direction> list = PlayList();
    const auto place = PlaceOnMap();
    for (const Direction& direction : list) {
        co_await SceneManager::I()->StartRoutine(PlayOpeningDirectionProc(direction, true, direction == list.back()));
        co_await UntilPlayerIsBack(place, !direction->NewsUrl.empty(), locks);
    }
}

// ---- One of them

// Where the out-game's camera draws it, over header and footer.
static GameObject& Stage() { return OutGameUI::IsValid() ? OutGameUI::I()->Object() : World::I().Root(); }

static UIOpeningDirectionConfirmDialog& CreateConfirmDialog(const Net::OpeningDirection& direction, bool isLast) {
    if (!IsOfCompletedMission(direction)) return Instantiate<UIOpeningDirectionConfirmDialog>(Stage());
    auto& dialog = Instantiate<UICompletedMissionDirectionConfirmDialog>(Stage());
    dialog.SetIsLastDirection(isLast);
    dialog.ActionUrl = direction.NewsUrl;
    return dialog;
}

// Scenes may give cues. None means anything so far.
static void OnAnimationEvent(std::string) {}

// The scene's animator tells when it waits for the player, and when it is over. Until then he is covered.
static Routine PlayScene(Direction direction, Ref<GameObject> pattern, bool isLast, Guard covered) {
    const Ref<GameObject> effect = Utility::InstantiateSceneObject(*pattern, Stage());
    const Ref<HighlightObject> highlight = HighlightObject::Create(*direction);
    Ref<UIOpeningDirectionConfirmDialog> dialog;
    const Guard end([&] {
        Utility::DestroySceneObject(effect);
        Utility::DestroySceneObject(highlight);
        Utility::DestroySceneObject(dialog);
    });

    if (const auto cues = effect->FindComponent<AnimationEventReceiver>()) cues->SetTrigger(&OnAnimationEvent);
    if (direction->SoundId) SoundManager::I()->PlaySE(direction->SoundId);
    if (direction->JingleId) SoundManager::I()->PlayJingle(direction->JingleId);
    if (highlight) highlight->PlayStartAnimation();

    const Ref<Animator> animator = effect->GetComponent<Animator>();
    while (animator && !animator->CurrentState().IsName("End")) {
        if (!animator->CurrentState().IsName("WaitOK")) {
            Utility::DestroySceneObject(dialog);
        } else if (!dialog) {
            covered.GiveBack();
            dialog = CreateConfirmDialog(*direction, isLast);
            dialog->OpenDialog(true, {}, [animator, highlight] {
                if (highlight) highlight->PlayFinishAnimation();
                if (animator) animator->SetBool("ClickOK", true);
            });
        }
        co_await NextFrame();
    }
}

// One that can't be had stays unwatched.
Routine PlayOpeningDirectionProc(Direction direction, bool isShowNews, bool isLastDirection) {
    const Ref<CommonUIManager> ui = CommonUIManager::I();
    while (ui->IsOpenDialog() || ui->IsOpenWebView() || ui->IsOpenGuideDialog()) co_await NextFrame();
    const Guard locks = ui->HoldAllLocks();
    Guard covered = Waiting::Covered();  // or the back key asks whether he leaves, and the scene opens below that

    const auto scene = co_await AssetBundleLoader::I()->LoadSync<GameObject>(
        ToLower(direction->AssetName), {.assetName = direction->AssetName, .isOptional = true});
    if (!scene.value) co_return;
    const Ref<SoundManager> sound = SoundManager::I();
    for (const std::uint32_t id : {direction->SoundId, direction->JingleId})
        if (id) co_await sound->LoadSESync(id);

    co_await PlayScene(direction, scene.value, isLastDirection, std::move(covered));

    // That of a completed mission is no page, but where its reward is.
    if (isShowNews && !direction->NewsUrl.empty() && !IsOfCompletedMission(*direction)) {
        const std::string address = Net::NetworkManager::I()->Page(direction->NewsUrl);
        co_await Ask<>([&](auto closed) { ui->OpenWebViewNews(address, closed); });
    }
    if (direction->SoundId) sound->UnloadSE(direction->SoundId);
    SaveDirectionAlreadyWatched(*direction);
}

}
