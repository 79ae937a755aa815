#include "model/account/TutorialDataSave.h"
#include "model/account/UserCheckToken.h"
#include "model/map/AttractionTop.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"

// Whoever has come as far as the town, and has never looked at the list of friends, is reminded of it once.
namespace Orbwell {

constexpr int FRIENDS = 1;  // the reminder's id
constexpr int FRIENDS_LESSON = 1 << 9;

struct Reminders : Net::Model<Reminders> {
    static Reminders& I() { return StandIn::I().Kept<Reminders>("reminders"); }
    Net::List<int> Answered;
};
SERIALIZER(Reminders, Answered)

static bool KnowsFriends() {
    const auto lessons = Account::I().Tutorials;
    return lessons && std::ranges::any_of(lessons->List, [](const Net::TutorialFlag& flag) {
               return flag.Name == "old" && flag.Value & FRIENDS_LESSON;
           });
}

static void Remind(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    if (ThePlayer().TutorialStep < LessonStep::TOWN || KnowsFriends() ||
        std::ranges::count(Reminders::I().Answered, FRIENDS))
        return;
    response.RemindTutorials.Add(Net::RemindTutorial{.Id = FRIENDS,
                                                     .Type = Net::RemindTutorialType::KoloFriendRequest,
                                                     .TutorialAssetName = "tutorial/remind_friends"});
}

static const StandIn::Scripts REMINDER_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>(&Remind);
    standIn.On<Net::RemindTutorialSaveApi>([](const Net::RemindTutorialSaveRequest& request, auto&) {
        if (request.Status != Net::RemindTutorialStatus::Start) Reminders::I().Answered.Add(request.Id);
    });
});

}
