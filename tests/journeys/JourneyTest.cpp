#include <malloc.h>
#include <nlohmann/json.hpp>
#include "Screenshot.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "edition/funnel/YbClientDataLog.h"
#include "engine/base/Text.h"
#include "engine/content/HeavyAssets.h"
#include "engine/object/Census.h"
#include "engine/physics/Physics3D.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/RectTransform.h"
#include "events/framework/scenes/UIEventList.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "ingame/stage/GameManager.h"
#include "journeys/Journey.h"
#include "journeys/Lucky.h"
#include "journeys/RichServer.h"
#include "journeys/Stranger.h"
#include "journeys/StreetFinger.h"
#include "model/account/GameProvision.h"
#include "model/account/UserSetting.h"
#include "model/event/GameEvent.h"
#include "model/map/Position.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "net/ServerSettings.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/map/stage/location/StageObject.h"
#include "outgame/web/UrlUtil.h"
#include "scenes/firstrun/ScenePrepareOpening.h"
#include "scenes/firstrun/UIOpeningNameInputDialog.h"
#include "scenes/opening/StartUp.h"
#include "scenes/transfer/UIOpeningWelcomeDialog.h"
#include "standin/AskStandIn.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/events/Calendar.h"
#include "standin/friendmessage/Messages.h"
#include "standin/map/Map.h"
#include "standin/phone/Phone.h"
#include "standin/world/Player.h"
#include "standin/world/Veteran.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "tutorial/TutorialManager.h"

// Each file beside this one is a journey through the game: a step a line, a verb and what it needs. A step waits for
// what it is about, and fails when that doesn't come. Pictures go to build/screenshots/journeys.
using namespace Orbwell;

namespace {

// One walk through the game. The verbs and a running film hold a pointer to this object, so it has
// to stay where it was built, and the player has to outlive it.
class Journey {
public:
    Journey(Stranger& player, std::string album) : player(player), album(std::move(album)) {}

    bool Follow(std::string_view file, std::string_view from = "", std::string_view to = "");
    bool Do(std::string_view step);

private:
    using Text = std::string_view;

    static constexpr float SETTLE = 0.6f;  // seconds in which a dialog has come to rest

    // Keys by their captions or names, with "|" between those that will do. A rich server's captions go on behind them.
    std::optional<Vec2> FindKey(Text wanted) const {
        // The order in the wanted text decides, not the order on the screen: with "A|B" a key B is
        // taken only when there is no A. For each caption an exact match is tried on all keys
        // before a longer caption that starts with it will do.
        const std::vector<Stranger::Key> keys = player.Keys();
        while (!wanted.empty()) {
            const Text one = CutItem(wanted, '|');
            for (const Stranger::Key& key : keys)
                if (key.caption == one || key.name == one) return key.place;
            // Every caption starts with an empty text, so without this check an empty item would
            // match whatever key comes first.
            if (!player.conditions.hasRichServer || one.empty()) continue;
            for (const Stranger::Key& key : keys)
                if (key.caption.starts_with(one)) return key.place;
        }
        return std::nullopt;
    }

    // Looks for the key twice, because a dialog that is still moving would be tapped where the key
    // no longer is. If the key has gone by then, the wait begins anew; it ends with false once the
    // key stays away for as long as WaitUntil has patience.
    bool Tap(Text wanted) {
        if (!player.WaitUntil([&] { return FindKey(wanted).has_value(); })) return false;
        player.Wait(SETTLE);
        const auto place = FindKey(wanted);
        if (!place) return Tap(wanted);  // it was on its way out
        player.Tap(*place);
        player.Wait(SETTLE);
        return true;
    }

    // In a list of pomms, on the page that is seen.
    bool TapFace(int charaId) {
        // Looks once and doesn't wait; the verb "face" calls it again and again until the cell is
        // there. The key itself knows nothing of the pomm, so the id is read from the list cell
        // above it.
        for (const Stranger::Key& key : player.Keys())
            if (const auto cell = key.object->FindComponentAbove<UIListCharaOrganize>(); cell && cell->Id == charaId)
                return player.Tap(key.place), player.Wait(SETTLE), true;
        return false;
    }

    void Touch() { player.Tap(Device::I().screenSize / 2.f); }

    // "Map 确定|关闭": whatever comes up on the way there (a scene, or a key) is answered with one of these.
    bool PressOn(Text words) {
        // The goal is cut off at the first space, so it can't hold one itself; what is left in
        // words are the answers. There are at most 150 rounds of SETTLE, so about 90 seconds when
        // nothing comes up, and more with each answer. A goal that is already there is never
        // tapped.
        constexpr int PATIENCE = 8;
        const Text goal = CutItem(words, ' ');
        const auto isThere = [&] { return player.Scene() == goal || FindKey(goal); };
        for (int i = 0, idle = 0; i < 150 && !isThere(); ++i, player.Wait(SETTLE)) {
            // The key is looked up once more after the pause, since the dialog may have moved or
            // gone, and the goal may have come up in its place.
            if (FindKey(words)) {
                player.Wait(2 * SETTLE);
                Keep("on-the-way");
                if (isThere()) break;  // he has arrived meanwhile, and this is what greets him
            }
            // Only rounds in a row without a key count as idle. At each eighth of them the result
            // screen gets a touch in the middle, as it may be waiting for one without showing a
            // key.
            if (const auto place = FindKey(words)) player.Tap(*place), idle = 0;
            else if (++idle % PATIENCE == 0 && player.Scene() == "InGameResult") Touch();  // "tap to go on"
        }
        return isThere();
    }

    // With the back key, to where the map's own keys can be tapped.
    bool GoHome() {
        // Looks before it presses, so that on the map the back key isn't touched at all. After 40
        // presses it gives up.
        for (int i = 0; i < 40 && !FindKey("Town"); ++i) {
            player.Press("Escape");
            player.Wait(2 * SETTLE);
        }
        return FindKey("Town").has_value();
    }

    // By more than so many megabytes since the last time. What may go and come back doesn't count.
    bool HasHeapGrown(Text limit) {
        // Whatever the result, the size is remembered for the next call. So the first "heap" step
        // in a journey comes without a limit and only sets the mark, as heap starts at 0. With 300
        // MB then and "heap 20" later, 325 MB is growth and the verb, which turns the answer
        // round, fails; 315 MB passes.
        player.Wait(10);
        HeavyAssets::I().MakeRoom(0);
        // uordblks counts the bytes in use in the main arena, hblkhd those that malloc has mapped
        // on their own, as it does with big blocks. Without the second, a big picture that is
        // never freed wouldn't show.
        const double now = double(mallinfo2().uordblks + mallinfo2().hblkhd) / 1e6, before = std::exchange(heap, now);
        fmt::print("{:.1f} MB on the heap, {:.1f} before; {} referables\n", now, before, CountReferables());
        return !limit.empty() && now > before + Number(limit);
    }

    bool TapOnMap(Vec3 place) {
        player.Tap(Map().MapCamera()->WorldToScreen(place));
        player.Wait(2);
        return true;
    }

    // A missing icon makes the step fail here, before its place is asked for.
    bool TapOnMap(const Ref<Component>& icon) { return icon && TapOnMap(icon->Object().Transform().WorldPosition()); }

    // Something that moves beside the stages' road.
    bool TapWayside(Text name) {
        for (const auto& thing : World::I().Root().FindComponents<StageObject>())
            if (thing->Object().name == name)
                return player.Tap(Map().MapCamera()->WorldToScreen(thing->Object().Transform().WorldPosition())), true;
        return false;
    }

    // The first one who wants something.
    bool TapPomm(TownPommWish wish) {
        return player.WaitUntil([&] { return bool(PommWhoWants(wish)); }) && TapPomm(*PommWhoWants(wish));
    }

    // The two colons reach the function outside the class. Without them the lookup would stop at
    // the members of that name.
    bool TapPomm(const TownPomm& pomm) {
        ::TapPomm(player, pomm);
        player.Wait(2);
        return true;
    }

    static Ref<Camera> SceneryCamera() {
        // The room is asked before the street, as in TownView, so that the camera and the one who
        // walks belong to the same place. Outside the town there has to be an event's top, which
        // the last line takes for granted.
        if (const auto room = RoomManager::I()) return room->Camera()->Main();
        if (const auto street = StreetManager::I()) return street->Camera()->Main();
        return EventTopManagerBase::I()->EventTopModelManager()->CurrentDirectionCamera();
    }

    // To each of these classes: "TownPommEmotion,StreetDecoModel".
    static bool BelongsTo(Text classNames, GameObject& part) {
        // Each name is searched from the part itself upwards, so the names may be met at different
        // heights: one on the collider's own object, the other on its grandparent. An empty list
        // is true of everything.
        const auto isPartOf = [&](Text className) {
            for (Ref<GameObject> above = part; above; above = above->Parent())
                for (const auto& component : above->Components())
                    if (component->Class().name == className) return true;
            return false;
        };
        while (!classNames.empty())
            if (!isPartOf(CutItem(classNames))) return false;
        return true;
    }

    // Null outside the town. TapThing asks for that; the verb "walk" doesn't, and so belongs in a
    // room or the street.
    static Ref<TownPlayer> TownView() {
        if (const auto room = RoomManager::I()) return room->Player();
        return StreetManager::I() ? Ref<TownPlayer>(StreetManager::I()->Player()) : nullptr;
    }

    // Neither a key nor something else is in front of it. Only in the town does anything else stand about.
    static bool IsInReach(const GameObject& thing, Vec2 place) {
        // A using declaration in a derived struct makes an inherited member accessible under the
        // struct's name, also a protected one. The pointer that is formed from it still belongs to
        // SceneInputManager, which is why it can be called on the town's own manager, though that
        // is no Finger.
        struct Finger : SceneInputManager {
            using SceneInputManager::ObjectsAt;
        };
        const auto fingers = World::I().Root().FindComponent<TownInputManager>();
        if (!fingers) return true;
        const auto key = EventSystem::I().HitAt(place);
        const auto met = ((*fingers).*&Finger::ObjectsAt)(place);
        // A picture or a text of the interface in front doesn't count, only something with a
        // Selectable above it. In the town the thing also has to be the first of those under the
        // finger, or the tap would go to another one.
        return !(key && key->FindComponentAbove<Selectable>()) && !met.empty() && met[0] == &thing;
    }

    // In the scenery of an event, the street or a room: the first thing of that class that is seen. In the town he
    // looks for it.
    bool TapThing(Text classNames) {
        // False doesn't mean that nothing has happened: in the town he has then been sent towards
        // the thing. The verb "thing" repeats the call, so he walks, the camera follows its own
        // rules, and a later call finds the thing within reach.
        const auto camera = SceneryCamera();
        std::optional<float> farther;
        for (const auto& collider : World::I().Root().FindComponents<Collider3D>()) {
            if (!collider->IsEnabled() || !BelongsTo(classNames, collider->Object())) continue;
            const Vec3 centre = collider->Bounds().Center(), place = camera->WorldToViewport(centre);
            const Vec2 spot = Vec2(place) * Device::I().screenSize;
            // z is above 0 in front of the camera; behind it the other two values would mislead. x
            // has to lie between 0.15 and 0.85, which on a screen 640 wide is from 96 to 544.
            const bool isSeen = place.z > 0 && std::abs(place.x - 0.5f) < 0.35f;  // clear of the keys at the sides
            if (isSeen && IsInReach(collider->Object(), spot)) return player.Tap(spot), true;
            // Only the first one that fits but can't be tapped is remembered, and he is sent there
            // when none of the others can be tapped either.
            if (!farther) farther = centre.x;
        }
        if (farther && TownView()) TownView()->MoveTo(*farther, true);
        return false;
    }

    // In the list of events, however far down.
    bool TapBanner(int eventId) {
        // The row is found by counting, so this relies on the list showing its rows in the order
        // of AllEvents. With the event third there, place is 2 and the third row is taken. A place
        // beyond the rows ends the search.
        const auto events = AllEvents();
        const auto place = std::ranges::find(events, eventId, &RunningEvent::Id) - events.begin();
        for (int tries = 0; tries < 30; ++tries, player.Wait(SETTLE)) {
            const Vec2 middle = Device::I().screenSize / 2.f;
            const auto rows = World::I().Root().FindComponents<UIEventListItem>();
            if (std::size_t(place) >= rows.size()) return false;
            GameObject& row = rows[std::size_t(place)]->Object();
            // The middle of the row's rectangle is taken through its placement, since the origin
            // of its transform is its pivot and needn't be the middle.
            const Vec3 centre = row.Transform().WorldPlacement().At(Vec3(RectOf(row).LocalRect().Center(), 0));
            const Vec2 seen = OutGameUI::I()->UiCamera()->WorldToScreen(centre);
            // A row exists even where it can't be seen. So its middle has to be on the screen, and
            // what is hit there has to belong to this very row, not to a header or to another row
            // in front.
            const auto hit = Rect{{0, 0}, 2.f * middle}.Contains(seen) ? EventSystem::I().HitAt(seen) : nullptr;
            if (hit && hit->FindComponentAbove<UIEventListItem>() == rows[std::size_t(place)])
                return player.Tap(seen), player.Wait(SETTLE), true;
            player.Drag(middle, middle + Vec2(0, 240), 12);  // less than what is seen of the list
            player.Wait(2);                                  // until it rests
        }
        return false;
    }

    // From an event's top through one stage after the other, until he sees that there. Without tickets he comes back
    // another day.
    bool PlayUntil(Text text) {
        // ON_TOP ends with "|" so that it can be put straight before ANYWHERE and still be a list.
        // Being first, its keys win over the general ones, as FindKey goes by the order of the
        // text.
        constexpr Text ANYWHERE = "不分享|收下|确定|知道啦|知道了|Ok|Next|Yes|Close|跳过|GiveUp|看宾果卡",
                       ON_TOP = "开始|出发|报名|参加比赛|找伙伴|巡游开始！|";
        constexpr int PATIENCE = 900, HOURS_OF_REST = 12;
        for (int glances = 0; glances < PATIENCE; ++glances, player.Wait(SETTLE)) {
            // Whether all 200 shots were possible doesn't matter here: when the stage ends
            // earlier, Shoot gives up and the loop goes on with whatever scene has come.
            if (player.Scene() == "InGamePuzzle") Shoot(200, true);
            const bool isOnTop = player.Scene() == "EventTop";
            if (isOnTop && player.Sees(text)) return true;
            // The text is only looked for on the event's top, and before any key is tapped there.
            // Elsewhere the top's own captions are left out, so a key that happens to be named
            // like one of them is let be.
            const std::string keys = fmt::format("{}{}", isOnTop ? ON_TOP : "", ANYWHERE);
            if (!FindKey(keys)) {
                if (player.Scene() == "InGameResult") Touch();
                continue;
            }
            player.Wait(2 * SETTLE);
            if (isOnTop) Keep("top");
            if (GlobalDataManager::I()->TicketCount() == 0) player.LetHoursPass(HOURS_OF_REST);
            // Looked up again, since there was a pause before, perhaps of twelve hours, and the
            // key may have moved or gone. In that case the next round decides.
            if (const auto place = FindKey(keys)) player.Tap(*place);
        }
        return false;
    }

    // The castle's position is relative to the attractions' part of the map, so it goes through
    // that part's placement before the map's camera can use it.
    static Vec3 PlaceOfCastle() {
        const Transform& park = Map().MapAttraction()->Object().Transform();
        return park.WorldPlacement().At(Net::PointOf(StandInMap::Castle().IconPosition));
    }

    // False as soon as a shot can't be made within the limit of 8, which is also how the end of a
    // stage shows. "shoot 3" therefore needs all three shots, while "play" turns the answer round:
    // it succeeds when the stage is over before 200 shots are spent.
    bool Shoot(int count, bool isAimed) {
        for (; count > 0; --count, player.Wait(1.2f))
            if (!player.WaitUntil([&] { return player.Shoot(isAimed); }, 8)) return false;
        return true;
    }

    // The preparation is taken away again after this start, or each later "start" in the same
    // journey would make a new veteran or beginner of him.
    void StartAs(void (*prepare)()) {
        player.beforeStart = prepare;
        player.Start();
        player.beforeStart = nullptr;
    }

    // By the server, with all stars. The game hears of it with its next map.
    static void CountAsWon(int stageId) {
        Net::AttractionFinishResponse unheard;
        StandInMap::RememberStage(stageId, 3, unheard);
    }

    void StandBeforeServer() {
        const std::string address = Net::ServerSettings().ApiBaseUri;
        // The doorman is shared, so "lucky" and "notes" may come in either order and both hold.
        // hasRichServer is copied instead: "rich" has to come before these steps for this handler
        // to heed it, whereas hasNetwork is read anew with each request.
        Http::I().SetServer(address, [address, own = doorman, &phone = player,
                                      isRich = player.conditions.hasRichServer](HttpRequest request) {
            if (!phone.hasNetwork) return HttpAnswer{.error = "no network"};
            request.url.erase(0, address.size());
            const std::string asked = request.url;
            HttpAnswer answer = StandIn::I().Answer(own->isLucky ? AsWon(std::move(request)) : std::move(request));
            if (isRich) answer = Enriched(std::move(answer));
            // The last argument keeps the reader from throwing, so a body that isn't MessagePack
            // becomes a discarded value. The replace handler does the same for the notes: broken
            // UTF-8 is written with a substitute instead of ending the request with an exception.
            const auto said = nlohmann::json::from_msgpack(answer.body, true, false);
            if (own->notes)
                *own->notes += asked + " " + said.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) + "\n";
            return answer;
        });
    }

    // By the server, once for each time.
    static void RefuseNext(Text path) {
        // A path is compared by its beginning, so "/api/time" also refuses "/api/time/top". The
        // same path given twice refuses two requests. The list is static because the callback can
        // be called long after this function has returned.
        static std::vector<std::string> refused;
        refused.emplace_back(path);
        StandIn::I().OnTime([] {
            const auto asked = [](const auto& refusal) { return StandIn::I().request.url.starts_with(refusal); };
            const auto found = std::ranges::find_if(refused, asked);
            if (found == refused.end()) return;
            // Taken out before the throw, after which nothing more is done here; otherwise the
            // same request would be refused forever.
            refused.erase(found);
            throw StandIn::Refusal{.message = "服务器正忙，请稍后再试"};
        });
    }

    // At the server, which saves with an answer. The game hears of it when it starts.
    static void SetTickets(int count) {
        ThePlayer().User->TicketRemaining = count;
        ThePlayer().User->TicketRecoveryStartedAt = DateTime::UtcNow();
        StandIn::I().Answer({.url = "/api/time/top"});
    }

    // "6 50 0,1,1": of that type, so many, of that attribute. At the server, as in SetTickets.
    static void GiveItems(Text what) {
        // The cuts have to stay in this order, each taking the front of the text. From "6 50
        // 0,1,1" they take 6, then 50, and leave "0,1,1", whose commas survive because only spaces
        // are cut at.
        Net::Item item;
        item.Type = Net::ItemType(Number(CutItem(what, ' ')));
        item.Amount = Number(CutItem(what, ' '));
        item.Attribute = what;
        ThePlayer().Give(item);
        StandIn::I().Answer({.url = "/api/time/top"});
    }

    // As in the options.
    static void SetParentPassword(Text password) {
        // Set on both sides: at the server, and in the game's own saved settings, which get a copy
        // rather than the server's object. Only a hash of the password is kept.
        ThePlayer().ParentPassword = HashOfPassword(std::string(password));
        ThePlayer().UserSetting->IsParentPassword = true;
        GlobalDataManager::I()->Data.SaveUserSetting(std::make_shared<Net::UserSetting>(*ThePlayer().UserSetting));
    }

    // Anew, at "30001" or "30001:ended"; without one, the list.
    static bool OpenEvent(Text place) {
        // For "30001:ended" GoToEvent gets the whole text, and the list is opened with 30001
        // alone. The verbs "meets" and "again" are the two halves of this: the first only changes
        // the event's state, the second only opens it.
        if (!place.empty() && !GoToEvent(place)) return false;
        EventGate::OpenEventList(LeadingNumber(place));
        return true;
    }

    // "1,text": its action, and what only the first one says.
    static void SendPush(Text what) {
        const int action = Number(CutItem(what));
        Phone::I().Push(action, std::string(what));
    }

    // ---- What this edition leaves to the publisher, or out

    static void ChangeTerms() {
        // Worked out for each answer, not once: the terms count as changed until the account has
        // agreed, and the dialog is sent until something has been accepted. So a journey can go on
        // after both have been answered.
        StandIn::I().Also<Net::GameProvisionApi>([](auto&, auto& response) {
            response.IsTermsUpdated = !Account::I().HasAgreedToTerms;
            if (Account::I().AcceptedConfirmations.empty())
                response.ForceConfirmDialogs.Add(Net::ForceConfirmDialog{.Id = 1,
                                                                         .Body = "隐私政策有更新，<br>请阅读后再继续。",
                                                                         .ButtonText = "隐私政策",
                                                                         .Uri = "/web/tos/terms",
                                                                         .IsOpenWebView = true});
        });
    }

    // It knows nothing of the player, nor does the publisher.
    static void TakeNewPhone() {
        SaveData::DeleteAll();
        Account::I().PlatformId = "another";
    }

    static bool OpenWelcome() {
        Instantiate<UIOpeningWelcomeDialog>(SceneManager::I()->CurrentScene()->Object()).OpenDialog([] {
            StartUp::RequestUserTop({});
        });
        return true;
    }

    // The number is filled with zeros to twelve digits and goes into four fields of three. 1234567
    // becomes 000001234567, typed as 000, 001, 234 and 567; without the zeros the last substr
    // would begin behind the end and throw.
    bool TypeNumber() {
        const std::string digits = fmt::format("{:012}", Account::I().MigrationNumber);
        for (const int i : {0, 1, 2, 3}) {
            if (!Tap(fmt::format("Number{}", i + 1))) return false;
            player.Type(digits.substr(std::size_t(i) * 3, 3));
        }
        return true;
    }

    // Needs the opening's scene with its name dialog open. The dialog and the list of open
    // interfaces are put away first, and the movie is played only from the callback of its
    // download.
    static bool PlayMovie() {
        World::I().Root().FindComponent<UIOpeningNameInputDialog>()->Active(false);
        CommonUIManager::I()->ClearUIList();
        const auto scene = Ref<ScenePrepareOpening>::From(SceneManager::I()->CurrentScene());
        scene->DownloadOpeningMovie({scene.Get(), [scene] { scene->PlayOpeningMovie(); }});
        return true;
    }

    // "coins > 1000"
    static bool Holds(Text claim) {
        // Cuts "coins > 1000" into what, relation and the rest. For a name the relation is cut off
        // but not looked at, and the rest may hold spaces. A relation other than ">", "open" and
        // "locked" means equal.
        const Text what = CutItem(claim, ' '), relation = CutItem(claim, ' ');
        const Net::User& user = GlobalDataManager::I()->User();
        if (what == "name") return user.Name == claim;
        // A function, so that the number is read only when none of the words below fits; Number
        // would throw on "coins". "1002 open" asks for stage 1002 with 1002 / 1000 = 1 as the
        // first argument, and the value is 1 when the stage isn't locked.
        const auto stage = [&] { return Map().GetStage(Number(what) / 1000, Number(what)); };
        const int value = what == "coins"     ? user.Coin
                          : what == "stars"   ? user.ClearStarAmount
                          : what == "partner" ? user.CharaId
                          : what == "tickets" ? GlobalDataManager::I()->TicketCount()
                          : what == "shots"   ? GameManager::I()->RestShootCount()
                          : what == "steps" ? int(YbClientDataLogLogManager::FormatSaveDataToYbClientDataFlag().size())
                                            : !stage()->IsLock();
        return relation == ">"        ? value > Number(claim)
               : relation == "open"   ? value
               : relation == "locked" ? !value
                                      : value == Number(claim);
    }

    // Pictures are numbered through the whole journey, over files it calls with "as-in" too, so
    // that they sort in the order they were taken: "01-top", "02-on-the-way". The notes are
    // emptied with each, so a text holds only what was answered since the one before.
    void Keep(Text name) {
        if (album.empty()) return;
        const std::string picture = fmt::format("journeys/{}/{:02}-{}", album, ++pictures, name);
        TakeScreenshot(picture);
        if (doorman->notes)
            std::ofstream(ScreenshotFolder() / (picture + ".txt")) << player.Read() << "\n"
                                                                   << std::exchange(*doorman->notes, "");
    }

    // "town 3": each third frame from now on, until a film without a name. SCREEN="160 284" makes it quick.
    bool Film(Text words) {
        // Whatever film was running is ended first, so a new name simply starts the next one. The
        // name is copied, because the text belongs to a line that is gone by the next step.
        const std::string name(CutItem(words, ' '));
        player.afterFrame = nullptr;
        graphics.reset();
        if (name.empty()) return true;
        graphics.emplace();
        // The counter lives in the lambda, hence mutable. It is raised before the name is made, so
        // with "town 3" the frames 0, 3 and 6 become 0001, 0004 and 0007.
        player.afterFrame = [this, name, every = words.empty() ? 1 : Number(words), frame = 0]() mutable {
            if (frame++ % every == 0) KeepScreen(fmt::format("journeys/{}/{}/{:04}", album, name, frame));
        };
        return true;
    }

    // A text that is no number throws here, so a slip in a journey file ends the test instead of
    // counting as 0.
    static int Number(Text text) { return ReadNumber<int>(text).value(); }
    static MapManager& Map() { return *SceneMap::Current()->MapManager(); }

    Stranger& player;
    const std::string album;  // none: he takes no pictures
    int pictures = 0;
    double heap = 0;
    // There while something has to be drawn. "film" and "graphics" share it: starting or ending a
    // film also ends what "graphics on" began, and "graphics off" during a film takes the film's
    // drawing away.
    std::optional<Graphics> graphics;
    struct Doorman {
        bool isLucky = false;
        std::optional<std::string> notes;  // what the server has said since the last picture
    };
    const Shared<Doorman> doorman = std::make_shared<Doorman>();  // the game still calls while its world ends

    // A verb gets the rest of its line and answers whether the step could be done. Those that end
    // in ", true" can't fail by themselves. The argument is a view of the line, valid only during
    // the call, so what has to last longer is copied.
    const std::map<Text, std::function<bool(Text)>> verbs = {
        {"start", [this](Text stage) { return player.Start(ReadNumber<int>(stage)), true; }},
        {"veteran", [this](Text) { return StartAs(&MakeVeteran), true; }},
        {"beginner", [this](Text) { return StartAs(&MakeBeginner), true; }},
        {"taught", [this](Text) { return StartAs(&TeachPlayer), true; }},
        {"kill", [this](Text) { return player.Kill(), true; }},
        {"network", [this](Text state) { return player.hasNetwork = state == "on", true; }},
        {"slow", [this](Text frames) { return player.conditions.answerFrames = Number(frames), true; }},
        {"line", [this](Text kilobytes) { return player.conditions.kilobytesPerSecond = Number(kilobytes), true; }},
        {"rate", [this](Text frames) { return player.conditions.framesPerSecond = Number(frames), true; }},
        {"rich", [this](Text) { return player.conditions.hasRichServer = true, true; }},
        {"memory", [this](Text megabytes) { return player.conditions.usedMegabytes = Number(megabytes), true; }},
        {"calls", [this](Text seconds) { return player.conditions.secondsBetweenCalls = Number(seconds), true; }},
        {"away",  // somebody calls
         [this](Text seconds) { return player.PutAway(float(Number(seconds))), true; }},
        {"later", [this](Text hours) { return player.LetHoursPass(Number(hours)), true; }},
        {"clock", [this](Text hoursAhead) { return player.SetClock(Number(hoursAhead)), true; }},
        {"lesson",
         [](Text name) { return TutorialManager::I()->StartAssetInstruction(fmt::format("tutorial/{}", name)), true; }},
        {"link", [](Text text) { return UrlUtil::DoUrlAction(std::string(text)), true; }},
        {"followed",  // a link that somebody has sent, in another program
         [this](Text link) { return Phone::I().startParam = link, player.PutAway(1), true; }},
        {"push", [](Text what) { return SendPush(what), true; }},
        {"won", [](Text stage) { return CountAsWon(Number(stage)), true; }},
        {"wins", [](Text count) { return WinStages(Number(count)), true; }},
        {"lucky", [this](Text) { return doorman->isLucky = true, StandBeforeServer(), true; }},
        {"notes",  // a text beside each picture: what is written there, and the answers that have led to it
         [this](Text) { return doorman->notes = "", StandBeforeServer(), true; }},
        {"refused", [](Text path) { return RefuseNext(path), true; }},
        {"minor", [](Text seconds) { return Phone::I().secondsAllowed = Number(seconds), true; }},
        {"new-terms", [this](Text) { return StartAs(&ChangeTerms), true; }},
        {"new-phone", [this](Text) { return StartAs(&TakeNewPhone), true; }},
        {"welcome", [](Text) { return OpenWelcome(); }},
        {"number", [this](Text) { return TypeNumber(); }},
        {"movie", [](Text) { return PlayMovie(); }},
        {"street-banner", [](Text campaign) { return FriendMessages::I().Running = Number(campaign), true; }},
        {"parents", [](Text password) { return SetParentPassword(password), true; }},
        {"tickets", [](Text count) { return SetTickets(Number(count)), true; }},
        {"given", [](Text what) { return GiveItems(what), true; }},
        {"screen",  // changes its shape, as of a phone that is unfolded
         [](Text size) {
             Device& device = Device::I();
             const Vec2 before = device.screenSize;
             const Text width = CutItem(size, ' ');
             device.screenSize = {Number(width), Number(size)};
             // The far corner moves as much as the screen grows, so the margins there stay the
             // same: from 640 to 852 wide, it goes 212 to the right.
             device.safeArea.max += device.screenSize - before;
             return true;
         }},
        {"place", [](Text) { return true; }},  // where others can begin
        {"as-in", [this](Text file) { return Follow(file); }},
        {"wait",
         [this](Text seconds) {
             // The only wait that takes fractions, such as "0.5". Time for answers is added, so
             // that one file does for a slow phone as well.
             return player.Wait(ReadNumber<float>(seconds).value() + player.TimeOfAnswers(2)), true;
         }},
        {"tap", [this](Text key) { return Tap(key); }},
        {"face", [this](Text charaId) { return player.WaitUntil([&] { return TapFace(Number(charaId)); }); }},
        {"twice",  // a hasty finger
         [this](Text key) {
             // The place is looked up once and both taps go there, 0.2 seconds apart, even if the
             // first has already removed the key. Tap wouldn't do, as it waits for the key each
             // time.
             if (!player.WaitUntil([&] { return FindKey(key).has_value(); })) return false;
             player.Wait(2 * SETTLE);
             const Vec2 place = FindKey(key).value();
             for (int taps = 0; taps < 2; ++taps, player.Wait(0.2f)) player.Tap(place);
             return player.Wait(2 * SETTLE), true;
         }},
        {"graphics",  // on: while the game itself draws a picture, until that has been seen
         [this](Text state) { return state == "on" ? void(graphics.emplace()) : graphics.reset(), true; }},
        {"touch", [this](Text) { return Touch(), true; }},
        {"thing", [this](Text name) { return player.WaitUntil([&] { return TapThing(name); }, 8); }},
        {"swipe",
         [this](Text way) {
             const Vec2 middle = Device::I().screenSize / 2.f;
             return player.Drag(middle, middle + Vec2(Number(way), 0), 10), player.Wait(1), true;
         }},
        {"scroll",  // a list, so far on
         [this](Text way) {
             const Vec2 middle = Device::I().screenSize / 2.f;
             return player.Drag(middle, middle + Vec2(0, Number(way)), 12), player.Wait(1), true;
         }},
        {"wipe",  // all over the screen
         [this](Text) {
             const Vec2 size = Device::I().screenSize;
             // Strokes from side to side, from a tenth of the height down, a 25th apart. On a
             // height of 1136 that is every 45 or so, 23 strokes in all.
             for (float y = size.y * 0.1f; y < size.y; y += size.y * 0.04f) player.Drag({0, y}, {size.x, y}, 24);
             return true;
         }},
        {"house", [this](Text slot) { return player.Tap(PlaceOfHouse(Number(slot))), player.Wait(1), true; }},
        {"walk", [this](Text x) { return TownView()->MoveTo(float(Number(x)), true), player.Wait(1), true; }},
        {"type", [this](Text text) { return player.Type(std::string(text)), true; }},
        {"home", [this](Text) { return GoHome(); }},
        {"heap", [this](Text limit) { return !HasHeapGrown(limit); }},
        {"key", [this](Text key) { return player.Press(std::string(key)), true; }},
        {"on-to", [this](Text words) { return PressOn(words); }},
        {"attraction", [this](Text id) { return TapOnMap(Map().MapAttraction()->GetAttractionIcon(Number(id))); }},
        {"stage", [this](Text id) { return TapOnMap(Map().MapStage()->GetStageIconByStageId(Number(id))); }},
        {"wayside", [this](Text name) { return TapWayside(name); }},
        {"event", [](Text place) { return OpenEvent(place); }},
        {"again", [](Text event) { return EventGate::OpenEventList(Number(event)), true; }},  // as he has left it
        {"meets", [](Text event) { return GoToEvent(event); }},                               // as on a later day
        {"gate",
         [this](Text) {
             const auto gates = World::I().Root().FindComponents<EventGate>();
             return !gates.empty() && TapOnMap(gates[0]);
         }},
        {"banner", [this](Text id) { return TapBanner(Number(id)); }},
        {"until", [this](Text text) { return PlayUntil(text); }},
        {"pomm", [this](Text) { return TapPomm(TownPommWish::QUEST); }},
        {"guest", [this](Text) { return TapPomm(TownPommWish::FRIEND_QUEST); }},
        {"returned",
         [this](Text) {
             return TapPomm(*StreetManager::I()->Pomm()->GetPommsByType(TownPomm::PommType::CameBack).at(0));
         }},
        {"wisher", [this](Text) { return TapWisher(player); }},
        {"castle", [this](Text) { return TapOnMap(PlaceOfCastle()); }},
        {"shoot", [this](Text count) { return Shoot(Number(count), true); }},
        {"play", [this](Text manner) { return !Shoot(200, manner == "well"); }},
        {"scene", [this](Text name) { return player.WaitUntil([&] { return player.Scene() == name; }); }},
        {"see", [this](Text text) { return player.WaitUntil([&] { return player.Sees(text); }); }},
        {"hear", [this](Text tune) { return player.WaitUntil([&] { return player.Hears(Number(tune)); }); }},
        {"true", [this](Text claim) { return player.WaitUntil([&] { return Holds(claim); }, 5); }},
        {"picture", [this](Text name) { return Keep(name), true; }},
        {"film", [this](Text words) { return Film(words); }},
    };
};

// What follows "#" is a remark, so an argument can't hold that sign. A line that is empty or only
// a remark counts as done. For "tap Town # the key" the verb is "tap" and the rest "Town". An
// unknown verb throws from at().
bool Journey::Do(std::string_view step) {
    Text rest = Trim(step.substr(0, step.find('#')));
    const Text verb = CutItem(rest, ' ');
    return verb.empty() || verbs.at(verb)(rest);
}

// While from isn't empty, lines are read but not done; the line "place FROM" empties it. FROM has
// to stand ahead of TO. A journey called by "as-in" that fails makes the calling line fail too, so
// each file on the way reports where it was.
bool Journey::Follow(std::string_view name, std::string_view from, std::string_view to) {
    std::ifstream file(fmt::format("tests/journeys/{}.txt", name));
    for (std::string line; std::getline(file, line);) {
        if (!to.empty() && line == fmt::format("place {}", to)) return true;
        if (line == fmt::format("place {}", from)) from = "";
        if (!from.empty() || Do(line)) continue;
        ADD_FAILURE() << name << ": " << line << "\n" << player.Describe();
        Keep("stuck");
        return false;
    }
    // Reached only when the lines have run out. A file that couldn't be opened never gets to its
    // end, and a place that wasn't found leaves its name in from or to, so both give false.
    return file.eof() && from.empty() && to.empty();
}

struct Trip {
    std::string name;
    // Filled from the name unless it is given, so {"win"} reads win.txt. It is a copy: a name that
    // is changed later for the album still leads to the same file.
    std::string file = name;
    Vec2 screenSize{640, 1136};
    bool hasNotch = false;
};

// They only serve others.
const std::set<std::string> BEGINNINGS{"veteran", "first_result", "first_stage", "a_stage", "once_around"};

// Each other file is one. One goes over other screens, too.
std::vector<Trip> AllTrips() {
    std::vector<Trip> trips{{"win_on_a_tablet", "win", {852, 1136}}, {"win_with_a_notch", "win", {640, 1386}, true}};
    for (const auto& file : std::filesystem::directory_iterator("tests/journeys")) {
        const std::string name = file.path().stem();
        if (file.path().extension() == ".txt" && !BEGINNINGS.contains(name)) trips.push_back({name});
    }
    // The order in which a directory lists its files isn't specified; sorting gives the tests the
    // same order everywhere.
    std::ranges::sort(trips, {}, &Trip::name);
    return trips;
}

// SCREEN="852 1136" or SCREEN="640 1386 notch" sends any of them over another one; its pictures lie beside the usual.
Trip OnWishedScreen(Trip trip) {
    // The third word alone decides about the notch, so "640 1386" takes it from a trip that has
    // one. "win" with "852 1136" becomes "win_852x1136", while the test itself keeps its name. A
    // missing height throws.
    const char* wish = std::getenv("SCREEN");
    if (!wish) return trip;
    std::string_view rest = wish;
    const std::string_view width = CutItem(rest, ' '), height = CutItem(rest, ' ');
    trip.name += fmt::format("_{}x{}", width, height);
    trip.screenSize = {ReadNumber<float>(width).value(), ReadNumber<float>(height).value()};
    trip.hasNotch = rest == "notch";
    return trip;
}

// PHONE="slow 90, rate 20, memory 4096, calls 20" are steps that come before the journey's own, on a phone where
// answers take 90 frames, each frame a 20th of a second, memory is short, and somebody calls every 20 seconds or so.
std::string_view WishedPhone() {
    const char* wish = std::getenv("PHONE");
    return wish ? wish : "";
}

// Commas are dropped and spaces become underscores: "win" with "slow 90, rate 20" gives
// "win_slow_90_rate_20".
std::string AlbumOf(const Trip& trip) {
    std::string name = trip.name + (WishedPhone().empty() ? "" : "_");
    for (const char c : WishedPhone())
        if (c != ',') name += c == ' ' ? '_' : c;
    return name;
}

// googletest finds this by the type's namespace and shows the name in its messages; otherwise it
// would print the trip's bytes.
void PrintTo(const Trip& trip, std::ostream* out) { *out << trip.name; }

using JourneyTest = testing::TestWithParam<Trip>;

// The old album is removed first, or pictures from a longer run would stay among the new ones.
// PHONE is cut at commas, so its steps can't have any in their arguments; Do trims the space
// behind each. Both checks are EXPECT, so the errors the player has gathered are reported even
// when the journey got stuck.
TEST_P(JourneyTest, EndsAsItShould) {
    const Trip trip = OnWishedScreen(GetParam());
    const std::string album = AlbumOf(trip);
    std::filesystem::remove_all(ScreenshotFolder() / "journeys" / album);
    Stranger player(trip.screenSize, trip.hasNotch);
    Journey journey(player, album);
    for (std::string_view steps = WishedPhone(); !steps.empty();) journey.Do(CutItem(steps));
    EXPECT_TRUE(journey.Follow(trip.file));
    EXPECT_EQ(fmt::to_string(fmt::join(player.errors, "\n")), "");
}

// googletest takes only letters, digits and underscores in these names, and each only once. That
// binds the names of the journey files too.
INSTANTIATE_TEST_SUITE_P(, JourneyTest, testing::ValuesIn(AllTrips()),
                         [](const auto& trip) { return trip.param.name; });

}

// Without an album, "picture" steps in the file are passed over, so the calling test leaves no
// pictures behind from them.
bool FollowJourney(Stranger& player, std::string_view file, std::string_view from, std::string_view to) {
    return Journey(player, "").Follow(file, from, to);
}
