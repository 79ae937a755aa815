#include "model/account/TutorialDataSave.h"
#include "model/account/UserCheckToken.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Map.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"

// What the player has passed by so far.
namespace Orbwell {

constexpr int FRIENDS = 1;  // the reminder's id
constexpr int FRIENDS_LESSON = 1 << 9;

constexpr int CASTLE_STAGE = 12001;  // the castle has stood open since the stage before
constexpr int REVIEW_STAGE = 12002;

struct Reminders : Net::Model<Reminders> {
    static Reminders& I() { return StandIn::I().Kept<Reminders>("reminders"); }
    Net::List<int> Answered;
    bool HasReviewed = false;
};
SERIALIZER(Reminders, Answered, HasReviewed)

// ---- Whoever has come as far as the town, and has never looked at the list of friends, is reminded of it once

static bool KnowsFriends() {
    const auto lessons = Account::I().Tutorials;
    return lessons && std::ranges::any_of(lessons->List, [](const Net::TutorialFlag& flag) {
               return flag.Name == "old" && flag.Value & FRIENDS_LESSON;
           });
}

static void Remind(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    if (DailyNews::I().IsBonusDue() || ThePlayer().TutorialStep < LessonStep::TOWN || KnowsFriends() ||
        std::ranges::count(Reminders::I().Answered, FRIENDS))
        return;
    response.RemindTutorials.Add(Net::RemindTutorial{.Id = FRIENDS,
                                                     .Type = Net::RemindTutorialType::KoloFriendRequest,
                                                     .TutorialAssetName = "tutorial/remind_friends"});
}

// ---- On the way back from a stage he is led to the castle, and asked how he likes the game

static void RemindAfterStage(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    const bool hasBeenThere = StandInMap::Castle().HighScore > 0;
    response.IsOpenCastleDialog = response.IsClear && request.StageId == CASTLE_STAGE && !hasBeenThere;
    response.IsRemindReview =
        ThePlayer().MaxStageId >= REVIEW_STAGE && !ThePlayer().IsVeteran && !Reminders::I().HasReviewed;
}

static const StandIn::Scripts REMINDER_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>(&Remind);
    standIn.On<Net::RemindTutorialSaveApi>([](const Net::RemindTutorialSaveRequest& request, auto&) {
        if (request.Status != Net::RemindTutorialStatus::Start) Reminders::I().Answered.Add(request.Id);
    });
    standIn.Also<Net::AttractionFinishApi>(&RemindAfterStage);
    standIn.On<Net::RemindReviewFinishApi>([](auto&, auto&) { Reminders::I().HasReviewed = true; });
});

}
