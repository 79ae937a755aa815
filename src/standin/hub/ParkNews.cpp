/*
 * Tells the park's news around its yearly birthday, chapter by chapter. The chapters are read from
 * the records, and the day decides which one is present; ParkDiary keeps how far the player has
 * come. PassParkDay moves the diary on, sending presents and ending missions on the way, while
 * TellParkNews adds the present chapter's banners and openings to the map.
 */
#include "standin/hub/ParkNews.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "model/event/GameEvent.h"
#include "model/map/Map.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Item.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/map/DailyNews.h"
#include "standin/mission/Missions.h"
#include "standin/world/Terms.h"

namespace Orbwell {

static const Term BIRTHDAY{.name = "birthday", .days = 365, .daysBefore = -2, .isYear = true};

constexpr int IDS_OF_A_YEAR = 1'000'000;

struct ParkChapter : Net::Model<ParkChapter> {
    int FromDay = 0;  // the birthday is 0
    Shared<Net::AttractionTopResponse> News;
    Net::List<Net::Item> Presents;  // for everybody
    std::string Greeting;
    int EndedEvent = 0;  // whose missions are over
};

struct ParkChapters : Net::Model<ParkChapters> {
    static ParkChapters Read() {
        ParkChapters chapters;
        StandIn::I().ReadFile("/records/parknews", chapters, BIRTHDAY.BeganAt());
        return chapters;
    }
    // Counts the chapters that have begun and takes the last: with FromDay at -2, 0 and 7, day 3
    // gives 2 - 1 = 1. So the list must be in order of FromDay, and its first chapter must have
    // begun, or the index would be -1.
    int Present() const {
        return int(std::ranges::count_if(
                   All, [](const ParkChapter& chapter) { return chapter.FromDay <= BIRTHDAY.Day(); })) -
               1;
    }
    Net::List<ParkChapter> All;
};

// How far the player has come.
struct ParkDiary : Net::Model<ParkDiary> {
    static ParkDiary& I() { return StandIn::I().Kept<ParkDiary>("park_diary"); }
    int Day = 0;
    int Chapter = 0;
    int ChaptersRead = 0;  // in the portal, whose banner has a badge until then
};
SERIALIZER(ParkChapter, FromDay, News, Presents, Greeting, EndedEvent)
SERIALIZER(ParkChapters, All)
SERIALIZER(ParkDiary, Day, Chapter, ChaptersRead)

DateTime ParkNews::BirthdayAt() { return BIRTHDAY.BeganAt(); }

// A phone shows each event's opening once, so every year it is another event.
static void NameByYear(Net::AttractionTopResponse& news) {
    // In year 3 event 5 becomes 3000005. Ids in the records have to stay below a million to keep
    // the years apart.
    const int ids = BIRTHDAY.Number() * IDS_OF_A_YEAR;
    if (news.MiniBannerLeft) news.MiniBannerLeft->GameEvent->Id += ids;
    for (Net::OpeningDirection& show : news.OpeningDirections) show.EventId += ids;
}

Net::AttractionTopResponse ParkNews::OverTheMap() {
    const ParkChapters chapters = ParkChapters::Read();
    const auto news = chapters.All[std::size_t(chapters.Present())].News;
    // Changes the news in place, which works because the chapters are read afresh on each call; on
    // kept ones the ids would grow every time.
    NameByYear(*news);
    if (ParkDiary::I().ChaptersRead > chapters.Present()) news->MiniBannerRight->BadgeCount = 0;
    return *news;
}

static void ReadChapter(const Net::PortalTopRequest&, Net::PortalTopResponse&) {
    // One more than the index, so that 0 means nothing read. Read in chapter 1, it is 2 and hides
    // the badge; in chapter 2 it is no longer greater, and the badge is back.
    ParkDiary::I().ChaptersRead = ParkChapters::Read().Present() + 1;
}

// Whoever has missed the birthday finds his presents all the same.
static void PassParkDay() {
    ParkDiary& diary = ParkDiary::I();
    const bool isNewYear = BIRTHDAY.Passed() > 0;
    // The exchange stands first so that the day is noted even when a new year begins.
    if (std::exchange(diary.Day, BIRTHDAY.Day()) == BIRTHDAY.Day() && !isNewYear) return;
    const ParkChapters chapters = ParkChapters::Read();
    if (isNewYear) {
        diary.Chapter = diary.ChaptersRead = 0;
        for (const ParkChapter& chapter : chapters.All)
            if (BIRTHDAY.Number() > 0 && chapter.EndedEvent) BringBackEventMissions(chapter.EndedEvent);
    }
    // Goes through each missed chapter in order: from 0 with 2 present, it handles 1 and then 2.
    // Chapter 0 is the starting point, so presents or an ended event there would not be handled.
    while (diary.Chapter < chapters.Present()) {
        const ParkChapter& next = chapters.All[std::size_t(++diary.Chapter)];
        for (const Net::Item& present : next.Presents) Presents::I().Send(present, next.Greeting);
        if (next.EndedEvent) EndEventMissions(next.EndedEvent);
    }
}

// What is new comes before what is always there. Another feature may need the banner on the left for itself.
static void TellParkNews(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    const Net::AttractionTopResponse news = ParkNews::OverTheMap();
    response.MiniBannerRight = news.MiniBannerRight;
    if (!response.MiniBannerLeft) response.MiniBannerLeft = news.MiniBannerLeft;
    // The exchange hands out the old banners while the news takes their place; the loop then puts
    // the old ones behind.
    const auto others = std::exchange(response.Map->Banners, news.Map->Banners);
    for (const auto& banner : SharesOf(others)) response.Map->Banners.Add(banner);
    // While the daily bonus is due, the openings are held back, but the banners above are already
    // in the answer.
    if (DailyNews::I().IsBonusDue()) return;
    for (const auto& show : SharesOf(news.OpeningDirections)) response.OpeningDirections.Add(show);
}

static const StandIn::Scripts PARK_NEWS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassParkDay);
    standIn.Also<Net::AttractionTopApi>(&TellParkNews);
    standIn.Also<Net::PortalTopApi>(&ReadChapter);
});

}
