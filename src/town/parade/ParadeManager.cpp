/*
 * Runs the parade from loading to the way back to the street. Prepare builds the street, the
 * floats and the bubbles, and PlayEntry starts the show, or leaves at once if there are no floats.
 * The show is one routine that sets off others beside it: logo, camera, shooting and blinking.
 * Meanwhile OnFrame drives input, camera and bubbles for as long as isUpdate is set. Whether the
 * show ends by itself or is skipped, Finish shows the result and LoadStreet leaves, with PutAway
 * cleaning up in the dark.
 */
#include "town/parade/ParadeManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/base/Format.h"
#include "engine/template/Templates.h"
#include "model/town/RequestCharaQuest.h"
#include "model/town/StreetParade.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/SE_ID.h"
#include "town/parade/ParadeBgManager.h"
#include "town/parade/ParadeBubbleManager.h"
#include "town/parade/ParadeFloatManager.h"
#include "town/parade/ParadePommManager.h"
#include "town/parade/ParadeScreens.h"
#include "town/parade/UI_ParadeResult.h"
#include "town/parade/UntoldParade.h"
#include "town/pomm/TownShopItem.h"
#include "town/scene/TownMove.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "town/view/TownPlayer.h"
#include "tutorial/LocalTutorials.h"

namespace Orbwell {

using Net::ParadeSceneType;

constexpr const char* PARADE_BUNDLE = "parade";
constexpr int LEAST_FLOATS = 3, MOST_FLOATS = 5;

constexpr float FIRST_STOP = 8.23f, OPENING_TIME = 3.84f;
constexpr float LOGO_DELAY = 2, LOGO_REST = 1;
constexpr float LOOK_AROUND = 3;  // before the view sets out for its way back

constexpr float SHOT_STEP = 0.25f, FIREWORK_STEP = 0.05f;  // from bubble to bubble
constexpr float SHOT_PAUSE = 1.2f, ROUND_PAUSE = 0.8f;
constexpr float FIREWORK_TIME = 0.8f;
constexpr int FEW_BUBBLES = 6;
constexpr float PATIENCE = 30;  // with a player who leaves a few
constexpr float MUSIC_FADE = 0.8f;

// ---- Before it begins

static int FloatCount(const SceneParade::Param& parade) {
    return std::clamp(parade.floatCount, LEAST_FLOATS, MOST_FLOATS);
}

// Names the floats with the same clamped count and the same numbers from 1 as CreateFloatObj uses,
// so both must change together. Without parade data only the shared bundle and the shop icons are
// named.
std::vector<std::string> ParadeManager::Needs(const Shared<SceneParam>& param) const {
    const auto parade = std::dynamic_pointer_cast<SceneParade::Param>(param);
    std::vector<std::string> names{PARADE_BUNDLE};
    for (const Net::UserBuilding& shop : Data<UserBuildingData>())
        names.push_back(TownShopItem::ShopItemIconPath(shop.BuildingId));
    for (int i = 1; parade && parade->ParadeSceneData && i <= FloatCount(*parade); ++i)
        names.push_back(Format(parade->ParadeSceneData->FloatAssetNameFormat(), i, ".ab"));
    return names;
}

Routine ParadeManager::Prepare(Shared<SceneParam> param) {
    paradeParam = std::dynamic_pointer_cast<SceneParade::Param>(param);
    const Shared<IParadeSceneData> parade = paradeParam ? paradeParam->ParadeSceneData : nullptr;
    // Leaves floats unset, which PlayEntry takes as a sign to go back to the street.
    if (!parade) co_return LogError("there is no such ParadeType");
    co_await NextFrame();  // the street has given back the bars
    OutGameUI::I()->Header()->Hide();
    OutGameUI::I()->Footer()->Hide();
    // Held until PutAway gives it back.
    light = LightManager::I()->Hold(SceneLightType::Parade);
    player->SetDepth(0, true);
    camera->Control()->OnExecute();

    const auto field = std::make_shared<StreetField>();
    field->CalcGridWidth(paradeParam->buildMaxCount);
    pomm->InitializeGrid(field);
    co_await background->CreateBGAsync(paradeParam->bgDataPath, field->RoadLength());
    co_await background->CreateBuildingsAsync();
    co_await pomm->CreateStreetPomms(paradeParam->buildMaxCount, paradeParam->RequestCharaQuests);

    const auto parts = co_await AssetBundleLoader::I()->LoadSync<GameObject>(PARADE_BUNDLE);
    if (!parts.value) co_return;
    GameObject& object = Copy(*parts.value, Object());
    floats = object.FindComponent<ParadeFloatManager>();
    bubbles = object.FindComponent<ParadeBubbleManager>();
    logo = object.FindComponent<UI_ParadeStart>();
    const bool isSpecial = bool(std::dynamic_pointer_cast<Net::StreetSpecialParadeResponse>(parade));
    // The floats come first because the limits of the player are their total length.
    co_await floats->CreateFloatObj(FloatCount(*paradeParam), parade->FloatAssetNameFormat(), isSpecial);
    player->SetLimits(0, floats->AllFloatLength());
    co_await bubbles->SetUp(parade);
    // Has to be read before BeginOnce, so that the lesson which starts now doesn't already count
    // as completed for CanSkip.
    isTutorialCompleted = LocalTutorials::CheckSaveData(INSTRUCTION_NAME);
    co_await LocalTutorials::BeginOnce(INSTRUCTION_NAME);
}

Guard ParadeManager::BlockInput() { return input->Block(); }

// Without floats there is nothing to see.
Routine ParadeManager::PlayEntry() {
    // The show is started and not awaited, so the entry ends at once while the parade goes on.
    if (floats && !floats->Floats().empty()) show = StartRoutine(UpdateParadeWithCamera());
    else LoadStreet();
    return {};
}

void ParadeManager::OnFrame() {
    // Unset before the show begins and again once PutAway has run, so nothing here touches the
    // scene while it is being built or left.
    if (!isUpdate) return;
    input->Update();
    player->Update();
    camera->Control()->OnExecute();
    pomm->Update();
    // Comes last, so that the ray of the finger is cast after the camera has had its turn in this
    // frame.
    bubbles->UpdateBubbleDrag();
}

// ---- The show

Routine ParadeManager::UpdateParadeWithCamera() {
    isUpdate = true;
    floats->MoveFloatAnim();
    const double begin = Time::Now();
    // The logo runs beside the opening move. Both must be over before the show goes on, whichever
    // takes longer.
    const RoutineHandle starting = StartRoutine(ShowParadeStart());
    co_await Ask<>([&](auto there) { player->Move(FIRST_STOP, player->Depth, OPENING_TIME, there); });
    co_await starting;
    OnStartEffectComplete();

    // The way back should end together with the procession. If the motion lasts 40 seconds and 8
    // have gone by, 29 remain for the move, since MoveBack first waits the 3 of LOOK_AROUND. At
    // least 1 second is left, so a long logo can't make it zero or negative.
    const float left = floats->MoveDuration() - LOOK_AROUND - float(Time::Now() - begin);
    const RoutineHandle back = StartRoutine(MoveBack(std::max(left, 1.f)));
    // Shooting and the way back run side by side, as the shots depend on what the moving view
    // passes. The charge waits for both.
    co_await ShootFromFloats();
    co_await back;
    co_await floats->PlayCharge();
    // All that remains of the firework flies from the last float, without a target and so to all
    // sides. PlayEntry has made sure that there is a last float.
    floats->Floats().back().paradeFloat->Shoot(*bubbles, bubbles->LeftOf(ParadeSceneType::Firework), FIREWORK_STEP,
                                               ParadeSceneType::Firework);
    co_await Seconds(FIREWORK_TIME);
    Celebrate(true);

    blink = StartRoutine(BlinkBubble());
    co_await Until([this] { return !bubbles->HasActiveBubble(); });
    // The player may have taken everything while BlinkBubble was still waiting, so it must be
    // stopped before the result.
    blink.Stop();
    OnBeforeResult();
    co_await Finish();
}

// Opening and closing the logo report back through callbacks, which Ask turns into something to
// wait for.
Routine ParadeManager::ShowParadeStart() {
    co_await Seconds(LOGO_DELAY);
    co_await Ask<>([&](auto open) { logo->Open(open); });
    co_await Seconds(LOGO_REST);
    co_await logo->WaitEffTime();
    co_await Ask<>([&](auto closed) { logo->Close(closed); });
}

Routine ParadeManager::MoveBack(float seconds) {
    co_await Seconds(LOOK_AROUND);
    co_await Ask<>([&](auto there) { player->Move(0, player->Depth, seconds, there); });
}

// Row n of the table adds up to n bubbles for a round of three shots. With 60 bubbles and 4
// floats, 60 / 7 gives 8 a round, so the shots are 2, 2 and 4. Too few bubbles fall to the first
// row, and more than 13 a round to the last one. The table is static, so the returned reference
// stays valid.
const std::array<int, 3>& ParadeManager::ShootBubbleInLength(int bubbles, int floats) {
    static constexpr std::array<int, 3> ROUNDS{6, 7, 8};  // by the floats, from the fewest on
    static constexpr std::array<std::array<int, 3>, 13> ShootBubbles{{{0, 0, 1},
                                                                      {0, 1, 1},
                                                                      {1, 1, 1},
                                                                      {1, 1, 2},
                                                                      {1, 2, 2},
                                                                      {1, 2, 3},
                                                                      {1, 2, 4},
                                                                      {2, 2, 4},
                                                                      {2, 3, 4},
                                                                      {2, 3, 5},
                                                                      {3, 3, 5},
                                                                      {3, 3, 6},
                                                                      {3, 4, 6}}};
    const int inRound = bubbles / ROUNDS[std::size_t(std::clamp(floats, LEAST_FLOATS, MOST_FLOATS) - LEAST_FLOATS)];
    return ShootBubbles[std::size_t(std::clamp(inRound, 1, int(ShootBubbles.size())) - 1)];
}

// Only those that the view passes. What is left when the procession has gone by doesn't fly.
Routine ParadeManager::ShootFromFloats() {
    // The firework's share is set aside here and flies after the charge.
    int left = bubbles->ItemCountAll() - bubbles->CountOf(ParadeSceneType::Firework);
    const auto& shots = ShootBubbleInLength(left, int(floats->Floats().size()));
    const Ref<Transform> view = camera->Control()->Object().Transform();
    std::size_t shot = 0;
    while (left > 0 && floats->IsMoving()) {
        for (const auto& item : floats->Floats()) {
            // Asked anew for each float, because the view and the procession move on during the
            // pauses below.
            if (left < 1 || !floats->IsInSight(item, view->WorldPosition().x)) continue;
            // A shot may be 0 with the smallest rows; then only the pause passes.
            const int count = std::min(left, shots[shot]);
            item.paradeFloat->Shoot(*bubbles, count, SHOT_STEP, ParadeSceneType::Float, view);
            left -= count;
            // A round of three shots takes 3 * 1.2 + 0.8 = 4.4 seconds, with the longer gap after
            // its third. The round goes on across floats and doesn't start over with the next one.
            shot = (shot + 1) % shots.size();
            if (shot == 0) co_await Seconds(ROUND_PAUSE);
            co_await Seconds(SHOT_PAUSE);
        }
        // Needed even when no float is in sight: without it the loop would spin without letting
        // the motion advance.
        co_await NextFrame();
    }
}

// Started only after the firework, so that a lull between earlier shots can't set it off. The 30
// seconds begin once fewer than 6 bubbles are left.
Routine ParadeManager::BlinkBubble() {
    co_await Until([this] { return bubbles->GetActiveBubbleCount() < FEW_BUBBLES; });
    co_await Seconds(PATIENCE);
    bubbles->StartBlinkAll();
}

void ParadeManager::Celebrate(bool loops) {
    // No effect, no sound. Otherwise the guard keeps the sound, which may loop, until PutAway
    // stops it.
    if (!background->ShowFinishEffect()) return;
    const auto sound = SoundManager::I()->PlaySE(SE_ID::PARADE_FIREWORK, 1, 1, loops);
    fireworkSound = Guard([sound] {
        if (sound) sound->Stop();
    });
}

// ---- Its end

// Not the first one, with its lesson.
bool ParadeManager::CanSkip() const { return paradeParam->ParadeSceneData->CanSkipAfter(isTutorialCompleted); }

void ParadeManager::Skip() {
    // The running show must stop first, or it would reach Finish as well and bring the result a
    // second time. The handle then holds the short ending.
    show.Stop();
    blink.Stop();
    show = StartRoutine(PlaySkip());
}

Routine ParadeManager::PlaySkip() {
    Celebrate(false);
    bubbles->BreakAll();
    co_await Finish();
}

Routine ParadeManager::Finish() {
    const auto result = co_await OutGameUI::I()->OutgameDialog()->Brought<UI_ParadeResult>("paraderesult");
    // The untold parade is forgotten only after its result has been shown. If the dialog can't be
    // had, it stays remembered, and the way back to the street is taken all the same.
    if (result.value) {
        co_await result.value->Show(paradeParam);
        UntoldParade::Forget();
    }
    LoadStreet();
}

static void ShowBars() {
    OutGameUI::I()->Header()->Show();
    OutGameUI::I()->Footer()->Show();
}

void ParadeManager::LoadStreet() {
    // PutAway runs while the screen is dark, so nobody sees the light change. The bars that
    // Prepare has hidden return only on arrival.
    TownMove{.to = SceneType::Street, .onDark = {this, &ParadeManager::PutAway}, .onArrived = &ShowBars}.Begin();
}

void ParadeManager::PutAway() {
    isUpdate = false;
    light.GiveBack();
    fireworkSound.GiveBack();
    SoundManager::I()->StopBGM(MUSIC_FADE);
}

}
