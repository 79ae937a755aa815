#include "model/account/TutorialDataSave.h"
#include "model/account/UserCheckToken.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/Castle.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"

// What the player has passed by so far.
namespace Orbwell {

constexpr int FRIENDS = 1;  // the reminder's id
constexpr int FRIENDS_LESSON = 1 << 9;

constexpr int MAGIC_STAGE = 11002;
constexpr int CASTLE_STAGE = 12003;  // the castle has stood open for some stages

struct Reminders : Net::Model<Reminders> {
    static Reminders& I() { return StandIn::I().Kept<Reminders>("reminders"); }
    Net::List<int> Answered;
    bool HasHeardOfMagic = false;
    bool HasSeenCastle = false;
};
SERIALIZER(Reminders, Answered, HasHeardOfMagic, HasSeenCastle)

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

// ---- Whoever has learnt to shoot hears what the gauge below the sling is for

static void TeachMagic(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    if (request.StageId == MAGIC_STAGE && ThePlayer().MaxStageId < MAGIC_STAGE && !Reminders::I().HasHeardOfMagic)
        response.LateTutorialId = MAGIC_STAGE;
}

// Whoever has left before the end may not have come as far as that.
static void NoteMagic(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse&) {
    if (request.StageId == MAGIC_STAGE) Reminders::I().HasHeardOfMagic = true;
}

// ---- Whoever passes the castle by is led there on his way back from a stage

static void RemindOfCastle(const Net::AttractionFinishRequest& request, Net::AttractionFinishResponse& response) {
    const bool hasBeenThere = Reminders::I().HasSeenCastle || StandInMap::Castle().HighScore > 0;
    response.IsOpenCastleDialog =
        response.IsClear && request.StageId == CASTLE_STAGE && !hasBeenThere && StandInCastle::IsOpen();
}

static const StandIn::Scripts REMINDER_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>(&Remind);
    standIn.On<Net::RemindTutorialSaveApi>([](const Net::RemindTutorialSaveRequest& request, auto&) {
        if (request.Status != Net::RemindTutorialStatus::Start) Reminders::I().Answered.Add(request.Id);
    });
    standIn.Also<Net::AttractionPrepareApi>(&TeachMagic);
    standIn.Also<Net::AttractionFinishApi>(&NoteMagic);
    standIn.Also<Net::ScoreAttackTopApi>([](const auto&, auto&) { Reminders::I().HasSeenCastle = true; });
    standIn.Also<Net::AttractionFinishApi>(&RemindOfCastle);
});

}
