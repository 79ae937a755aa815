#include "town/street/StreetMyPomm.h"
#include "data/GlobalDataManager.h"
#include "model/edition/YbUserShare.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommManager.h"
#include "town/ui/UI_TownPommName.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

void StreetMyPomm::OnWake() {
    if (OutGameUI::IsValid()) OutGameUI::I()->Footer()->onUpdateMyChara.Add(this, &StreetMyPomm::ChangeMyPomm);
}

static Routine Change(Ref<TownPomm> pomm, int charaId) {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure);
    if (figure->charaResource && pomm) pomm->ChangeModel(charaId, *figure->charaResource, figure->charaController);
}

void StreetMyPomm::GoHome() {
    DestroyEffect();
    Drop();
    Model().ChangeFaceEnd();
    const Point home = Owner().Grid().NearFree({Controller().range.minX, Controller().range.minY}, true, true);
    if (home != Point::None) UpdatePoint(home);
    Object().Transform().position = Owner().Field().PointToPosition(point());
    SetDefaultState();
}

void StreetMyPomm::ChangeMyPomm(int charaId) { StartRoutine(Change(this, charaId)); }

// His name is seen while he strolls about at home.
void StreetMyPomm::OnUpdate() {
    if (!pommName) return;
    const bool isHome = Controller().range.Has(point());
    if (IsShopping() || !isHome) pommName->Hide();
    else if (Controller().IsState(State::RANDOM_WALK) || Controller().IsState(State::QUEST_WALK)) pommName->Show();
}

TownPommWish StreetMyPomm::Wish() const {
    const auto reward = GlobalDataManager::I()->ybUSerCharaReward;
    return reward && reward->CanReceive() ? TownPommWish::CHARA_REWARD : TownPomm::Wish();
}

}
