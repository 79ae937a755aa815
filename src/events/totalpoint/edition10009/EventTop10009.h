#pragma once
#include "events/totalpoint/edition10009/EventTop10009PommModelReplacer.h"
#include "events/totalpoint/top/TotalPointTopBase.h"

namespace Orbwell {

namespace Net {
struct TotalPointEventChallenge;
struct TotalPointEventSubChallenge;
}

class Event10009OutGameData;
class UIEventTop10009VSVillains;

// The tower above the clouds. Points lead up to its halls, and in each waits a villain with three prisoners. Before the
// player sees where he is, he sees what is new: the tower itself, a villain who has given up, or the next one.
class EventTop10009 : public TotalPointTopBase {
public:
    void EventPlayAnimation(Action<> onComplete) override;
    void OnClick(const std::string& name) override;

protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine EventInviteCardProcess() override { return {}; }  // not before the player has seen all of it
    Routine PlayTutorialProcess() override;
    Routine SetupCharacter(int charaId) override;
    Routine CastOthers(Ref<GameObject> background, int myCharaId) override;
    void OnUpdateCharacter(int charaId) override;
    bool InvitesStrangers() const override { return false; }
    std::optional<float> TicketTurn() const override { return {}; }
    float AppearsFor() const override { return 0.3f; }
    bool HeaderComesFirst() const override { return true; }

private:
    struct Scene {
        std::string scenery;  // and behind a "|" an effect
        TowerCast cast;
        int hall = 0;  // whose sky is seen
        Color color = WHITE;
        int bgmId = -1;  // -1: the event's
    };

    void FillInFight();
    TowerCast CastOf(const Shared<Net::TotalPointEventChallenge>& villain, int charaId) const;
    Scene Place() const;
    std::vector<Scene> TakeNews() const;  // they count as seen from then on
    Routine Enter(Scene next);
    Routine PlayNews();
    Routine ChangeTo(Scene next, Guard music);
    Routine AnnounceVillain();
    Ref<EventTop10009PommModelReplacer> Cast() const;  // none where anybody may stand

    Ref<Event10009OutGameData> tower;
    Ref<UIEventTop10009VSVillains> battle;
    std::vector<Scene> news;
    Scene scene;

    REFLECT(EventTop10009, TotalPointTopBase)
};

}
