#pragma once
#include "core/ui/Escapable.h"
#include "net/List.h"
#include "town/scene/TownScene.h"

namespace Orbwell {

namespace Net {
struct RequestCharaQuest;
struct UserChara;
}

class IParadeSceneData;

// The main street of the town.
class SceneStreet : public TownScene, public ITakesBackKey {
public:
    struct Param : SceneParam {
        bool isPrevSceneCollectionRoom = false;
        int charaID = 0;  // who sets out on his quest on arrival
    };

    bool TakeBackKey() override;  // to the map
    void OnCloseTreasure() override;

private:
    void SetUpBars() override;
    void RestoreBars() override;

    REFLECT(SceneStreet, TownScene)
};

// The parade along it, which no panel interrupts.
class SceneParade : public TownScene {
public:
    struct Param : SceneParam {
        std::string bgDataPath;
        int buildMaxCount = 0;
        Zelkor::Net::List<Net::RequestCharaQuest> RequestCharaQuests;
        int floatCount = 0;
        Shared<IParadeSceneData> ParadeSceneData;  // the server's answer to its start
        Shared<Net::UserChara> charaBefore;
    };

    void OnOpenTreasure() override {}

private:
    Setting OwnSetting() const override;
    int BgmId() const override;

    REFLECT(SceneParade, TownScene)
};

}
