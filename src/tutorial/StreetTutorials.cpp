/*
 * Picks which lesson of the town is due and begins it. The server's marks, held by
 * TutorialManager, tell which friend and room lessons the player has had; LocalTutorials keeps
 * account of the shop and parade ones. PlayOnArrival loads what may come and then tries the groups
 * in turn, while the other functions are called for a particular occasion. Most starters wait
 * until a lesson has begun, not until it ends; what follows its end is done in a callback, which
 * sets the mark and may look for the next lesson.
 */
#include "tutorial/StreetTutorials.h"
#include "core/Game.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "engine/flow/Answer.h"
#include "model/chara/CharaQuest.h"
#include "model/player/User.h"
#include "model/town/CollectionRoom.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/UIFriendWindow.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using OutingMark = bool Net::TutorialCharaQuest::*;
using Marks = Net::TutorialCharaQuest;

// Compared with tutorialStep. Step 30 counts on both sides: the shop lesson is still offered and
// the later ones are already loaded. Outings can be taught from 40, friends and rooms from 41.
constexpr int LAST_SHOP_STEP = 30, FIRST_FRIEND_STEP = 41, FIRST_ROOM_STEP = 41, FIRST_OUTING_STEP = 40;

// These note themselves that they are done, when they speak: whoever leaves the street before that meets them again.
constexpr std::string_view SHOP_LESSON = "outgame_street_shop", PARADE_LESSON = "outgame_street_parade";

// Dereferences at once, so the manager must exist. PlayOnArrival and
// StartCollectionRoomMedalRoomTutorial check that before their first call.
static TutorialManager& Tutor() { return *TutorialManager::I(); }

// What the server hasn't told isn't due.
static bool IsDue(OutingMark mark) {
    // The mark is a pointer to a member, so the same value can be tested here and set later by
    // Learnt.
    const auto& marks = Tutor().TutorialCharaQuestParam;
    return marks && !((*marks).*mark);
}

// `begun` is passed as onLoaded, so whoever awaits this goes on when the script begins. The shield
// is held for the same span and keeps the player from the screen while the lesson loads.
static Ask<> BeginInTown(const std::string& name, Action<> onComplete = {}) {
    return Ask<>([&](auto begun) {
        Tutor().StartAssetInstruction("tutorial/" + name, onComplete, begun, OutGameUI::I()->Shield()->Hold());
    });
}

// Marks it, and looks for the next one.
static Action<> Learnt(OutingMark mark) {
    return [mark] {
        (*Tutor().TutorialCharaQuestParam).*mark = true;
        // A callback can't wait, so the search runs as a routine of its own. The mark is set
        // first; otherwise the search could choose the same lesson again.
        Tutor().StartRoutine(StreetTutorials::StartStreetFriendTutorial());
    };
}

// ---- What there is on the street

bool StreetTutorials::CanSendPomm() {
    // Off the street there is no game and isHere is true for everyone, so the cached data alone
    // decides. On the street the pomm must also be found there, and must not be the one in the tap
    // game.
    const auto street = StreetManager::I();
    const auto game = street ? street->Top().TapGame : nullptr;
    const auto isHere = [&](int charaId) {
        return !street || street->Pomm()->GetPommByIdAndType(charaId, TownPomm::PommType::TownPomm);
    };
    return GlobalDataManager::I()->FriendCount > 0 &&
           std::ranges::any_of(Data().UserChara, [&](const Net::UserChara& pomm) {
               // The pomm that the user's own record names doesn't count, nor does one whose
               // interval is still running.
               return pomm.CharaId != GlobalDataManager::I()->User().CharaId &&
                      !(game && game->CharaId == pomm.CharaId) && pomm.CharaQuest &&
                      pomm.CharaQuest->RemainInterval() == 0 && isHere(pomm.CharaId);
           });
}

bool StreetTutorials::CanPlayFriendOrderTutorial() {
    const auto street = StreetManager::I();
    // Needs a guest whose request hasn't run out and at least one building, as well as a mark that
    // isn't set.
    return street && !street->HasServedGuests && IsDue(&Marks::IsTutorialFriendOrder) &&
           !street->Building()->GetBuildings().empty() &&
           std::ranges::any_of(street->ResponseCharaQuest,
                               [](const Net::ResponseCharaQuest& quest) { return quest.GetRemainTime() > 0; });
}

static bool IsReadyParadeTutorial() {
    // Without parade points from the cache nothing is ready. The player's tutorialStep isn't
    // looked at here.
    const auto points = Data().UserParadePoint;
    return !Tutor().IsTutorialPlaying && points && points->IsParadeReady() &&
           !LocalTutorials::CheckSaveData(PARADE_LESSON);
}

bool StreetTutorials::CheckAndPlayParadeTutorial() {
    if (!IsReadyParadeTutorial()) return false;
    // Doesn't wait: true means that the lesson was asked for. It isn't saved here, since the
    // lesson notes itself.
    LocalTutorials::LocalSaveTutorialInstructionBoot(PARADE_LESSON, {}, {}, false);
    return true;
}

// ---- On arrival

// What may come here, so that it begins at once.
static Routine PreLoadStreetTutorial() {
    if (Tutor().tutorialStep < LAST_SHOP_STEP) co_return;
    // Null while the room is closed, which switches off both room lessons in the list below.
    const auto rooms = StreetManager::I()->Top().IsCollectionRoomReleased ? Tutor().TutorialCollectionRoom : nullptr;
    // Looks at the marks alone, not at whether the occasion is there: the parade lesson is loaded
    // even if no parade is ready yet.
    const std::pair<std::string_view, bool> lessons[] = {
        {"outgame_street_goingout_wrapper", IsDue(&Marks::IsTutorialOrderToFriend)},
        {"outgame_street_friendquest_wrapper", IsDue(&Marks::IsTutorialFriendOrder)},
        {"outgame_street_camebackpomm", IsDue(&Marks::IsTutorialFinishOrderedToFriend)},
        {"outgame_street_camebacksuccess", IsDue(&Marks::IsTutorialFinishOrderedToFriendSuccess)},
        {"outgame_street_camebackfailed", IsDue(&Marks::IsTutorialFinishOrderedToFriendFailed)},
        {PARADE_LESSON, !LocalTutorials::CheckSaveData(PARADE_LESSON)},
        {"outgame_collection_room_deco_room", rooms && !rooms->IsDecoRewardReceived},
        {"outgame_collection_room_medal_room", rooms && !rooms->IsMedalRoomVisited},
    };
    for (const auto& [name, isDue] : lessons)
        if (isDue) co_await TutorialManager::LoadAllAssetInInstruction(fmt::format("tutorial/{}", name));
}

static Routine StartCollectionRoomDecoRoomTutorial() {
    const auto street = StreetManager::I();
    const auto rooms = Tutor().TutorialCollectionRoom;
    if (!street || !rooms || rooms->IsDecoRewardReceived || Tutor().tutorialStep < FIRST_ROOM_STEP ||
        !street->Top().IsCollectionRoomReleased || street->Top().DecoRewards.empty())
        co_return;
    // The callback shares ownership of the record that was checked, so it stays valid until the
    // lesson ends.
    co_await BeginInTown("outgame_collection_room_deco_room", [rooms] { rooms->IsDecoRewardReceived = true; });
}

Routine StreetTutorials::PlayOnArrival() {
    if (!TutorialManager::IsValid() || !OutGameUI::IsValid() || Tutor().IsTutorialPlaying) co_return;
    co_await PreLoadStreetTutorial();
    if (Tutor().tutorialStep <= LAST_SHOP_STEP) co_await LocalTutorials::BeginOnce(SHOP_LESSON, false);
    // Asked again before each further group, since the awaited one may have begun a lesson. The
    // order is thus a ranking: friends, then the decorated room, then the special parade.
    if (!Tutor().IsTutorialPlaying) co_await StartStreetFriendTutorial();
    if (!Tutor().IsTutorialPlaying) co_await StartCollectionRoomDecoRoomTutorial();
    if (!Tutor().IsTutorialPlaying && Data().UserSpecialParadeTicket.ExistsEnableTicket())
        co_await LocalTutorials::BeginOnce("outgame_street_special_parade_enabled");
}

Routine StreetTutorials::StartStreetFriendTutorial() {
    // Asked before and after the wait for the friend window, because the player may leave the
    // street, or another lesson may begin, while that window is open.
    const auto isOver = [] {
        return !StreetManager::I() || !OutGameUI::IsValid() || Tutor().IsTutorialPlaying ||
               Tutor().tutorialStep < FIRST_FRIEND_STEP;
    };
    if (isOver()) co_return;
    const auto friends = OutGameUI::I()->OutgameDialog()->Find<UIFriendWindow>();
    while (friends && friends->IsOpen()) co_await NextFrame();
    if (isOver()) co_return;

    // May begin a lesson itself, which then takes the place of all those below.
    OutgameTutorials::PlayDecoTutorialInTown();
    if (Tutor().IsTutorialPlaying) co_return;
    // At most one branch runs, the guest's request first. Once that is learnt, its mark makes this
    // test false, and the search started by Learnt gets to the outing. The lesson about a returned
    // pomm sets no mark here; StartStreetCameBackTutorial does that.
    if (CanPlayFriendOrderTutorial())
        co_await BeginInTown("outgame_street_friendquest_wrapper", Learnt(&Marks::IsTutorialFriendOrder));
    else if (IsDue(&Marks::IsTutorialOrderToFriend) && CanSendPomm())
        co_await BeginInTown("outgame_street_goingout_wrapper", Learnt(&Marks::IsTutorialOrderToFriend));
    else if (IsDue(&Marks::IsTutorialFinishOrderedToFriend) &&
             !StreetManager::I()->RequestCharaQuest.GetCameBackPomms().empty())
        co_await BeginInTown("outgame_street_camebackpomm");
    else if (IsReadyParadeTutorial()) co_await LocalTutorials::BeginOnce(PARADE_LESSON, false);
}

// ---- From its screens

Routine StreetTutorials::StartStreetCameBackTutorial(bool isSuccess) {
    // Success and failure are taught separately, each with its own mark.
    const OutingMark mark =
        isSuccess ? &Marks::IsTutorialFinishOrderedToFriendSuccess : &Marks::IsTutorialFinishOrderedToFriendFailed;
    if (Tutor().IsTutorialPlaying || Tutor().tutorialStep < FIRST_OUTING_STEP || !StreetManager::I() || !IsDue(mark))
        co_return;
    co_await BeginInTown(isSuccess ? "outgame_street_camebacksuccess" : "outgame_street_camebackfailed", [mark] {
        Marks& marks = *Tutor().TutorialCharaQuestParam;
        // Also sets the general mark, so the lesson that a pomm is back is no longer due. After a
        // success the mark for failure stays as it was, and that lesson can still come.
        marks.*mark = marks.IsTutorialFinishOrderedToFriend = true;
    });
}

Routine StreetTutorials::StartFriendOrderPartTutorial() {
    if (Tutor().IsTutorialPlaying || Tutor().tutorialStep < FIRST_OUTING_STEP || !StreetManager::I() ||
        !IsDue(&Marks::IsTutorialOrderToFriend))
        co_return;
    // Shares its mark with the wrapper that StartStreetFriendTutorial plays: whichever ends first
    // settles both.
    co_await BeginInTown("outgame_street_goingout_parts", Learnt(&Marks::IsTutorialOrderToFriend));
}

// Whoever has left the first guest without a present is promised it again.
Routine StreetTutorials::FriendOrderTutorialFromQuestWindow() {
    const auto street = StreetManager::I();
    // Doesn't ask IsDue: whether guests have been served decides, not the mark, so the lesson can
    // come more than once. Its end sets the mark but starts no search for another.
    if (Tutor().IsTutorialPlaying || street->HasServedGuests || street->Building()->GetBuildings().empty()) co_return;
    co_await BeginInTown("outgame_street_friendquest_parts",
                         [] { Tutor().TutorialCharaQuestParam->IsTutorialFriendOrder = true; });
}

Routine StreetTutorials::StartCollectionRoomMedalRoomTutorial() {
    if (!TutorialManager::IsValid() || !OutGameUI::IsValid()) co_return;
    const auto rooms = Tutor().TutorialCollectionRoom;
    if (Tutor().IsTutorialPlaying || Tutor().tutorialStep < FIRST_ROOM_STEP || !rooms || rooms->IsMedalRoomVisited)
        co_return;
    // Set when the lesson has come to its end, not when the room is opened.
    co_await BeginInTown("outgame_collection_room_medal_room", [rooms] { rooms->IsMedalRoomVisited = true; });
}

}
