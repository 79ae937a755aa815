/*
 * Turns the result of an opening into a scrolling list, pomms first and then one entry each for
 * coins and tickets. Open starts Show, which keeps the screen invisible while it fetches the data
 * of each pomm, sorts them and fills the scroll view. OK appears a second later, and closing
 * empties the list again.
 */
#include "outgame/treasure/ElectedTreasureList.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/Amount.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/treasure/ResultTreasure.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;

constexpr float ICON_SIZE = 116;
constexpr float OK_AFTER = 1;

static Shared<Net::Chara> MasterOf(const Net::OpenTreasure& treasure) {
    return Data<CharaData>().Get(treasure.CharaId);
}
static int RarityOf(const Net::OpenTreasure& treasure) {
    const auto chara = MasterOf(treasure);
    // A pomm without data counts as 0.
    return chara ? int(chara->Rarity) : 0;
}

bool ElectedTreasureItem::Set(const Net::OpenTreasure& treasure) {
    const auto chara = MasterOf(treasure);
    // A pomm that isn't in the data is still treated as one, but gets the normal background and an
    // empty name.
    const bool isChara = treasure.CharaId > 0, isRarest = chara && chara->IsSRarity();
    bgNormal->SetActive(!isRarest);
    bgS->SetActive(isRarest);
    newLogo->SetActive(isChara && treasure.IsNew);
    stackIcon->SetActive(isChara && !treasure.IsNew);
    icon->SetItem(isChara ? ItemType::Chara : treasure.Type, 1, std::to_string(treasure.CharaId), ICON_SIZE, false);
    if (isChara) amountText->text = chara ? Utility::ReplaceNewLineTag(chara->DisplayName) : "";
    else amountText->text = AmountText(treasure.Amount);
    return true;
}

// ---- Opening

void ElectedTreasureList::Open(Treasures openTreasures, int coin, int ticket, bool isShowOK) {
    okButton->SetActive(false);
    if (UI_Base::Open()) StartRoutine(Show(std::move(openTreasures), coin, ticket, isShowOK));
}

Routine ElectedTreasureList::Show(Treasures openTreasures, int coin, int ticket, bool isShowOK) {
    SetGroupAlpha(0);  // until its entries are there
    std::vector<Shared<Net::OpenTreasure>> shown;
    std::vector<std::string> faces;
    for (std::size_t i = 0; i < openTreasures.size(); ++i) {
        if (openTreasures[i].CharaId <= 0) continue;
        // Awaited one after another, because sorting and ElectedTreasureItem::Set read the data
        // directly and can't wait for it.
        co_await Data<CharaData>().GetOrRequest(openTreasures[i].CharaId);
        shown.push_back(openTreasures.Share(i));
        if (const auto chara = MasterOf(openTreasures[i])) faces.push_back(chara->CharaLowSpriteArr()[0]);
    }
    // The minus puts high rarities first: 3 becomes -3 and stands before -2. Equal rarities go by
    // id, and copies of the same pomm by their stack count, lowest first.
    std::ranges::sort(shown, {}, [](const auto& treasure) {
        return std::tuple(-RarityOf(*treasure), treasure->CharaId, treasure->CurrentStackCount);
    });
    // Added after the sorting, so they stay at the end, coins before tickets.
    for (const auto& [type, amount] : {std::pair(ItemType::Coin, coin), std::pair(ItemType::Ticket, ticket)})
        if (amount > 0) {
            shown.push_back(std::make_shared<Net::OpenTreasure>());
            shown.back()->Type = type;
            shown.back()->Amount = amount;
        }
    // The function keeps its own list of the shared entries, since the view can still ask for them
    // when this routine has ended.
    scroll->Init(int(shown.size()),
                 [shown](int index, ElectedTreasureItem& item) { return item.Set(*shown[std::size_t(index)]); });
    scroll->ResetContentPosition();
    SetGroupAlpha(1);
    AssetBundleLoader::I()->Load(faces, {}, {}, {.isQuiet = true});  // each comes into its icon; this shows the gauge
    backEffect->SetActive(true);
    co_await Seconds(OK_AFTER);
    okButton->SetActive(isShowOK);
}

// ---- Closing

void ElectedTreasureList::OnClickOk() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Close();
}

void ElectedTreasureList::EscapeClose() {
    // The effect is switched on only once the entries are visible, so it tells whether there was
    // something to see. Unlike OK, this way out also works during the first second and where OK
    // isn't offered.
    if (!IsOpened() || !backEffect->IsActive()) return;  // nobody has seen it yet
    PlayCloseSE();
    Close();
}

void ElectedTreasureList::OnClose() {
    // Otherwise a routine still waiting could bring OK back after the close.
    StopRoutines();
    onClickOk();
    // Has to be off before the next opening, or EscapeClose would take the still invisible list
    // for a seen one.
    backEffect->SetActive(false);
    okButton->SetActive(false);
    scroll->Init(0, {});
}

}
