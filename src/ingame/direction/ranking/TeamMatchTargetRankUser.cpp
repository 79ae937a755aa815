/*
 * Keeps two rows of a team ranking on screen, the player to overtake now and the one after, and
 * slides them on as the score rises. Setup loads the look of the rows, picks the users with a
 * score and works out targetRank, which Overtake then counts down. A separate score listener
 * celebrates when the player's own best is beaten. With nobody ahead, the rows show the player's
 * own entry, which fades away at that moment.
 */
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/UIGameStatic.h"
#include "ingame/hud/UIManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/player/User.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

using RankUser = Net::TeamMatchEventRankUser;

constexpr float FADE_SECONDS = 0.8f;

// A player of the ranking, or the sign that nobody is left to overtake.
class TeamMatchTargetRankUserItem : public UiBehaviour {
public:
    void SetParamater(const std::optional<RankUser>& user, Ref<EventTeamMatchListItemData> look) {
        userDataRoot->SetActive(user.has_value());
        finishImageRoot->SetActive(!user);
        if (!user) return;
        UIEventTeamMatchRankingListItemBuilder builder{*user};
        if (look) builder.SetLook(*look);
        builder.score = user->Score;
        // Another player's rank is set in any case. The player's own is set just for a first place
        // with a score, so at rank 4 it is left out.
        if (!user->IsPlayer() || (user->Score > 0 && user->Rank == 1)) builder.rank = user->Rank;
        listItem->SetUp(builder);
    }

private:
    Ref<GameObject> userDataRoot, finishImageRoot;
    Ref<UIEventTeamMatchRankingListItem> listItem;

    REFLECT(TeamMatchTargetRankUserItem, UiBehaviour, userDataRoot, finishImageRoot, listItem)
};

// Shows whom the player has to overtake next, and slides on when the score has. A player who leads sees the own best
// score until it is beaten.
class TeamMatchTargetRankUser : public StartDirectionControl {
    Routine OnSetup() override {
        const std::string name = ToLower(CachedDirection().Attribute);
        listItemData = (co_await LoadOptional<EventTeamMatchListItemData>(name)).value;
        if (!listItemData) LogError("Cannot Download EventTeamMatchListItemDataAsset = " + CachedDirection().Attribute);
        if (const auto prepare = EventParam().teamMatchEventPrepare) SetupRankUser(prepare->RankUsers);
        else SwitchOff();
    }

    void SetupRankUser(const Net::List<RankUser>& users) {
        myUser.UserId = GlobalDataManager::I()->User().Id;
        for (const RankUser& user : users) {
            if (user.UserId == myUser.UserId) myUser = user;
            // UserAt takes the place in this list for the rank, so the users must arrive in order
            // of rank.
            if (user.Score > 0) rankUsers.push_back(user);
        }
        const int ranked = int(rankUsers.size());
        // Ranks count from 1, so at rank 4 three are ahead and the first target is rankUsers[2].
        // Without a score it is the last of the ranked. The min keeps the index inside the list if
        // the player's rank lies beyond it.
        targetRank = myUser.Score > 0 ? std::min(myUser.Rank - 1, ranked) : ranked;
        isShowHighScore = targetRank < 1;
        FillRows();
    }

    void FillRows() {
        nowTargetRankUser->SetParamater(UserAt(targetRank), listItemData);
        nextTargetRankUser->SetParamater(UserAt(targetRank - 1), listItemData);
    }

    // Rank counts from 1; 0 or less gives no user, which a row shows as the finish sign.
    std::optional<RankUser> UserAt(int rank) const {
        if (isShowHighScore) return myUser;
        return rank > 0 ? std::optional(rankUsers[rank - 1]) : std::nullopt;
    }

    // ---- During play

    void OnPlay() override {
        if (!IsSwitchedOff()) UIManager::I()->SetOnUpdateScore(this, &TeamMatchTargetRankUser::OnHighScore);
    }

    void OnHide() override { UIManager::I()->UnsetOnUpdateScore(this, &TeamMatchTargetRankUser::OnHighScore); }

    void OnHighScore(int score) {
        if (score <= myUser.Score) return;
        // Unsubscribing first makes the effect play once, however far the score still climbs.
        UIManager::I()->UnsetOnUpdateScore(this, &TeamMatchTargetRankUser::OnHighScore);
        UIManager::I()->GameStatic()->PlayHighScoreEffect();
        if (isShowHighScore)
            TweenField(*canvasGroup, canvasGroup->alpha, 0, FADE_SECONDS).OnComplete({this, [this] {
                                                                                          Object().Destroy();
                                                                                      }});
    }

    void OnEnable() override { StartRoutine(Overtake()); }

    // Ends at once while targetRank is 0, so setup must be through before this starts.
    Routine Overtake() {
        RectTransform& now = nowTargetRankUser->Rectangle();
        RectTransform& next = nextTargetRankUser->Rectangle();
        const Vec3 nowPlace = now.LocalPosition(), nextPlace = next.LocalPosition();
        while (targetRank > 0) {
            while (UIManager::I()->Score() <= rankUsers[targetRank - 1].Score) co_await NextFrame();
            // With the rows at heights 0 and 100, the current one moves to -100 and the next to 0.
            co_await Sequence()
                .Append(LocalMoveTo(now, nowPlace - (nextPlace - nowPlace), duration))
                .Join(LocalMoveTo(next, nowPlace, duration));
            --targetRank;
            // The next row now stands where the current one was. Handing its user to the current
            // row and putting both back keeps that user in the same spot, so the jump isn't seen.
            FillRows();
            now.SetLocalPosition(nowPlace);
            next.SetLocalPosition(nextPlace);
        }
    }

    Ref<CanvasGroup> canvasGroup;
    Ref<TeamMatchTargetRankUserItem> nowTargetRankUser, nextTargetRankUser;
    float duration = 0.2f;  // of one slide

    Ref<EventTeamMatchListItemData> listItemData;
    std::vector<RankUser> rankUsers;  // who have a score, the best first
    RankUser myUser;
    int targetRank = 0;  // how many are still ahead
    bool isShowHighScore = false;

    REFLECT(TeamMatchTargetRankUser, StartDirectionControl, canvasGroup, nowTargetRankUser, nextTargetRankUser,
            duration)
};

}
