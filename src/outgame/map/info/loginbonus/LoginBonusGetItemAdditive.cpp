/*
 * Shows the next rewards, hiding their root when there are none. SetupGetChara has to come after
 * Setup, which would otherwise switch a root hidden for a stack on again.
 */
#include "outgame/map/info/loginbonus/LoginBonusGetItemAdditive.h"
#include "core/util/SceneObjects.h"
#include "model/player/Item.h"

namespace Orbwell {

constexpr float ICON_SIZE = 160;
constexpr float HEIGHT_ABOVE_A_POMM = 472;

void LoginBonusGetItemAdditive::Setup(const Net::List<Net::Item>& nextRewards) {
    nextItemIconRoot->SetActive(!nextRewards.empty());
    icons.Show(nextRewards, ICON_SIZE, true);
}

void LoginBonusGetItemAdditive::SetupGetChara(bool isStack) {
    SetActiveCheck(getHeaderRoot, false);
    if (isStack) nextItemIconRoot->SetActive(false);
    else nextItemIconRoot->Transform().position.y = HEIGHT_ABOVE_A_POMM;
}

}
