/*
 * Gives skills and items their shared effects on a running stage: combo and score, waiting for a
 * tap, setting off or breaking items, music and overlays. The functions keep no state of their own
 * and work through the game's managers. Those that last are routines, and look again at the stage
 * or the item after waiting, since either may have changed. Locks and overlays are handed out as
 * guards, which undo them when they go.
 */
#include "ingame/skill/Powers.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/player/InputManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell::Powers {

constexpr float POP_SECONDS = 0.45f;
constexpr float POP_SCALE = 1.3f;

// Beyond the walls or the ceiling an item would never come to rest.
constexpr Vec2 FIELD_MIN{-2.8f, 2.2f}, FIELD_MAX{2.8f, 9.6f};

// A pause is not the end: any mode besides playing and pause counts as over.
bool IsStageOver() { return !GameManager::I()->IsPlayingMode() && !GameManager::I()->IsPauseMode(); }

void AddCombo(int count) {
    GameManager& game = *GameManager::I();
    // The time is extended before the first step, and not at all for a count of 0 or less or a
    // combo that is already running.
    if (count > 0 && game.CurrentCombo() < 1) game.ExtendComboExpireTime(game.StartComboExpireTime);
    for (int i = 0; i < count; ++i) {
        game.AddCombo(1);
        UIManager::I()->SetCombo(game.CurrentCombo(), game.CurrentComboSerialNumber());
    }
}

void AddScore(int points) {
    // The game's total and the HUD are told separately, so both calls are needed to keep them in
    // step.
    GameManager::I()->AddScore(points);
    UIManager::I()->AddScore(points);
}

// ---- The finger

Vec2 TouchedPlace() { return GameManager::I()->MainCamera()->ScreenToWorld({Input::I().PointerPosition(), 0}); }

Routine WaitTap() {
    co_await Until([] { return IsStageOver() || (Input::I().IsPointerHeld() && !GameManager::I()->IsPauseMode()); });
}

Guard LockShots() {
    const Ref<GameManager> game = GameManager::I();
    // A counter, not a flag: with two guards alive it stands at 2, and letting go of one still
    // leaves a lock.
    ++game->shotLocks;
    InputManager::I()->Reset();
    return Guard({game.Get(), [game] { --game->shotLocks; }});
}

// ---- Items

Routine SetOffItem(int itemId, Vec2 place) {
    if (IsStageOver()) co_return;
    const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(itemId);
    if (!item) co_return LogError(fmt::format("itemData is null. ItemId = {}", itemId));
    const Vec2 local = FieldManager::I()->CharaSpaceTrans().WorldPlacement().Inside({place, 0});
    // The place is turned into field coordinates before it is limited, as the bounds are given in
    // those. A local (4, 1) becomes (2.8, 2.2).
    item->Emit(glm::clamp(local, FIELD_MIN, FIELD_MAX), Vec2(0), Vec3(0));
    item->PunchScaleAnimation(POP_SECONDS, POP_SCALE);

    // Something else may get it first, and then its bubble has another life.
    const double popped = World::I().clock.Time() + POP_SECONDS;
    // Ends in two ways: the item has popped up, lies still and no pause is on, or it has left the
    // field. The first must hold all at once, so a pause delays the break.
    co_await Until([&] {
        const bool isReady = World::I().clock.Time() >= popped && item->IsSteady() && !GameManager::I()->IsPauseMode();
        return isReady || !item->IsValidInField();
    });
    // Asked once more, because the wait also ends for an item that is gone, and the stage may have
    // ended meanwhile.
    if (item->IsValidInField() && !IsStageOver()) item->BreakBySkill();
}

static std::vector<Ref<BubbleItem>> FindItems(int itemId) {
    std::vector<Ref<BubbleItem>> found;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (const auto item = Ref<BubbleItem>::From(bubble); item && item->ItemId() == itemId && item->IsValidInField())
            found.push_back(item);
    return found;
}

int CountItems(int itemId) { return int(FindItems(itemId).size()); }

Routine BreakItems(int itemId, int count, std::string poolName) {
    std::vector<Ref<BubbleItem>> items = FindItems(itemId);
    Utility::ShuffleSelf(items, GameRandom());
    // Limits the count to what is there: 5 of 3 items gives 3, and -1 gives none. The shuffle
    // before makes it a chance pick.
    items.resize(std::clamp(count, 0, int(items.size())));
    const auto pool = SkillEffects::I()->FindSkillEffectPool(poolName);
    // An unknown name is logged, and the items then break at once without an effect. An empty name
    // does the same silently.
    if (!pool && !poolName.empty()) LogError("GetEmptyBreakePool is null,name: " + poolName);
    for (const auto& item : items) {
        // The item may leave the field while the effect plays on it, so its validity is checked
        // when the break is due.
        const Action<> breakIt(item.Get(), [item] {
            if (item->IsValidInField()) item->Break();
        });
        if (pool) pool->PlayOn(*item, 0, breakIt);
        else breakIt();
    }
    // Keeps the routine alive while a chosen item is still in the field with this effect on it.
    const auto isMarked = [&](const auto& item) { return item->IsValidInField() && item->HasSkillEffect(poolName); };
    while (std::ranges::any_of(items, isMarked)) co_await NextFrame();
}

// ---- Music

void PlayMusic(int bgmId) {
    if (const auto sound = SoundManager::I()) sound->PlayBGM(bgmId, 0);
}

void PlayStageMusic() { PlayMusic(GameManager::I()->InGameData().BgmId); }

// ---- Over the HUD

GameObject& ShowOverlay(GameObject& pattern) {
    GameObject& overlay = Copy(pattern, UIManager::I()->Object());
    // Inactive canvases get the camera too, so that parts switched on later have it.
    for (const auto& canvas : overlay.FindComponents<Canvas>(Inactive::Include))
        canvas->camera = GameManager::I()->UICamera();
    return overlay;
}

Guard HoldOverlay(GameObject& overlay) { return Guard({&overlay, &GameObject::Destroy}); }

}
