/*
 * Turns finished plays into jigsaw pieces: a play earns points while the event runs, 300 points
 * make a piece, and finished pieces hand out their rewards and complete the pictures in order. The
 * player's standing is a JigsawProgress kept under the event's id. BeginJigsaw resets it,
 * FinishJigsaw moves it on and ShowJigsaws reports it. In FinishJigsaw the points have to be
 * gained before they are poured, and pouring stops at the end of a picture.
 */
#include "core/util/Collections.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventResult.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/JigsawAssists.h"
#include "standin/events/Teams.h"
#include "standin/hub/NewsPage.h"
#include "standin/ingame/Preparation.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// Jigsaws. The event's file has the pictures and what their pieces bring; where it also says how far the player is, he
// begins there.
namespace Orbwell {

constexpr int POINTS_OF_A_PIECE = 300;
constexpr int PLAYS_BETWEEN_THANKS = 3;
// By itself a play can bring 400 + 150 + 2 * 50 = 650 at most, as HelpersOf finds no more than
// two. What the last picture left over comes on top.
constexpr int PIECE_POINTS_OF_A_PLAY = 400, MOST_FOR_THE_SCORE = 150, PIECE_POINTS_OF_A_HELPER = 50;

// Group and Stage name the piece that is being worked at, both counted from 1. Points is what this
// piece has so far, 0 to 299 between plays, while Pieces and Pictures go on counting from picture
// to picture.
struct JigsawProgress : Net::Model<JigsawProgress> {
    int Group = 1;
    int Stage = 1;
    int Points = 0;
    int PointsLeft = 0;  // of the play that has ended the last picture: the next play brings them
    bool IsComplete = false;
    int Pieces = 0;
    int Pictures = 0;
    bool HasNewPiece = false;  // that the player hasn't seen in its place
    Net::List<int> Helpers;    // with the present picture
    Net::List<int> HelpersOfLastPicture;
};
SERIALIZER(JigsawProgress, Group, Stage, Points, PointsLeft, IsComplete, Pieces, Pictures, HasNewPiece, Helpers,
           HelpersOfLastPicture)

static JigsawProgress& JigsawOf(const RunningEvent& event) {
    return StandIn::I().Kept<JigsawProgress>(fmt::format("jigsaw_{}", event.Id()));
}

static const Net::JigsawEventTop& PicturesOf(const RunningEvent& event) { return *event.plan.Top->JigsawEvent; }

static void BeginJigsaw(const RunningEvent& event) {
    JigsawProgress& progress = JigsawOf(event) = {};
    const auto& start = PicturesOf(event).UserJigsawEventStatus;
    // Without a status in the event's file the defaults stand: first picture, first piece, no
    // points.
    if (!start) return;
    progress.Group = start->StageGroup;
    progress.Stage = start->Stage;
    progress.IsComplete = start->IsComplete;
    progress.Pieces = start->ClearStageCount;
    progress.Pictures = start->ClearStageGroupCount;
}

static Shared<Net::UserJigsawEventStatus> StatusOf(const JigsawProgress& progress) {
    const Net::ProgressValue points{.CurrentValue = progress.Points, .MaxValue = POINTS_OF_A_PIECE};
    return std::make_shared<Net::UserJigsawEventStatus>(
        Net::UserJigsawEventStatus{.StageGroup = progress.Group,
                                   .Stage = progress.Stage,
                                   .StageProgress = std::make_shared<Net::ProgressValue>(points),
                                   .IsComplete = progress.IsComplete,
                                   .ClearStageGroupCount = progress.Pictures,
                                   .ClearStageCount = progress.Pieces});
}

// ---- Who helps: a friend and a stranger, others after each play

static Net::List<Net::JigsawEventUser> HelpersOf(int play) {
    // The play's number chooses them, so showing and crediting helpers must use the same number.
    // Where the roster has nobody of a kind, the list is shorter or empty.
    Net::List<Net::JigsawEventUser> helpers;
    for (const Relation relation : {Relation::Friend, Relation::Stranger})
        if (const auto who = Roster::I().InTurn(play, relation))
            helpers.Add(JigsawUserOf(*who, relation == Relation::Friend));
    return helpers;
}

// ---- The top

static void TellRewards(Net::JigsawEventTop& top, const JigsawProgress& progress) {
    for (Net::JigsawEventStageGroupReward& picture : top.Rewards) {
        // With Group 2 and Stage 3, picture 1 is done, and so are pieces 1 and 2 of picture 2.
        // IsComplete has to be asked as well, because Group is back at 1 by then.
        const bool isDone = progress.IsComplete || picture.Group < progress.Group;
        if (picture.GroupReward) picture.GroupReward->IsAcquired = isDone;
        for (Net::JigsawEventStageReward& piece : picture.StageRewards)
            piece.Reward->IsAcquired = isDone || (picture.Group == progress.Group && piece.Stage < progress.Stage);
    }
}

// Adds the helpers up by player: the ids 7, 9, 7 give two users, the first with a count of 2. An
// id that the roster doesn't know is left out.
static Shared<Net::JigsawEventAssistedUserInfo> ThanksFor(const Net::List<int>& helpers) {
    const auto info = std::make_shared<Net::JigsawEventAssistedUserInfo>();
    for (const int id : helpers) {
        const OtherPlayer* who = Roster::I().Find(id);
        if (!who) continue;
        auto user = Find(info->AssistedUsers, [=](const Net::JigsawEventUser& each) { return each.UserId == id; });
        if (!user) {
            user = std::make_shared<Net::JigsawEventUser>(JigsawUserOf(*who->Who, who->IsFriend()));
            info->AssistedUsers.Add(user);
            info->CharaIds.Add(user->CharaId);
        }
        ++user->ReceiveAssistCount;
    }
    return info;
}

static void ShowJigsaws(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    JigsawProgress& progress = JigsawOf(event);
    Net::JigsawEventTop& top = *response.JigsawEvent;
    top.UserJigsawEventStatus = StatusOf(progress);
    top.AssistantUsers = HelpersOf(event.player.Plays);
    // Read and cleared in one go: the first top after a new piece says false, and later ones say
    // true until another piece is gained.
    top.IsPlayedDirection = !std::exchange(progress.HasNewPiece, false);
    top.AssistedUserInfo = ThanksFor(progress.HelpersOfLastPicture);
    TellRewards(top, progress);
    TellAssists(event.Id(), top);
}

// ---- The result of a play, which shows one picture only

static void GiveReward(const Shared<Net::JigsawEventReward>& reward) {
    if (reward) reward->ResultRewardCharas = ThePlayer().Give(reward->Items);
}

// Gives the rewards of the present piece and then moves on. The order matters, since Group and
// Stage must still name the finished piece while its rewards are looked up. Without rewards for
// the picture the piece counts all the same.
static void TakePiece(const RunningEvent& event, JigsawProgress& progress, Net::JigsawEventStageGroupReward& gained) {
    const Net::JigsawEventTop& pictures = PicturesOf(event);
    const auto rewards = Find(pictures.Rewards, [&](const auto& each) { return each.Group == progress.Group; });
    const bool isLast = progress.Stage == pictures.StageCount(progress.Group);
    if (rewards)
        for (const Net::JigsawEventStageReward& piece : rewards->StageRewards)
            if (piece.Stage == progress.Stage) {
                GiveReward(piece.Reward);
                gained.StageRewards.Add(piece);
            }
    if (rewards && isLast) GiveReward(gained.GroupReward = rewards->GroupReward);
    ++progress.Pieces;
    ++progress.Stage;
    progress.Points = 0;
    progress.HasNewPiece = true;
    if (!isLast) return;
    ++progress.Pictures;
    progress.Stage = 1;
    // Groups count from 1, so with three pictures the end of group 3 completes the event. Group
    // then returns to 1, so that FinishJigsaw still has a picture to look up.
    progress.IsComplete = std::size_t(progress.Group) == pictures.StageGroups.size();
    progress.Group = progress.IsComplete ? 1 : progress.Group + 1;
    progress.HelpersOfLastPicture = std::exchange(progress.Helpers, {});
}

// Fills piece after piece. With 250 points held and 550 to pour, 50 end the first piece, 300 the
// second and 200 stay in the third, if the picture has that many left.
static void PourPoints(const RunningEvent& event, JigsawProgress& progress, Net::JigsawEventResult& result) {
    int rest = result.GetAcquirePoint();
    // The loop ends when TakePiece changes the group. IsComplete is needed too, because an event
    // with a single picture goes from group 1 to group 1.
    while (rest > 0 && !progress.IsComplete && progress.Group == result.BeforeStageGroup) {
        const int held = progress.Points, taken = std::min(rest, POINTS_OF_A_PIECE - held);
        const Net::ProgressValue points{
            .CurrentValue = held + taken, .PreviousValue = held, .MaxValue = POINTS_OF_A_PIECE};
        result.StageProgresses.Add(Net::JigsawEventStageProgress{
            .Stage = progress.Stage, .StageProgress = std::make_shared<Net::ProgressValue>(points)});
        rest -= taken;
        progress.Points += taken;
        if (progress.Points == POINTS_OF_A_PIECE) TakePiece(event, progress, *result.AcquiredReward);
    }
    // GainPoints lists this rest with the next play. After the last picture it lapses.
    progress.PointsLeft = progress.IsComplete ? 0 : rest;
}

static void GainPoints(const RunningEvent& event, int score, JigsawProgress& progress, Net::JigsawEventResult& result) {
    // With 4 plays done the top shows HelpersOf(4). The next play makes it 5, and 5 - 1 credits
    // the same number again.
    for (const Net::JigsawEventUser& helper : HelpersOf(event.player.Plays - 1)) {  // this play counts already
        result.Friends.Add(Roster::I().Find(helper.UserId)->Who);
        progress.Helpers.Add(helper.UserId);
    }
    // The score is divided in whole numbers and capped: 12,345 gives 123 points, and from 15,000
    // on it is 150.
    result.AcquiredPointInfoList = {
        {.Caption = "完成关卡", .Point = PIECE_POINTS_OF_A_PLAY},
        {.Caption = "得分加成", .Point = std::min(score / 100, MOST_FOR_THE_SCORE)},
        {.Caption = "好友帮忙", .Point = int(result.Friends.size()) * PIECE_POINTS_OF_A_HELPER}};
    if (progress.PointsLeft > 0)
        result.AcquiredPointInfoList.Add({.Caption = "上一幅剩余", .Point = progress.PointsLeft});
}

static void FinishJigsaw(RunningEvent& event, const Net::EventFinishRequest& request,
                         Net::EventFinishResponse& response) {
    JigsawProgress& progress = JigsawOf(event);
    const auto result = std::make_shared<Net::JigsawEventResult>();
    if (!event.IsOver()) GainPoints(event, request.Score, progress, *result);
    // Noted before PourPoints, which changes Group and Stage and compares with BeforeStageGroup.
    result->BeforeStageGroup = progress.Group;
    result->BeforeStage = progress.Stage;
    result->StageGroupId = PicturesOf(event).StageGroup(progress.Group)->Id;
    // TakePiece writes into this, so it has to exist before the points are poured.
    result->AcquiredReward =
        std::make_shared<Net::JigsawEventStageGroupReward>(Net::JigsawEventStageGroupReward{.Group = progress.Group});
    PourPoints(event, progress, *result);
    // True after plays 1, 4, 7 and so on, for a player who has friends. HasNewPiece may still stem
    // from an earlier play, as it stays set until the top is shown.
    const bool hasFriendHelped = !Roster::I().Friends().empty() && event.player.Plays % PLAYS_BETWEEN_THANKS == 1;
    if (progress.HasNewPiece && hasFriendHelped) SendPush(PushTopic::JigsawPiece);
    result->UserJigsawEventStatus = StatusOf(progress);
    result->NextCharaId = NextMember(event);
    result->NextAssistantUsers = HelpersOf(event.player.Plays);
    response.AttractionResult->EventResult->JigsawEventResult = result;
}

static const NewsPart JIGSAW_NEWS("jigsaw", [] {
    return std::ranges::any_of(AllEvents(), [](const RunningEvent& event) {
        return event.plan.Event->EventType == Net::GameEventType::Jigsaw && !event.IsOver();
    });
});

static const EventKind JIGSAW_KIND(Net::GameEventType::Jigsaw, [](EventKind& kind) {
    kind.begin = &BeginJigsaw;
    // Pays for help that hasn't been received yet, even if it is still away, and empties the
    // event's list.
    kind.end = [](const RunningEvent& event) { EndAssists(event.Id()); };
    kind.Also<Net::EventTopApi>(&ShowJigsaws);
    kind.Also<Net::EventPrepareApi>([](RunningEvent&, const auto&, Net::EventPrepareResponse& response) {
        StandInPlay::BringLeaders(response.JigsawEvent->PuzzleSupportEffectLists, *response.InGameData);
    });
    kind.Also<Net::EventFinishApi>(&FinishJigsaw);
});

}
