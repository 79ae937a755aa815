#pragma once
#include "data/ServerDataManager.h"
#include "engine/template/Templates.h"
#include "events/framework/scenes/EventTopViewModelBase.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

namespace Net {
struct TotalPointEventReward;
struct TotalPointEventTop;
struct UserEventTeam;
}

class EventTopRewardOverlay;
class EventTotalPointOutGameData;
class UIEventShopDialog;
class UIEventTop10001;
class UIEventTotalPointRewardDialog;
class UI_Base;

// What the tops of all total-point editions with a screen of their own do alike: the screen and its keys, the list of
// rewards, the shop, the team, and the way into a stage. An edition says what is behind the screen, and what happens
// there when the player comes:
//
//     class EventTop10003 : public TotalPointTopBase {
//         Routine OnSetup() override { return CreateBackground(SceneryName()); }
//         Routine OnOpen() override { ... }
//         REFLECT(EventTop10003, TotalPointTopBase)
//     };
class TotalPointTopBase : public EventTopViewModelBase {
public:
    Routine Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response, Ref<Asset> asset) override;
    Routine Open() override;
    void Close() override;

    void OnCloseTreasure() override;
    void SetInputEnabled(bool enabled) override;
    void SetEscapeEnabled(bool enabled) override;
    void EventPlayAnimation(Action<> onComplete) override;
    void UpdateMissionBadge(int count) override;
    void OnClick(const std::string& name) override;

protected:
    // ---- For the editions

    virtual Routine OnSetup();                    // the screen is there, and not yet seen. Here: the event's background
    virtual Routine OnOpen() { return {}; }       // only the scenery is seen
    virtual Routine OnShown() { return {}; }      // the screen, too, but the player can't do anything yet
    virtual Routine SetupCharacter(int charaId);  // the player's pomm in the scenery
    virtual std::vector<int> Companions() const { return {}; }  // around it. None: others of his, by chance
    virtual Routine OnStart() { return {}; }                    // the ticket is paid, and the stage comes next
    virtual Routine CastOthers(Ref<GameObject> background, int myCharaId);
    virtual bool InvitesStrangers() const { return true; }            // where he has too few others
    virtual std::optional<float> TicketTurn() const { return -100; }  // in its flight. None: as it does on the map
    virtual float AppearsFor() const { return 0.6f; }                 // seconds until the screen is there
    virtual bool HeaderComesFirst() const { return false; }           // with the next rewards, before the keys
    virtual void OpenRewards();
    virtual Ref<Sprite> RewardLogo() const { return nullptr; }  // beside the list's title
    virtual void HideAllUI();
    virtual void ShowAllUI();
    void OnUpdateCharacter(int charaId) override;

    // ---- What there is to know. None of this is missing

    const Net::GameEvent& Event() const;
    Net::TotalPointEventTop& Top() const;
    bool IsOver() const;
    bool IsTeamEvent() const;
    Shared<Net::UserEventTeam> Team() const;  // none where he plays alone
    int MyCharaId() const;                    // his partner, or the member of his team whose turn it is
    bool IsMissionNext() const;
    int WonCount() const;   // of the rewards
    int WonBefore() const;  // before the last play that has brought some
    Ref<EventTotalPointOutGameData> Resource() const { return resource; }
    Ref<UIEventTop10001> Screen() const { return screen; }
    Ref<EventTopRewardOverlay> NextRewards() const { return nextRewards; }  // while the event runs, where it has such

    std::string SceneryName() const;

    // What the stages since the last visit have changed.
    bool IsRewardChanged() const { return flagData.IsRewardChanged; }
    const ServerDataManager::EventResultResponseFlagData& FlagData() const { return flagData; }

    // ---- Pieces

    // In place of the one before. Whoever stands there is the player's pomm, with others of his around it.
    Routine CreateBackground(std::string path);
    Routine BehindBlack(Routine change, float darkensFor = 0.2f);
    Routine LoadSoundsOf(Ref<GameObject> object);           // and lets its motions play them
    void Adopt(UI_Base& dialog) const;                      // for those that are made here
    static void ShowFirst(Ref<GameObject> row, int count);  // of the things that stand there

    // From one of the data's templates. None where that is missing, or of another class.
    template<class T>
    static Ref<T> Make(const Template<Transform>& pattern, GameObject& parent) {
        const auto original = pattern ? pattern->Object().template GetComponent<T>() : nullptr;
        return original ? Copy(original->Object(), parent).template GetComponent<T>() : nullptr;
    }

    // What leads the scenery, where that is there.
    template<class T>
    Ref<T> SceneryAs() const {
        const auto scenery = Scenery();
        return scenery ? scenery->template FindComponent<T>(Inactive::Include) : nullptr;
    }
    Ref<GameObject> Scenery() const;

    // The first that is due and still new to the player, and then whatever waits for him on the map.
    Routine PlayLessons(std::vector<std::pair<const char*, bool>> lessons);

private:
    void FillIn(Net::EventTopResponse& response) const;
    void SetupScreen();
    void SetupStandByPomms();
    Routine SetupNextRewards();
    Routine ShowNextRewards();
    Routine ChangeCharacter(int charaId);
    Routine FadeIn();
    Routine PlayStart(Action<> onComplete);
    bool AllowBack() const;

    void Play();
    void GoBack();
    void GoToMap();
    void OpenHelp();
    void OpenMissions();
    void OpenStandBy();
    void OpenTeam();
    void OpenShop();
    Routine ShowShop();

    Ref<EventTotalPointOutGameData> resource;
    Ref<UIEventTop10001> screen;
    Ref<EventTopRewardOverlay> nextRewards;
    ServerDataManager::EventResultResponseFlagData flagData;
    Ref<UIEventTotalPointRewardDialog> rewardListDialog;
    Ref<UIEventShopDialog> shopDialog;
    RoutineHandle casting, choosingTeam;

    REFLECT(TotalPointTopBase, EventTopViewModelBase)
};

}
