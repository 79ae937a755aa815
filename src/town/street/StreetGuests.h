#pragma once
#include "model/town/RequestCharaQuest.h"
#include "model/town/ResponseCharaQuest.h"
#include "town/pomm/TownPomm.h"

namespace Orbwell {

// A friend's pomm, who would like something from the player's shops and leaves when his time is over.
class StreetFriendPomm : public TownPomm {
public:
    void Visit(Shared<Net::ResponseCharaQuest> quest);

    PommType pommType() const override;
    TownPommWish Wish() const override;
    Net::CharaCrown Crown() const override { return crown; }
    std::string DisplayName() const override { return FriendName; }
    void ShowName() override;
    void DoQuest() override;

    int FriendId = 0;
    std::string FriendName;
    bool IsBestFriend = false;
    Shared<Net::ResponseCharaQuest> Quest;
    bool IsQuestComplete = false;
    bool IsFriendMessageShowed = false;

protected:
    Routine OpenQuestWindow() override;  // what he has brought comes first
    void OnUpdate() override;
    void OnLeaveAction() override { EndVisit(); }

private:
    void EndVisit();

    Net::CharaCrown crown{};  // until he is out of sight

    REFLECT(StreetFriendPomm, TownPomm)
};

// One of the player's own, who has come back from a friend and waits to be greeted.
class StreetCameBackPomm : public TownPomm {
public:
    void ComeBack(Shared<Net::RequestCharaQuest> quest) { request = std::move(quest); }

    PommType pommType() const override { return PommType::CameBack; }
    TownPommWish Wish() const override;
    void SetDefaultState() override { Controller().CreateSetState(State::CAME_BACK_WALK); }
    int FriendUserId() const { return request ? request->FriendUserId : 0; }

protected:
    Routine OpenQuestWindow() override;

private:
    Shared<Net::RequestCharaQuest> request;

    REFLECT(StreetCameBackPomm, TownPomm)
};

}
