/*
 * Collects news from the server's answers in the player's UntoldNews and mirrors them in the save
 * as the Base64 text of the packed model. What comes in or is forgotten changes the data in memory
 * first, and Keep then writes the whole of it. Recall goes the other way and replaces the data in
 * memory with what the save holds.
 */
#include "data/Untold.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/device/Crypto.h"
#include "model/event/EventTop.h"
#include "model/event/GuideReward.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/map/AttractionDirection.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"

namespace Orbwell {

constexpr auto SLOT = SaveData::Key::Attraction;
constexpr const char* PLACE = "untold";

// Week stays in this list, though Recall empties it, so that a save in which it is filled can
// still be unpacked.
SERIALIZER(UntoldNews, Week, Named(Weeks, "laterWeeks"), Days, MatchDays, Matches, Direction, IsOfEvent, StageReward,
           StageRewardCharas, ParadeRewards, ParadeBefore, ParadeAfter, GreatParadeRewards)

// ---- What comes in

template<class T>
static void Append(Net::List<T>& untold, const Net::List<T>& told) {
    // Shares the elements instead of copying them. The Forget template finds an element by its
    // address, so a copy would not be recognised.
    for (const Shared<T>& each : SharesOf(told)) untold.Add(each);
}

void Untold::Add(const Net::AttractionTopResponse& top) {
    UntoldNews& news = Data<UntoldNews>();
    if (top.ScoreAttackWeeklyReward) news.Weeks.Add(top.ScoreAttackWeeklyReward);
    Append(news.Days, top.DailyRankingReceivedRewards);
    Append(news.MatchDays, top.TeamMatchEventReceivedDailyRewards);
    Append(news.Matches, top.TeamMatchEventReceivedTotalRewards);
    Keep();
}

void Untold::Add(const Net::EventTopResponse& top) {
    UntoldNews& news = Data<UntoldNews>();
    if (const auto& ranking = top.DailyRankingEvent) Append(news.Days, ranking->DailyRankingReceivedRewards);
    if (const auto& match = top.TeamMatchEvent) {
        Append(news.MatchDays, match->ReceivedDailyRewards);
        Append(news.Matches, match->ReceivedTotalRewards);
    }
    Keep();
}

void Untold::Add(Shared<Net::AttractionDirection> direction, bool isOfEvent) {
    UntoldNews& news = Data<UntoldNews>();
    // Park news that wait win over an event's. Nothing has changed by here, so there is nothing to
    // keep.
    if (news.Direction && isOfEvent && !news.IsOfEvent) return;
    // The new direction takes in the waiting one before it replaces it, else the earlier changes
    // would be lost. It must not be null while another one waits.
    if (news.Direction) direction->TakeOver(*news.Direction);
    news.Direction = std::move(direction);
    news.IsOfEvent = isOfEvent;
    Keep();
}

void Untold::Forget(const Shared<Net::AttractionDirection>& told) {
    UntoldNews& news = Data<UntoldNews>();
    // Compares pointers: if another direction has taken over since `told` was shown, that one
    // stays. IsOfEvent may keep its old value, as it counts only while there is a Direction.
    if (news.Direction == told) news.Direction = nullptr;
    Keep();
}

// ---- On the device

std::string Untold::NameInSave() { return SaveData::KeyToKeystring(SLOT, PLACE); }

void Untold::Keep() {
    const std::string text = Base64(Data<UntoldNews>().Pack());
    // Spares a write to the device when nothing has changed.
    if (text == SaveData::GetString(SLOT, PLACE)) return;
    SaveData::SetString(SLOT, PLACE, text);
    SaveData::Save();
}

void Untold::Recall() {
    // Emptied before reading, so that an empty save leaves no news from before in memory.
    UntoldNews& news = Data<UntoldNews>() = {};
    Protect("the news that were kept", [&] {
        const auto bytes = FromBase64(SaveData::GetString(SLOT, PLACE));
        if (bytes && !bytes->empty()) news.Unpack(*bytes);
        if (!news.Week) return;
        // Puts the single Week in front of the list: Week A with Weeks B, C becomes A, B, C. Week
        // is null afterwards, so the next Keep doesn't store it a second time.
        const auto later = std::exchange(news.Weeks, {});
        news.Weeks.Add(std::exchange(news.Week, nullptr));
        Append(news.Weeks, later);
    });
}

}
