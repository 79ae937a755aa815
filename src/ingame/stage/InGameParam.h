#pragma once
#include "core/scene/SceneAbstract.h"
#include "ui/loading/screen/StageHint.h"

namespace Orbwell {

namespace Net {
struct InGameData;
struct Puzzle;
}

struct InGameEventParam;
struct SceneInGameResultParam;

// A stage that is ready to be played.
struct InGameParam : SceneParam, IStageHint {
    std::string token;  // from the answer to the start, for the request at the end
    Shared<Net::InGameData> inGameData;
    Shared<Net::Puzzle> puzzle;
    Shared<InGameEventParam> eventParam;  // none for plain stages and the score attack
    CharaList charaDataList;
    std::vector<int> deckCharaIds;
    int tutorialId = 0;
    int lateTutorialId = 0;
    std::string tutorialAssetName;
    bool isRetry = false;
    Shared<SceneInGameResultParam> subSceneParam;  // the finished stage, for the result
    int friendUserId = 0;                          // whose character is trained

    // From the answer to a prepare request of any kind. The rest stays as it is.
    template<class Response>
    void SetStage(const Response& response) {
        SetStage(response.InGameData, response.Puzzle);
        if constexpr (requires { response.TutorialAsset; }) tutorialAssetName = response.TutorialAsset;
        else tutorialId = response.TutorialId, lateTutorialId = response.LateTutorialId;
    }
    void SetStage(Shared<Net::InGameData> data, Shared<Net::Puzzle> puzzle);

    bool IsPlayable() const;
    const CharaList& Players() const override { return charaDataList; }
    void LoadAhead() const override;
};

}
