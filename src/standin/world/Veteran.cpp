/*
 * Puts the player's account into a prepared state: taught, known to the game, a beginner on the
 * map, or a veteran who owns nearly everything. The states build on each other: FinishLessons
 * marks all lessons as done, KnowPlayer adds the agreement and the login token, and KnowTheMap
 * adds what the map needs. MakeBeginner then takes most lessons back, while MakeVeteran adds
 * stages, goods and pomms. Scores and amounts are only raised to a minimum, so a player who has
 * more keeps it.
 */
#include "standin/world/Veteran.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"
#include "model/account/TutorialDataSave.h"
#include "model/chara/Chara.h"
#include "model/event/EventTutorialFlag.h"
#include "model/map/Map.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/Stage.h"
#include "net/ServerSettings.h"
#include "standin/account/Account.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Map.h"
#include "standin/phone/Phone.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

using Net::ItemType;

// Lessons are bits of a number, and this sets all 31 that a positive int has.
constexpr int ALL_LESSONS = std::numeric_limits<int>::max();
// Sets the bits 0 to 27 and leaves the higher ones open.
constexpr int FIRST_LESSONS = (1 << 28) - 1;  // behind them are those of events
// Their difficulties are yet to be opened.
constexpr const char* GUIDE_LESSONS = R"({"outgame_top_tips": true})";
constexpr std::pair<int, const char*> EVENT_LESSONS[] = {
    {10012,
     R"({"outgame_interval": true, "outgame_shop": true, "outgame_bg": true, "outgame_area": true, "outgame_special": true})"},
    {70000,
     R"({"outgame_news": true, "outgame_randommatching": true, "outgame_friendmatching": true, "outgame_invited": true,
                "outgame_matching": true})"},
    {70001, R"({"outgame_top_tips": true, "outgame_partner": true})"},
    {10011, R"({"outgame_interval": true, "outgame_special": true, "outgame_shop": true})"},
    {10013, R"({"outgame_jigsaw_1": true, "outgame_jigsaw_2": true})"},
    {20002, GUIDE_LESSONS},
    {20003, GUIDE_LESSONS},
    {20004, GUIDE_LESSONS},
    {20005, GUIDE_LESSONS},
    {80000, R"({"outgame_jigsaw_top_support_pomm": true, "outgame_jigsaw_top_support_button": true,
                "outgame_jigsaw_support_1": true, "outgame_jigsaw_support_2": true, "outgame_jigsaw_support_3": true})"},
    {80001, R"({"outgame_top_tips": true, "outgame_jigsaw_top_complete_puzzle": true})"},
    {90000, R"({"outgame_top_challenge": true, "outgame_top_cheer": true, "outgame_top_cheer_fever": true})"},
    {90001, R"({"outgame_top_tips": true})"},
};
constexpr int FIRST_GUIDE = 1;
constexpr int ALL_STARS = 3;
constexpr int FIRST_STAGE = 11001, LAST_TAUGHT_STAGE = 11006;  // which opens the castle
constexpr int SCORE_IN_THE_CASTLE = 52'600;

constexpr int PLENTY = 20;
constexpr int PLENTY_OF_COINS = 1'000'000;
constexpr int PLENTY_OF_GOLD = 20'000;

// His pomms have come far, and not all equally: the last of these are nearly, and quite, as many as can be stacked.
constexpr int POMMS_OF_A_KIND[] = {1, 3, 10, 30, 99, 100};
// Times the pomm's place among those handed out: the first gets none, the third 2100.
constexpr int EXP_MORE_FOR_EACH = 1050;

// Compared with a kind's AppearanceId; GiveEverything passes over the kinds that match.
constexpr int UNMET_SERIES = 3;  // there must be some whom he can still win

// ---- Known

static void FinishLessons() {
    Player& player = ThePlayer();
    player.TutorialStep = LessonStep::FIRST_HOUSE;
    player.TutorialTreasure = int(Net::TutorialTreasureStatus::Complete);
    player.TutorialMission = int(Net::TutorialMissionStatus::Complete);

    const auto lessons = std::make_shared<Net::TutorialDataSaveRequest>();
    for (const std::string_view domain : TutorialManager::GetDomainKeyList())
        lessons->List.Add(Net::TutorialFlag{.Name = std::string(domain), .Value = ALL_LESSONS});
    for (const auto& [eventId, seen] : EVENT_LESSONS)
        lessons->EventList.Add(Net::EventTutorialFlag{.EventId = eventId, .Values = seen});
    // Replaces the whole record, so lessons noted before are gone. MakeBeginner relies on this
    // having run, as it changes the record in place.
    Account::I().Tutorials = lessons;
}

void TeachPlayer() {
    FinishLessons();
    // The phone keeps its own lesson bits beside the account's, so both must be set. KnowPlayer
    // sets only the account's.
    for (const std::string_view domain : TutorialManager::GetDomainKeyList())
        LocalTutorials::SetBitsOf(domain, ALL_LESSONS);
}

void KnowPlayer() {
    Account::I().HasAgreedToTerms = true;
    SaveData::SaveAgreementState(true);
    // The token is stored under the name of the present host, so it belongs to that server setting
    // alone.
    SaveData::SetString(SaveData::Key::LocalStoreKeyToken, NameOf(Net::ServerSettings().Host()),
                        Account::I().Open(Phone::USER_ID));
    SaveData::Save();
    FinishLessons();
}

// ---- Has seen it all

static void WinAllStages() {
    // Guides are counted up from 1 until one has no attractions, so a gap in the ids would end the
    // walk early.
    for (int guideId = 1; !StandInMap::MapOf(guideId).Attractions.empty(); ++guideId)
        for (const Net::Attraction& attraction : StandInMap::MapOf(guideId).Attractions)
            for (const Net::Stage& stage : attraction.Stages) {
                // RememberStage fills in an answer as if the stage had just been played. It is
                // thrown away, since nobody is waiting for it.
                Net::AttractionFinishResponse unheard;
                StandInMap::RememberStage(stage.Id, ALL_STARS, unheard);
            }
    int& best = StandInMap::Castle().HighScore;
    // The reference leads into the kept castle, so this assignment changes the record itself, and
    // a better score stays.
    best = std::max(best, SCORE_IN_THE_CASTLE);
}

static bool IsUnmet(int charaId) {
    const auto charas = Catalogue::Charas();
    const auto chara = std::ranges::find(charas, charaId, &Net::Chara::Id);
    // An id that the catalogue doesn't have counts as met.
    return chara != charas.end() && chara->AppearanceId == UNMET_SERIES;
}

// As many as that, where he has less.
static void SeeThatHeHas(int amount, ItemType type, int id = 0) {
    // With 15 of 20 he gets 5; with 20 or more he gets nothing, so running this again doesn't pile
    // things up.
    const int missing = amount - ThePlayer().AmountOf(type, id);
    if (missing > 0) ThePlayer().Give({.Type = type, .Amount = missing, .Attribute = std::to_string(id)});
}

static void GiveEverything() {
    SeeThatHeHas(PLENTY_OF_COINS, ItemType::Coin);
    SeeThatHeHas(PLENTY_OF_GOLD, ItemType::Gold);
    for (const ItemType type : {ItemType::Ticket, ItemType::CharaPlusTicket, ItemType::BubbleBoxTicket,
                                ItemType::TreasureTicket, ItemType::SpecialParadeTicket})
        SeeThatHeHas(PLENTY, type, 1);

    // Counts only the pomms handed out, not the unmet ones, and decides both the copies and the
    // experience of each.
    int pomms = 0;
    for (const Net::Item& item : Catalogue::Everything()) {
        const int id = LeadingNumber(item.Attribute);
        if (item.Type != ItemType::Chara) {
            // Of a building or the like, that is one; others would make a decoration better, and a medal coins.
            const bool isAlone = item.Type == ItemType::Deco || item.Type == ItemType::Medal;
            SeeThatHeHas(isAlone ? 1 : PLENTY, item.Type, id);
            continue;
        }
        if (IsUnmet(id)) continue;
        // The amounts repeat after six pomms: the sixth has 100, the seventh 1 again.
        SeeThatHeHas(POMMS_OF_A_KIND[pomms % std::size(POMMS_OF_A_KIND)], item.Type, id);
        // Owned is followed without a check, so the pomm must have been given just before. Asking
        // for Exp 0 keeps a second run from adding the experience again.
        if (Net::UserChara& pomm = *ThePlayer().Owned(id); pomm.Exp == 0)
            Player::GiveExperience(pomm, pomms * EXP_MORE_FOR_EACH);
        ++pomms;
    }
}

static void KnowTheMap() {
    KnowPlayer();
    Phone::RememberLogin();
    if (auto map = SaveData::GetData<AttractionSaveData>(SaveData::Key::Attraction); map.LastLoadGuideId == 0)
        map.SetGuideId(FIRST_GUIDE);  // he has chosen one before
    DailyNews::I().Skip();
}

void MakeBeginner() {
    KnowTheMap();
    // Must come after KnowTheMap, which has just put a new record with all lessons done in place.
    Net::TutorialDataSaveRequest& lessons = *Account::I().Tutorials;
    lessons.EventList = {};
    for (Net::TutorialFlag& flag : lessons.List)
        flag.Value = flag.Name == LocalTutorials::DOMAINS[0] ? FIRST_LESSONS : 0;
    // Six stages, both ends included, each with full stars.
    for (int id = FIRST_STAGE; id <= LAST_TAUGHT_STAGE; ++id) {
        Net::AttractionFinishResponse unheard;
        StandInMap::RememberStage(id, ALL_STARS, unheard);
    }
}

void MakeVeteran() {
    constexpr int DAYS_HERE = 7;  // at least: nobody welcomes him as a newcomer
    KnowTheMap();
    // A longer count of days stays as it is.
    DailyNews::I().BonusDays = std::max(DailyNews::I().BonusDays, DAYS_HERE);
    WinAllStages();
    GiveEverything();
    ThePlayer().IsVeteran = true;
}

}
