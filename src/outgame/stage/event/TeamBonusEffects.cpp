/*
 * Plays a stage's stand-by bonuses over an event's team. Show clears the previous run and starts a
 * routine, which waits for the scenery, the sound and two effect assets, puts a glow on the
 * members expected at the stage, and then pops up the bonus texts one by one at the mark of the
 * next member. The copies it makes are kept in a list so that Clear can stop the routine and
 * remove them together. The scenery may vanish during any wait, which is why it is tested again
 * and again.
 */
#include "outgame/stage/event/TeamBonusEffects.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/StandbyBonus.h"
#include "model/stage/Stage.h"
#include "outgame/stage/BonusPopUp.h"
#include "outgame/stage/event/EventStagePresentation.h"

namespace Orbwell {

constexpr const char* EventPickUpCharaEffectPath = "team_event_standbypomm_ef";
constexpr const char* EventPickUpCharaTargetEffectPath = "team_event_standbypomm_target_ef";
constexpr float LIGHT_UP_TIME = 0.5f;
constexpr Vec2 BELOW_MARK{0, -105};  // before the face, for the mark would cover it

void TeamBonusEffects::Show(Shared<Net::Stage> stage, Ref<EventStagePresentation> scenery) {
    Clear();
    // Without scenery or bonuses, the call amounts to a Clear. With scenery, the stage must not be
    // null.
    if (scenery && !stage->StandbyBonuses.empty())
        RestartRoutine(eventBonusEffectRoutine, ShowTeamEventBonusEffect(std::move(stage), scenery));
}

void TeamBonusEffects::Clear() {
    eventBonusEffectRoutine.Stop();
    // The list is emptied before the loop. The null test is needed because the copies hang under
    // the members' roots and may already have gone with them.
    for (const Ref<GameObject>& effect : std::exchange(eventPickUpCharaEffectObjects, {}))
        if (effect) effect->Destroy();
}

void TeamBonusEffects::OnDestroy() {
    // Pairs with the load in the routine. At shutdown the manager may be gone first.
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSE(SE_ID::EVENT_TEAM_STANDBY_EFFECT);
}

// Bonuses that read alike count as one.
static void Collect(std::vector<std::string>& formats, const Net::Stage& stage, int charaId, bool onlyForAll) {
    for (const auto& bonus : stage.GetStandByBonus(charaId)) {
        if (!bonus || (onlyForAll && bonus->TargetType != int(Net::StandbyBonusTargetType::AllMember))) continue;
        const std::string& format = bonus->TeamBonusEffectTextFormat;
        // Compared before the score is filled in: two members who both bring "Team +{0}" give one
        // pop-up, not two.
        if (!format.empty() && std::ranges::count(formats, format) == 0) formats.push_back(format);
    }
}

Routine TeamBonusEffects::ShowTeamEventBonusEffect(Shared<Net::Stage> stage, Ref<EventStagePresentation> scenery) {
    // Ends too when the scenery is gone, or the routine would wait for ever on something that
    // can't finish loading.
    co_await Until([=] { return !scenery || !scenery->IsLoading(); });
    co_await SoundManager::I()->LoadSESync(SE_ID::EVENT_TEAM_STANDBY_EFFECT);
    const auto glow = co_await AssetBundleLoader::I()->LoadSync<GameObject>(EventPickUpCharaEffectPath);
    const auto target = co_await AssetBundleLoader::I()->LoadSync<GameObject>(EventPickUpCharaTargetEffectPath);
    // Read after the waits, so that it is the team as it stands now. An index equal to the size,
    // such as 3 with three members, means there is no next member to show bonuses for.
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!scenery || !team || team->CurrentIndex >= team->Members.size()) co_return;

    std::vector<std::string> formats;
    for (const EventStagePresentation::Member& member : scenery->Members()) {
        if (!stage->IsMemberTargetStandbyChara(member.charaId)) continue;
        // The members in the scenery add only the bonuses meant for all; the one whose turn it is
        // adds all of his own further down.
        Collect(formats, *stage, member.charaId, true);
        AddEffect(glow.value, member.root);
    }
    // Show has emptied the list, so anything in it was added just now. Without a glow there is
    // neither pause nor sound.
    if (!eventPickUpCharaEffectObjects.empty()) {
        co_await Seconds(LIGHT_UP_TIME);
        PlaySE(SE_ID::EVENT_TEAM_STANDBY_EFFECT);
    }

    const Net::EventTeamMember& next = team->Members[team->CurrentIndex];
    Collect(formats, *stage, int(next.CharaId), false);
    // Half a second may have passed since the last test, hence the second look at the scenery.
    if (!formats.empty() && scenery) AddEffect(target.value, scenery->NextMemberRoot());
    for (const std::string& format : formats) {
        if (!scenery) break;
        // Worked out anew for each text, since the mark may move while the one before is showing.
        // The parent's coordinates are used because the position set below is local to it.
        const Vec2 mark =
            ScreenToLocal(RectOf(*eventBonusEffectText->Object().Parent()), scenery->NextMarkScreenPosition());
        // A mark at (40, 200) puts the text at (40, 95).
        eventBonusEffectText->Rectangle().SetLocalPosition({mark + BELOW_MARK, 0});
        // The score is that of the next member in each text, also where the bonus came from
        // another member.
        eventBonusEffectText->text = Format(format, next.AddScore);
        co_await PopUpBonus(eventBonusEffectText, eventBonusEffectObj);
    }
}

void TeamBonusEffects::AddEffect(Ref<GameObject> effect, Ref<GameObject> root) {
    // An asset that failed to load or a member without a root is passed over, and the rest still
    // light up.
    if (effect && root) eventPickUpCharaEffectObjects.push_back(Copy(*effect, *root));
}

}
