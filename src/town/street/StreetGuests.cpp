/*
 * Guests on the street: friends' pomms with a quest, and the player's own who have come back. A
 * friend's pomm gets its quest in Visit, shows a message or the quest as its wish, opens the
 * windows when served, and ends the visit once the time is up or he leaves. The quest is shared
 * with StreetManager's ResponseCharaQuest, which EndVisit tidies up.
 */
#include "town/street/StreetGuests.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "model/banner/MiniBanner.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/social/Friend.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "town/pomm/TownCharaModel.h"
#include "town/quest/OpenWindowAbout.h"
#include "town/quest/UI_FriendPommQuest.h"
#include "town/quest/UI_StreetPommCameBack.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownPommName.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr int TUTORIAL_FRIEND = 1;

// ---- A friend's

void StreetFriendPomm::Visit(Shared<Net::ResponseCharaQuest> quest) {
    Quest = std::move(quest);
    FriendId = Quest->FriendUserId;
    crown = Quest->CharaCrown;
    // If the friend isn't in the cache, FriendName and IsBestFriend keep the values they had.
    if (const auto sender = Data<FriendData>().Get(FriendId)) {
        FriendName = sender->DisplayName();
        IsBestFriend = sender->IsBestFriend;
    }
}

TownPomm::PommType StreetFriendPomm::pommType() const {
    return FriendId == TUTORIAL_FRIEND ? PommType::TutorialFriend : PommType::FriendPomm;
}

TownPommWish StreetFriendPomm::Wish() const {
    // The message goes first: the wish turns to the quest once IsFriendMessageShowed is set, which
    // OpenQuestWindow does after the reading.
    const bool hasMessage = !IsFriendMessageShowed && StreetManager::I()->MessageOf(FriendId);
    return hasMessage ? TownPommWish::FRIEND_FRIEND_MESSAGE : TownPommWish::FRIEND_QUEST;
}

void StreetFriendPomm::ShowName() {
    const auto ui = StreetManager::I()->UI();
    if (!pommName && ui) pommName = ui->PommName()->ShowFriendName(*this, FriendName, IsBestFriend);
}

// One whose time is over only waves.
void StreetFriendPomm::DoQuest() {
    Controller().FaceCamera();
    if (!Quest) return Model().PlayMotion(TownMotion::MotionGreet);
    Controller().interactiveTarget = nullptr;
    // This state also keeps OnUpdate from ending the visit while the window is open, even if the
    // time runs out meanwhile.
    Controller().CreateSetState(State::FRIEND_POMM_QUEST);
    StartRoutine(OpenQuestWindow());
}

Routine StreetFriendPomm::OpenQuestWindow() {
    const auto street = StreetManager::I();
    const auto message = IsFriendMessageShowed ? nullptr : street->MessageOf(FriendId);
    if (message) {
        // Top()'s banner can be dereferenced here, since MessageOf returns a message only when
        // banner and campaign are both there.
        if (TutorialManager::I()->IsTutorialPlaying) ReadFriendMessageInLesson(message->Id);
        else co_await ShowFriendMessage(street->Top().FriendMessageMiniBanner->FriendMessage, message->Id);
        IsFriendMessageShowed = true;
    }
    StartRoutine(StreetTutorials::FriendOrderTutorialFromQuestWindow());
    co_await OpenWindowAbout<UI_FriendPommQuest>(this);
}

// Not while the player is serving him, nor while nobody knows the time.
void StreetFriendPomm::OnUpdate() {
    const auto street = StreetManager::I();
    if (!Quest || Controller().IsState(State::FRIEND_POMM_QUEST) || street->StreetTimeCheckStop ||
        Quest->GetRemainTime() > 0)
        return;
    // EndVisit clears Quest, so the check above returns from the next frame on and the leaving
    // state is set just once. A guest whose quest is complete isn't given the time-out state.
    EndVisit();
    if (!IsQuestComplete) Controller().CreateSetState(State::FRIEND_POMM_TIME_OUT_LEAVE);
}

// The friend may have sent the next one already.
void StreetFriendPomm::EndVisit() {
    auto& visits = StreetManager::I()->ResponseCharaQuest;
    // Compares the objects, not their ids: a newer quest saved under the same friend stays.
    // UpdateResponceCharaQuest hands the guest the new object for an unchanged quest, so that this
    // still matches.
    if (Quest && visits.Get(FriendId) == Quest) visits.Remove(FriendId);
    Quest = nullptr;
}

// ---- One who has come back

TownPommWish StreetCameBackPomm::Wish() const {
    return request && request->HasMessage ? TownPommWish::CAMEBACK_FRIEND_MESSAGE : TownPommWish::CAME_BACK;
}

Routine StreetCameBackPomm::OpenQuestWindow() { return OpenWindowAbout<UI_StreetPommCameBack>(this); }

}
