/*
 * Fills the result window of a parade and plays it: the rewards slide in row by row, then the
 * partner's gauge fills, then the OK button appears. Show sets everything up before the dialog
 * opens, with SetUpRewards ahead of SetUpChara because the window's height depends on the rows in
 * shown. Proc runs beside the open dialog, and Show ends when the dialog reports that it has
 * closed.
 */
#include "town/parade/UI_ParadeResult.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/town/StreetParade.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float SLIDE_FROM = 200, SLIDE_TIME = 0.2f, SLIDE_STEP = 0.1f;
constexpr float ROW_STEP = 120, ROW_SPARE = 20;  // the fewer of the usual rows, the further apart
constexpr std::size_t USUAL_ROWS = 4;
constexpr float LOWERED = 20;
constexpr float FIRST_LOOK = 0.25f;
constexpr float ICON_SIZE = 84;
constexpr float ROW_HEIGHT = 90, ROOM_AROUND = 372, PARTNER_ROOM = 160;

Routine UI_ParadeResult::Show(Shared<SceneParade::Param> param) {
    const IParadeSceneData& parade = *param->ParadeSceneData;
    SetUpRewards(parade.GetRewards());
    okButton->SetActive(false);
    levelupLogo->SetActive(false);
    effect->SetActive(false);
    co_await SetUpChara(param->charaBefore, parade.GetUserChara());
    co_await Ask<>([&](auto closed) {
        if (OpenDialog(true, {}, closed)) StartRoutine(Proc());
    });
}

void UI_ParadeResult::SetUpRewards(const Zelkor::Net::List<Net::Item>& rewards) {
    for (const auto& icon : std::exchange(icons, {})) icon->Object().Destroy();
    shown.clear();
    for (const RewardItemObj& row : rewardItems) {
        // Rewards of one type share a row: two of 100 and 50 show 150 under the icon of the first.
        int amount = 0;
        const Net::Item* first = nullptr;
        for (const Net::Item& reward : rewards) {
            if (reward.Type != row.type) continue;
            if (!first) first = &reward;
            amount += reward.Amount;
        }
        // Hidden even if it has an amount; Proc turns it on when its turn comes.
        row.groupObj->Object().SetActive(false);
        if (amount < 1) continue;
        row.amountText->text = TextOf(Message::UNIT_MULTIPLY, ToText(amount, "#,0"));
        icons.push_back(ItemIcon::Create(*row.icon));
        icons.back()->SetItem(*first, ICON_SIZE, false);
        shown.push_back(row.groupObj);
    }
}

Routine UI_ParadeResult::SetUpChara(Shared<Net::UserChara> before, Shared<Net::UserChara> after) {
    charaPanel->SetActive(bool(after));
    // No rows count as one, which keeps the unsigned subtraction from wrapping. Two of four usual
    // rows make a step of 160, so 160 + 90 = 250 for the panel and 622 for the window, or 462
    // without a partner.
    const float rows = RowStep() * float(std::max<std::size_t>(shown.size(), 1) - 1) + ROW_HEIGHT;
    itemsPanelTrans->SetSize({itemsPanelTrans->Size().x, rows});
    windowTrans->SetSize({windowTrans->Size().x, rows + ROOM_AROUND - (after ? 0 : PARTNER_ROOM)});
    if (!after) co_return;
    levelup = before && before->Level < after->Level;
    currentExpAmount = after->ExpProgressRate();
    // After a level-up the old rate belongs to another level, so the gauge starts from empty.
    // Without a record from before it starts where it ends.
    beforeExpAmount = levelup ? 0 : before ? before->ExpProgressRate() : currentExpAmount;
    charaLevelText->text = fmt::format("<color=#ffd824>Lv</color>{}", after->Level);
    charaExpGauge->SetFillAmount(beforeExpAmount);
    const auto face = co_await ResourceManager::I()->CharaSpriteHolder.LoadAndCacheSync(after->CharaId);
    charaIcon->sprite = face.value;
    charaIcon->SetEnabled(bool(face.value));
}

float UI_ParadeResult::RowStep() const {
    float step = ROW_STEP;
    for (std::size_t i = 0; i < std::min(USUAL_ROWS, rewardItems.size()); ++i)
        if (!std::ranges::count(shown, rewardItems[i].groupObj)) step += ROW_SPARE;
    return step;
}

Routine UI_ParadeResult::Proc() {
    co_await Until([this] { return IsOpened(); });
    effect->SetActive(true);
    co_await Seconds(FIRST_LOOK);
    const float step = RowStep();
    // Centres the rows: with two, middle is 0.5, and a step of 160 gives heights of 60 and -100
    // after the lowering.
    const float middle = float(shown.size()) / 2 - 0.5f;
    for (std::size_t i = 0; i < shown.size(); ++i) {
        const float height = step * (middle - float(i)) - LOWERED;
        shown[i]->Object().SetActive(true);
        shown[i]->SetAnchoredPosition({SLIDE_FROM, height});
        AnchoredMoveTo(shown[i], {0, height}, SLIDE_TIME).SetEase(Ease::OutCubic);
        co_await Seconds(SLIDE_STEP);
    }
    co_await Seconds(SLIDE_TIME);
    if (charaPanel->IsActive()) {
        // Half a second at least, and two more for a full gauge: 0.2 to 0.7 takes 1.5 seconds.
        const Tween filling = TweenFromTo(this, beforeExpAmount, currentExpAmount,
                                          std::abs(currentExpAmount - beforeExpAmount) * 2 + 0.5f,
                                          [this](float amount) { charaExpGauge->SetFillAmount(amount); });
        if (levelup) {
            levelupLogo->SetActive(true);
            PlaySE(SE_ID::TOWN_POMM_LEVEL_UP);
        }
        co_await filling;
    }
    okButton->SetActive(true);
}

void UI_ParadeResult::OnClickOk() {
    // Proc shows the button last, so neither it nor the escape key, which also ends up here, can
    // close the window early; hiding it below stops a second press.
    if (!IsOpened() || !okButton->IsActive()) return;
    PlayOpenSE();
    okButton->SetActive(false);
    CloseDialog();
}

}
