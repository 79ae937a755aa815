/*
 * Free functions without state of their own: the cover belongs to the top that is shown, seen
 * openings and endings lie in SaveData under the event's id, and a top's answer goes into
 * ServerDataManager. SaveTop settles the saved ending first and then overwrites the shared data.
 * The loaders lower the case of a path, and test their target again after the wait, as it can be
 * gone by then.
 */
#include "events/framework/top/EventUtilityBase.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/StageData.h"
#include "data/save/SaveData.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiFadeBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/StandbyBonus.h"

namespace Orbwell {

// ---- The cover

static Ref<EventTopUiFadeBase> Fade() {
    // Null without a top and also for a top whose optional fade isn't set, so callers need one
    // test for both.
    const auto top = EventTopManagerBase::I();
    return top ? top->EventTopUiManager()->EventTopUiFade() : nullptr;
}

void EventUtilityBase::ShowFade(Color color, Action<> onComplete, float seconds, Ease ease) {
    if (const auto fade = Fade()) fade->Show(color, seconds, ease, std::move(onComplete));
}

void EventUtilityBase::ShowFade(int maskFadeType, Action<> onComplete, float seconds, Ease ease) {
    if (const auto fade = Fade()) fade->Show(maskFadeType, seconds, ease, std::move(onComplete));
}

void EventUtilityBase::HideFade(Action<> onComplete, float seconds, Ease ease) {
    if (const auto fade = Fade()) fade->Hide(seconds, ease, std::move(onComplete));
}

// ---- What the player has seen

static bool IsPlayed(SaveData::Key key, int eventId) { return SaveData::GetInt(key, std::to_string(eventId)) > 0; }

static void SavePlayed(SaveData::Key key, int eventId) {
    // Negative ids are never written. Any other, 0 included, gets 1, which IsPlayed reads as seen
    // because it is above 0.
    if (eventId < 0) return;
    SaveData::SetInt(key, std::to_string(eventId), 1);
    SaveData::Save();
}

bool EventUtilityBase::IsPlayedOp(int eventId) { return IsPlayed(SaveData::Key::EventOpening, eventId); }
bool EventUtilityBase::IsPlayedEd(int eventId) { return IsPlayed(SaveData::Key::EventEnding, eventId); }
void EventUtilityBase::SaveOpPlayed(int eventId) { SavePlayed(SaveData::Key::EventOpening, eventId); }
void EventUtilityBase::SaveEdPlayed(int eventId) { SavePlayed(SaveData::Key::EventEnding, eventId); }

static bool HasNothingYet(const Net::EventTopResponse& top) {
    // The first block that is there decides: beside a ranking, total points aren't looked at.
    // Without a block or a point status the result is false, which keeps a saved ending.
    if (top.FixedTermRankingEvent) return top.FixedTermRankingEvent->IsEventNotPlayed();
    if (top.AdventureEvent) return !top.AdventureEvent->HasPoint();
    const auto points = top.TotalPointEvent ? top.TotalPointEvent->UserPointEventStatus : nullptr;
    return points && points->Point == 0;
}

// An event comes again with the same id. Who begins it anew has seen only the end of the last time.
static void ForgetLastEnding(const Net::EventTopResponse& top) {
    // With a saved ending for event 12 and 0 total points, the key "12" is deleted; with 5 points
    // it stays. The mark of the opening isn't touched.
    if (!top.Event || !EventUtilityBase::IsPlayedEd(top.Event->Id) || !HasNothingYet(top)) return;
    SaveData::DeleteKey(SaveData::Key::EventEnding, std::to_string(top.Event->Id));
    SaveData::Save();
}

void EventUtilityBase::SaveTop(const Net::EventTopResponse& top) {
    ForgetLastEnding(top);
    ServerDataManager& data = Data();
    // User and team are replaced only if the answer has them. The event and its opening directions
    // are overwritten in any case, so that none of an earlier event stay behind.
    if (top.User) data.SaveUser(top.User);
    data.CurrentGameEvent = top.Event;
    data.OpeningDirections = top.OpeningDirections;
    if (top.UserEventTeam) data.UpdateTeam(top.UserEventTeam);
    data.StandbyBonus.Save(top.StandbyBonuses);
    Untold::Add(top);
}

// ---- Content

void EventUtilityBase::LoadModel(Ref<GameObject> parent, const std::string& path, bool isActive,
                                 Action<Ref<GameObject>> onLoaded) {
    // Captures by value, as the load may end after this function has returned. onLoaded is called
    // on both ways, with null if the template or the parent is missing, so that whoever waits goes
    // on.
    const auto make = [=](Ref<GameObject> original) {
        if (!original)
            LogError("[EventUtility - LoadModel] The asset you want to load is null.(AssetPath:" + path + ")");
        onLoaded(original && parent ? Ref(Utility::InstantiateSceneObject(*original, parent, isActive)) : nullptr);
    };
    AssetBundleLoader::I()->Load<GameObject>(ToLower(path), make, {}, {.isOptional = true});
}

// ---- Pictures

void EventUtilityBase::SetSprite(Image& image, Ref<Sprite> sprite, SpriteSizeApply size) {
    // The new sprite goes in before the size is read, so that the natural size is its own and not
    // that of the one before.
    image.sprite = sprite;
    image.SetEnabled(true);
    const Vec2 natural = image.NaturalSize(), present = image.Rectangle().Size();
    if (size == SpriteSizeApply::None || natural.x <= 0 || natural.y <= 0) return;
    // A natural size of 200 x 100 in an image of 300 x 50: WithHeight scales by 50 / 100 = 0.5 to
    // 100 x 50, WithWidth by 300 / 200 = 1.5 to 300 x 150, and NativeSize gives 200 x 100. The
    // test above keeps zero out of the division.
    const float scale = size == SpriteSizeApply::WithHeight  ? present.y / natural.y
                        : size == SpriteSizeApply::WithWidth ? present.x / natural.x
                                                             : 1;
    image.Rectangle().SetSize(natural * scale);
}

// The path is taken by value: the routine goes on after the call, when a referenced string could
// be gone.
Routine EventUtilityBase::LoadSpriteToImage(Ref<Image> image, std::string path, SpriteSizeApply size) {
    if (image && path.empty()) image->SetEnabled(false);
    if (!image || path.empty()) co_return;
    const auto sprite = co_await LoadAssetRecord<Sprite>(path);
    // If nothing was loaded, the image keeps its former sprite and stays as visible as it was.
    if (image && sprite.value) SetSprite(*image, sprite.value, size);
}

Routine EventUtilityBase::LoadSpriteToSpriteRenderer(Ref<SpriteRenderer> renderer, std::string path) {
    if (renderer && path.empty()) renderer->SetEnabled(false);
    if (!renderer || path.empty()) co_return;
    const auto sprite = co_await LoadAssetRecord<Sprite>(path);
    if (!renderer || !sprite.value) co_return;
    // Shown only once the sprite is in place, so a hidden renderer doesn't appear with its old
    // picture.
    renderer->sprite = sprite.value;
    renderer->SetEnabled(true);
}

}
