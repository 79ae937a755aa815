#pragma once
#include "core/ui/Escapable.h"
#include "net/List.h"
#include "town/scene/TownScene.h"

namespace Orbwell {

namespace Net {
struct DecoReward;
struct UserMedal;
}

// A room of the town. The map's buttons leave the header meanwhile, and the camera swings in from where the layout has
// put it.
class RoomScene : public TownScene, public ITakesBackKey {
public:
    bool TakeBackKey() override { return OnClickBack(), true; }
    void UnloadSE() override;
    void OnCloseTreasure() override;
    void OnClickBack();

protected:
    virtual bool HasFooter() const { return false; }
    virtual bool IsEnteredFromBehind() const { return false; }  // the camera then comes from the other side
    virtual SceneType Outside() const { return SceneType::CollectionRoom; }

    void SetUpBars() override;
    void RestoreBars() override;
    Routine PlayEntry() override;

private:
    Ref<Transform> cameraRig;

    REFLECT(RoomScene, TownScene, cameraRig)
    METHODS(OnClickBack)
};

// Where the player's decorations stand.
class SceneCollectionRoom : public RoomScene {
public:
    struct Param : SceneParam {
        int lastViewedDecoId = 0;
        bool isPrevSceneMedalRoom = false;
    };

    void OnClickMedalRoom();

private:
    bool HasFooter() const override { return true; }
    bool IsEnteredFromBehind() const override;
    SceneType Outside() const override { return SceneType::Street; }
    void SetUpBars() override;
    void RestoreBars() override;

    REFLECT(SceneCollectionRoom, RoomScene)
    METHODS(OnClickMedalRoom)
};

// One of them, from close by.
class SceneDecoViewer : public RoomScene {
public:
    struct Param : SceneParam {
        int decoId = 0;
        Zelkor::Net::List<Net::DecoReward> decoRewards;
        bool receiveReward = false;
        int bgmId = 0;
    };

    // Round and round through those that the player owns.
    void OnClickPreviousDeco() { StepDeco(-1); }
    void OnClickNextDeco() { StepDeco(1); }
    Event<int> onChangeDeco;

private:
    void SetUpBars() override;
    void RestoreBars() override;
    int BgmId() const override { return ParamAs<Param>() ? ParamAs<Param>()->bgmId : -1; }
    void StepDeco(int step);

    REFLECT(SceneDecoViewer, RoomScene)
    METHODS(OnClickPreviousDeco, OnClickNextDeco)
};

class SceneMedalRoom : public RoomScene {
public:
    struct Param : SceneParam {
        Zelkor::Net::List<Net::UserMedal> userMedals;
        int bgmId = 0;
    };

private:
    int BgmId() const override { return ParamAs<Param>() ? ParamAs<Param>()->bgmId : -1; }

    REFLECT(SceneMedalRoom, RoomScene)
};

}
