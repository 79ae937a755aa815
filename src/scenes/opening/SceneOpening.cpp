#include "scenes/opening/SceneOpening.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/UserTop.h"
#include "scenes/opening/UIOpeningTitle.h"

namespace Orbwell {

Routine SceneOpening::PrepareSync() {
    CommonUIManager::I()->HideFade();
    co_await SceneAbstract::PrepareSync();
    title->SetOnStartButtonAction({this, &SceneOpening::OnClickStart});
    title->Open();
}

void SceneOpening::OnClickStart() {
    GlobalDataManager::I()->Data.UserTopApi(
        {this, [](Net::UserTopResponse&) { SceneManager::I()->ChangeScene({SceneType::OutGame}); }});
}

}
