#pragma once
#include <deque>
#include "engine/flow/Guard.h"
#include "town/pomm/TownPommManager.h"

namespace Orbwell {

class StreetMyPomm;

namespace Net {
struct RequestCharaQuest;
struct ResponseCharaQuest;
struct TapGame;
}

// Who is on the street: the player's partner, and others of his pomms who come and go.
class StreetPommManager : public TownPommManager {
public:
    // Ends when all are there who are there from the beginning. One of them may have been asked for.
    Routine CreateStreetPomms(int charaId);
    Ref<StreetMyPomm> MyPomm() const { return myPomm; }
    Guard HideMyName() const;

    // Sends somebody away for him, if need be.
    void CallPomm(int charaId, bool isCalledByMenu);

    // Whoever leaves for good is followed by another one, who takes his place on the road.
    void AddCreateRandomNextPommQueue(const TownPomm& leaving);
    void UpdateCreateNextPomm();  // once a frame, while the street isn't stopped

    // Friends' pomms, and those of the player who have been with friends: there from the beginning, or by balloon.
    void CreateFriendPomm(Shared<Net::ResponseCharaQuest> quest, bool isArriving);
    void CreateCameBackPomm(Shared<Net::RequestCharaQuest> quest, bool isArriving, int firstColumn = 2);
    bool IsCreateFriendPomm() const { return creatingFriendPomm.IsRunning(); }
    bool IsCreateCameBackPomm() const { return creatingCameBackPomm.IsRunning(); }
    bool CheckExistFriendQuestPomm(int questId) const;
    void SendHomePommOf(int friendId);  // he is no friend any more

    // Of somebody who has time, isn't here and isn't one of these; -1: nobody.
    int GetRandomCharaId(const std::vector<int>& others = {}) const;

protected:
    void OnUpdate() override;

private:
    using Range = TownPommController::Range;

    struct CreatePommData {
        int CharaId = 0;
        Range range;
        bool IsHighPriority = false;  // the player has called him
        bool IsCallByPommMenu = false;
    };

    Routine PlacePomm(Ref<TownPomm> placed, int charaId, Range range, TownPommState state);
    Routine CreateNextPomm(CreatePommData next);
    Routine CreateMiniGamePomm(Shared<Net::TapGame> game);
    void AddInteractive();
    int FreeColumn(TownPomm::PommType type, const std::vector<int>& columns) const;
    static Ref<TownPomm> GetLeftmostPomm(const Pomms& pomms);
    bool CallInsteadOf(const Pomms& pomms, const CreatePommData& called);

    Ref<StreetMyPomm> myPomm;
    std::deque<CreatePommData> createNextPommQueue;
    RoutineHandle creating, creatingFriendPomm, creatingCameBackPomm;
    float createWait = 0;
    float pommInteractiveTime = 0;

    REFLECT(StreetPommManager, TownPommManager)
};

}
