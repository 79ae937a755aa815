#include "scenes/opening/SceneOpening.h"
#include "core/scene/SceneManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/UserTop.h"
#include "scenes/opening/UIOpeningTitle.h"

namespace Orbwell {

Routine SceneOpening::PrepareSync() {
    CommonUIManager::I()->HideFade();
    co_await SceneAbstract::PrepareSync();
    co_await MessageManager::I()->LoadMessage();
    SoundManager& sound = *SoundManager::I();
    sound.LoadCommonSE();
    sound.ChangeMixer(AudioMixerControl::MIXER_TYPE::WORLD);
    sound.PlayBGM(BGM_ID::TITLE);
    title->SetOnStartButtonAction({this, &SceneOpening::OnClickStart});
    title->Open();
}

void SceneOpening::OnClickStart() {
    GlobalDataManager::I()->Data.UserTopApi(
        {this, [](Net::UserTopResponse&) { SceneManager::I()->ChangeScene({SceneType::OutGame}); }},
        {this, [this] { title->PlayStartButtonTween(true); }});
}

}
