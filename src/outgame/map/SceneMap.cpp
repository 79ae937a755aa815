#include "outgame/map/SceneMap.h"
#include "core/scene/SceneManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "engine/Format.h"
#include "engine/ui/Label.h"
#include "ingame/stage/StageRequest.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/map/Stage.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/map/UIStageTop.h"

namespace Orbwell {

constexpr int STAGES_OF_A_PLACE = 100;  // stage 203 is the third of its place

// ---- One stage

void StageButton::Show(std::shared_ptr<Net::Stage> newStage, int number,
                       Action<std::shared_ptr<Net::Stage>> newOnChoose) {
    stage = std::move(newStage);
    onChoose = std::move(newOnChoose);
    const bool isOpen = stage->Condition == Net::StageCondition::Open;
    numberText->text = isOpen ? std::to_string(number) : "";
    lock->SetActive(!isOpen);
    for (std::size_t i = 0; i < stars.size(); ++i)
        stars[i]->SetActive(stage->UserStage && int(i) < stage->UserStage->ClearStarAmount);
}

void StageButton::OnClick() {
    if (stage && stage->Condition == Net::StageCondition::Open) onChoose(stage);
}

// ---- The map

Routine SceneMap::PrepareSync() {
    co_await SceneAbstract::PrepareSync();
    SoundManager::I()->ChangeMixer(AudioMixerControl::MIXER_TYPE::WORLD);
    SoundManager::I()->PlayBGM(BGM_ID::WORLD_MAP);
    if (GlobalDataManager::I()->User().Id == 0) co_return;  // nobody has logged in
    Net::AttractionTopApi api;
    if (const auto answer = co_await Net::WaitForApi(api)) Show(answer.value);
}

void SceneMap::Show(const Net::AttractionTopResponse& response) {
    const Net::User& user = GlobalDataManager::I()->User();
    userName->text = user.Name;
    coin->text = Format("{0:N0}", user.Coin);
    std::size_t place = 0;
    for (const Net::Attraction& attraction : response.Map->Attractions) {
        placeName->text = attraction.Name;
        for (std::size_t i = 0; i < attraction.Stages.size() && place < stageIcons.size(); ++i, ++place)
            stageIcons[place]->Show(attraction.Stages.Share(i), attraction.Stages[i].Id % STAGES_OF_A_PLACE,
                                    {this, [this](std::shared_ptr<Net::Stage> stage) {
                                         stageTop->Show(*stage, stage->Id % STAGES_OF_A_PLACE,
                                                        {this, &SceneMap::PlayStage});
                                     }});
    }
}

void SceneMap::PlayStage(int stageId) {
    if (!std::exchange(isStarting, true)) StartRoutine(RequestAttractionStart(stageId));
}

Routine SceneMap::RequestAttractionStart(int stageId) {
    const auto stage = co_await RequestStage(stageId);
    if (stage) SceneManager::I()->ChangeScene({SceneType::InGame, true, stage.value});
    else isStarting = false;  // the player has read why
}

}
