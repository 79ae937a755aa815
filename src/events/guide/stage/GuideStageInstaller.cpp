/*
 * Loads the preparation screen and the scenery of an event, once for its normal stages and once
 * more if the attraction has an extra stage. Setup has Install fill one set of pieces after the
 * other, with substitutes for assets that can't be had. CreateBgModel later copies the scenery out
 * of these pieces and joins it to the mark and gauge of the same screen, so Setup has to be
 * through before it is called.
 */
#include "events/guide/stage/GuideStageInstaller.h"
#include "assets/AssetBundleLoader.h"
#include "events/framework/data/EventStageSelectData.h"
#include "events/guide/stage/EventBgModel.h"
#include "events/guide/stage/EventStageSelectReceive.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "events/guide/stage/UITeamMark.h"
#include "model/map/Attraction.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/UIMapStageSelect.h"

namespace Orbwell {

constexpr std::string_view ROOT_PATH = "eventstageselect/event_stageselect_{}_{}";
constexpr std::string_view BG_MODEL_PATH = "stageselectbgmodel/eventstageselectbgmodel_{}";
constexpr std::string_view TEAM_INFO_PATH = "eventstageselect/event_stageselect_teamui_{}";

static Ref<GameObject> GaugeOf(UIMapStageSelect& screen) {
    const auto gauge = screen.Object().FindComponent<UIPartsTeamStageProgress>(Inactive::Include);
    return gauge ? Ref<GameObject>(gauge->Object()) : nullptr;
}

Routine GuideStageInstaller::Setup(Ref<MapManager> map, int id, Net::AttractionDifficulty difficulty) {
    eventId = id;
    // Has to be there before Install, which hands it to the mark of each screen.
    teamLook = (co_await LoadOptional<EventStageSelectTeamUIData>(fmt::format(TEAM_INFO_PATH, id))).value;
    // Event 12 at difficulty 2 gives event_stageselect_12_2 and eventstageselectbgmodel_12. The
    // scenery is the same for all difficulties.
    const std::string screen = fmt::format(ROOT_PATH, id, int(difficulty)), scenery = fmt::format(BG_MODEL_PATH, id);
    co_await Install(false, map, screen, scenery);
    if (map->CurrentEventAttraction()->HasExtraStage()) co_await Install(true, map, screen + "_ex", scenery + "_ex");
}

Routine GuideStageInstaller::Install(bool isExtra, Ref<MapManager> map, std::string screenPath,
                                     std::string sceneryPath) {
    // The reference stays good across the waits below, as both sets are members of the installer.
    Pieces& pieces = isExtra ? extra : normal;
    const auto screen = co_await LoadOptional<UIMapStageSelect>(screenPath);
    const auto scenery = co_await LoadOptional<EventBgModel>(sceneryPath);
    pieces.screen = screen.value ? Copy(screen.value->Object(), Object()).GetComponent<UIMapStageSelect>()
                                 : Ref<UIMapStageSelect>(Instantiate<UIMapStageSelect>(Object()));
    // Kept as a template, unlike the screen, which is already a copy. CreateBgModel makes a new
    // copy each time.
    pieces.scenery = scenery.value ? scenery.value : emptyScenery;
    pieces.screen->SetMapManager(map);
    pieces.screen->CachedCanvas()->camera = OutGameUI::I()->UiCamera();
    pieces.screen->SetStandbyRoot(true);
    pieces.mark = pieces.screen->Object().FindComponent<UITeamMark>(Inactive::Include);
    if (pieces.mark && teamLook) pieces.mark->SetLook(*teamLook);
    const auto receive = pieces.screen->Object().GetComponent<EventStageSelectReceive>();
    // Map, camera and mark are set by now, so a screen without a receiver is complete without the
    // event's data.
    if (!receive) co_return;
    const std::string data = MapManager::EventStageSelectDataPath(std::to_string(eventId), isExtra);
    const auto look = co_await LoadOptional<EventStageSelectData>(data);
    receive->Setup(eventId, look.value, map->CurrentEventAttraction()->SubClearStarId, GaugeOf(*pieces.screen),
                   isExtra);
}

// Falls back to the normal pieces if there is no extra screen. Join comes before ReloadPomm, so
// that the model knows its mark and gauge before the team is loaded.
EventStagePresentation& GuideStageInstaller::CreateBgModel(bool isExtra, GameObject& parent, Action<> onLoaded) {
    const Pieces& pieces = PiecesFor(isExtra);
    EventBgModel& model = *Copy(pieces.scenery->Object(), parent).GetComponent<EventBgModel>();
    model.Join(pieces.mark, pieces.screen->Object().FindComponent<UIPartsTeamStageProgress>(Inactive::Include));
    model.ReloadPomm(std::move(onLoaded));
    return model;
}

// Renews the number on both screens, whichever of them is shown.
void GuideStageInstaller::ResetTeamOrder() {
    for (const Pieces* pieces : {&normal, &extra})
        if (pieces->mark) pieces->mark->ResetTeamOrder(std::uint32_t(eventId));
}

}
