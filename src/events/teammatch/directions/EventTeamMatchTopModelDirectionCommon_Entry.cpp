/*
 * Shows the player's pomm waiting until he has joined a team, then lets his mates come in one by
 * one and hands over to the next scenery. PlayDirection only starts EntrySequenceAsync, which
 * waits for the entry button's answer, fills places 1 to 9 through LoadJoinChara, and at its end
 * sets IsAfterEntryScene and reloads. The normal scenery reads that flag to play the arrival.
 */
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/teammatch/SE_ID.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiLayouts.h"
#include "events/teammatch/top/TeamMatchEntryParts.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr int PLACES = 10;  // the first one is the player's
constexpr float UNTIL_NEXT_MATE = 0.2f;

// The player's pomm waits for his team. When he has joined one, his mates come, and all of them set out.
class EventTeamMatchTopModelDirectionCommon_Entry : public EventTeamMatchTopModelDirectionBase {
public:
    Routine PlayDirection() override {
        ShowScenery();
        PlayAll({"WaitEntry", "WaitEntry2"});
        // Not awaited, as it lasts until the player has joined: PlayDirection returns at once.
        StartRoutine(EntrySequenceAsync());
        return {};
    }

protected:
    std::string BackGroundsAssetName() const override { return Look() ? Look()->entryBackgroundAssetAbString : ""; }

    void PrepareCharaIdsData() override {
        // The mates' places stay empty with -1 until LoadJoinChara fills them, and PlayAll passes
        // over them meanwhile.
        for (int place = 1; place < PLACES; ++place) Cast(place, {-1});
        OnUpdateCharacterId();
    }
    void OnUpdateCharacterId() override { Cast(0, {GlobalDataManager::I()->User().CharaId}); }
    Routine OnSetUp() override { co_await LoadSe({SE_ID::EVENT_ENTRY_TEAMMATCH_JOIN_COMPLETE}); }
    void OnRelease() override { UnloadSe({SE_ID::EVENT_ENTRY_TEAMMATCH_JOIN_COMPLETE}); }

private:
    void PlayAll(const std::vector<std::string>& states) {
        for (const auto& chara : Charas())
            if (chara->CharaID() >= 0)
                chara->PlayAnimation(states[std::size_t(Utility::NewRandom().Range(0, int(states.size())))]);
    }

    Routine EntrySequenceAsync() {
        auto& bus = UiEventNotificationCenter::I();
        // Without a positive answer nothing changes: no mates come and nothing is reloaded.
        if (!co_await bus.DispatchAndWait(UIEventTeamMatchEntryButtonParts::TeamMatchEntrySetCallBackKey, Said()))
            co_return;
        bus.Dispatch(EventTeamMatchTopUiLayoutCommon_Entry::TeamMatchEntryUIHideKey, Said());
        int place = 1;
        // The player is skipped because he already stands at place 0. Of the users A, player, B, A
        // gets place 1 and B place 2. More than nine mates don't fit, and the rest are left out.
        for (const auto& mate : SharesOf(Match().GetMyTeamUsers()))
            if (!mate->IsPlayer() && place < PLACES) co_await LoadJoinChara(mate->CharaId, place++);
        co_await Seconds(1);
        PlayAll({"EntryComplete"});
        PlaySE(SE_ID::EVENT_ENTRY_TEAMMATCH_JOIN_COMPLETE);
        co_await Seconds(1);
        const auto top = EventTeamMatchTopManager::I();
        // Must be set before the reload, since the normal scenery asks for it while it is being
        // made.
        top->EventTopModelManager()->IsAfterEntryScene = true;
        top->ReloadAll(false);
    }

    // From the side on which his place is.
    Routine LoadJoinChara(int charaId, int place) {
        co_await SetCharaModel(charaId, CharaGroup(place).at(0));
        const auto mate = CharaGroup(place).at(0);
        // A place that is still empty ends this mate's turn, without the pause.
        if (!mate) co_return;
        const auto x = [this](int of) { return CharaGroup(of).at(0)->Object().Transform().WorldPosition().x; };
        // The side is seen from the player: a mate at x = -2 with the player at 0 plays JoinLeft.
        mate->PlayAnimation(x(place) < x(0) ? "JoinLeft" : "JoinRight");
        if (const auto animator = mate->AnimatorUnit())
            animator->SetInteger("EntrySeed", Utility::NewRandom().Range(0, 2));
        co_await Seconds(UNTIL_NEXT_MATE);
    }

    REFLECT(EventTeamMatchTopModelDirectionCommon_Entry, EventTeamMatchTopModelDirectionBase)
};

}
