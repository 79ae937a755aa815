/*
 * Leads from a tap on the parade sign, or a visit through the hub, to the parade scene. Open and
 * Hold choose a road, and Begin lets just one run at a time; the road shows its windows,
 * HoldNormal or HoldSpecial asks the server and saves the answer, and Leave plays the way to the
 * sign and starts the move. A window's StreetView guard lasts until Leave has taken its own, so
 * the street doesn't flash back in between. If the move leaves the street in place, Stay undoes
 * what Leave has set.
 */
#include "town/parade/offer/ParadeOffer.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserTreasureData.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/StreetParade.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "town/parade/UntoldParade.h"
#include "town/parade/offer/ParadeWindows.h"
#include "town/quest/QuestRecords.h"
#include "town/scene/SceneStreet.h"
#include "town/scene/TownMove.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetUIManager.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* WINDOWS = "paradeoffer";
constexpr Vec3 SIGN_VIEW{0, 1.6f, -22};
static const StreetView WITHOUT_POMMS{.blur = false, .bars = true};
static const StreetView AS_IT_IS{.blur = false, .pomms = true, .bars = true};
constexpr float TO_SIGN_TIME = 1, SIGN_DELAY = 1.5f, SIGN_TIME = 2;

static StreetManager& TheStreet() { return *StreetManager::I(); }

// The points that the player sees.
static Net::UserParadePoint ShownPoints() { return *TheStreet().UI()->NowParadePoint(); }

template<class T>
static Ask<Ref<T>> ParadeWindow() {
    return TheStreet().UI()->Window<T>(WINDOWS);
}

void ParadeOffer::OnWake() {
    // Other signs report here too and are passed over.
    TheStreet().Building()->onSelectSign.Add({this, [this](Ref<StreetSign> sign) {
                                                  if (Ref<StreetParadeSign>::From(sign)) Open();
                                              }});
    // The hub may be missing, in which case the feature isn't added.
    if (const auto hub = OutGameUI::I())
        hub->features.Add(Feature::ParadePoint, *this,
                          {this, [this](const Visit& visit) { Hold(visit.argument.As<bool>()); }});
}

// One of the three is enough for Hold to ask first instead of holding the parade at once.
bool ParadeOffer::HasCaution() {
    const auto partner = GlobalDataManager::I()->User().MyChara();
    return ParadeCaution::HasMostCopies(partner) || ParadeCaution::KnowsAll(partner) || ParadeCaution::IsShelfFull();
}

// Drops the new road if one is running, so a second tap can't ask the server twice, or if there is
// no UI, from which the windows and points come.
void ParadeOffer::Begin(Routine newRoad) {
    if (TheStreet().UI() && !road.IsRunning()) road = StartRoutine(std::move(newRoad));
}

void ParadeOffer::Open() {
    Begin(TheStreet().Top().ShowSpecialParadeUI ? OfferBoth() : Offer<UI_StreetParade>(WITHOUT_POMMS));
}

// Not ready opens the usual offer. Ready goes straight to the server unless a caution applies;
// then a window asks first, and ShowSpecialParadeUI decides which.
void ParadeOffer::Hold(bool isReady) {
    if (!isReady) Open();
    else if (!HasCaution()) Begin(HoldNormal());
    else if (TheStreet().Top().ShowSpecialParadeUI) Begin(Offer<HoldNormalParadeConfirmDialog>(AS_IT_IS));
    else Begin(Offer<UI_StreetParade>(WITHOUT_POMMS));
}

// ---- The windows

// For points alone.
template<class Window>
Routine ParadeOffer::Offer(StreetView around) {
    const auto window = co_await ParadeWindow<Window>();
    if (!window.value) co_return;
    // Taken only once the window has loaded, so a failed load leaves the street as it was.
    const Guard view = around.TakeOver();
    co_await IsAway(window.value);
    const auto isWanted = co_await window.value->SetUpOpen(ShownPoints());
    if (!isWanted.value) co_return;
    co_await IsAway(window.value);
    // Passes on whether the pomms were shown, so Leave doesn't bring back those the window has
    // hidden.
    co_await HoldNormal(around.pomms);
}

Routine ParadeOffer::OfferBoth() {
    const auto window = co_await ParadeWindow<HoldParadeDialog>();
    const auto normal = co_await ParadeWindow<HoldNormalParadeConfirmDialog>();
    const auto special = co_await ParadeWindow<HoldSpecialParadeConfirmDialog>();
    if (!window.value || !normal.value || !special.value) co_return;
    const Guard view = AS_IT_IS.TakeOver();
    co_await IsAway(window.value);
    // Zero ends the offer. After the ticket list, or a no in either confirm window, the loop opens
    // the choice again with the points read anew.
    while (const auto wish = (co_await window.value->SetUpOpen(ShownPoints())).value) {
        if (ParadeWish(wish) == ParadeWish::Tickets)
            co_await Ask<>([](auto closed) {
                // The wait ends through onClose, so the choice comes back only when the list has
                // closed.
                OutGameUI::I()->OutgameDialog()->OpenTicketList(
                    {.title = TextOf(Message::SPECIAL_PARADE_TICKET),
                     .note = TextOf(Message::SPECIAL_PARADE_TICKET_LIMIT_FLAVOR),
                     .tickets = TicketsOf(Data<UserSpecialParadeTicketData>().GetEnableTickets()),
                     .onClose = closed});
            });
        else if (ParadeWish(wish) == ParadeWish::Normal) {
            if (!(co_await normal.value->SetUpOpen(ShownPoints())).value) continue;
            co_await IsAway(normal.value);
            co_return co_await HoldNormal();
        } else if ((co_await special.value->SetUpOpen()).value) {
            co_await IsAway(special.value);
            co_return co_await HoldSpecial();
        }
    }
}

// ---- The server

Routine ParadeOffer::HoldNormal(bool hasCompany) {
    Net::StreetParadeApi api;
    auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // Nothing has been saved yet, so a failed call just ends the road.
    if (!answer) co_return;
    const auto parade = std::make_shared<Net::StreetParadeResponse>(std::move(answer.value));
    const auto param = std::make_shared<SceneParade::Param>();
    param->ParadeSceneData = parade;

    // A copy, taken before SaveQuestGain below, so the result can compare old and new. With no
    // partner in the answer or in the cache it stays null, and SaveQuestGain gets level 0.
    if (const auto before = parade->UserChara ? Data<UserCharaData>().Get(parade->UserChara->CharaId) : nullptr)
        param->charaBefore = std::make_shared<Net::UserChara>(*before);
    if (parade->User) SaveUser(parade->User);
    Badges().SetUserPresentCount(parade->UserPresentCount);
    Data<UserTreasureData>().Save(parade->GetTreasures);
    SaveQuestGain(parade->UserChara, param->charaBefore ? param->charaBefore->Level : 0, parade->UserParadePoint);
    co_await Leave(param, hasCompany);
}

// The last ticket may have expired while the player was asked.
Routine ParadeOffer::HoldSpecial() {
    const auto ticket = Data<UserSpecialParadeTicketData>().GetUseTicket();
    if (!ticket) {
        MessageBox::Tell(TextOf(Message::DO_NOT_HAVE_AVAILABLE_ITEM, TextOf(Message::SPECIAL_PARADE_TICKET)),
                         {.sound = 0, .buttons = Dialog::ButtonType::OK});
        co_return;
    }
    Net::StreetSpecialParadeApi api;
    api.Param.TicketId = ticket->TicketId;
    auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    const auto parade = std::make_shared<Net::StreetSpecialParadeResponse>(std::move(answer.value));
    const auto param = std::make_shared<SceneParade::Param>();
    // charaBefore isn't set on this road, which the result window takes as no level-up.
    param->ParadeSceneData = parade;
    if (parade->UserUpdateResource) parade->UserUpdateResource->Save();
    if (parade->Badge) Badges() = *parade->Badge;
    // The answer names the ticket that was used, and that one is removed.
    if (parade->UsedSpecialParadeTicket)
        Data<UserSpecialParadeTicketData>().Remove(parade->UsedSpecialParadeTicket->Id);
    // Comes only after a good answer, so a failed try doesn't set the flag.
    LocalTutorials::SaveInstructionFlag("outgame_street_special_parade_enabled");
    co_await Leave(param);
}

// ---- On to the parade: the view goes to the sign, past all who are there. Whom the window has hidden stays away, but
// for the partner.

Routine ParadeOffer::Leave(Shared<SceneParam> param, bool hasCompany) {
    const auto parade = std::static_pointer_cast<SceneParade::Param>(param);
    // Comes before the first wait, so the rewards are already kept if the game ends on the way to
    // the sign.
    UntoldParade::Keep(*parade);
    StreetManager& street = TheStreet();
    parade->bgDataPath = street.Background()->BGDataPath;
    parade->buildMaxCount = street.Top().BuildMaxCount;

    // Ends with Leave, whereas taken, nameless and hushed are members and last on into the move.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    // With company nobody needs picking out; without it the partner alone is named to the view,
    // and there may be none.
    const auto partner = hasCompany ? nullptr : street.Pomm()->MyPomm();
    taken =
        StreetView{.sharp = partner ? Ref<GameObject>(partner->Object()) : nullptr, .blur = false, .pomms = hasCompany}
            .TakeOver();
    nameless = street.Pomm()->HideMyName();
    hushed = street.HushWorld();
    const auto sign = street.Building()->ParadeSign();
    // Not awaited: the ride takes 1 second, the effect starts at 1.5, and the move has a further
    // delay of 2.
    street.Player()->FixedMove(sign->Object().Transform().WorldPosition() + SIGN_VIEW, Constant::QUATERNION_IDENTITY,
                               TO_SIGN_TIME);
    co_await Seconds(SIGN_DELAY);
    sign->PlayParadeStartEffect();
    TownMove{.to = SceneType::Parade, .param = param, .delay = SIGN_TIME, .onArrived = {this, &ParadeOffer::Stay}}
        .Begin();
}

// The street is still there, so there is no parade.
void ParadeOffer::Stay() {
    // The rewards stay kept, as Forget isn't called here, so UntoldParade::Show can still tell
    // them.
    taken.GiveBack();
    nameless.GiveBack();
    hushed.GiveBack();
}

}
