/*
 * Runs the scene around the jigsaw: who stands there, which pieces lie on the board, and the shows
 * for the opening and for new pieces. OnSetUp loads the board as it was before the new pieces, so
 * that PutDirection can have the pomm bring the last one and then move on to the player's current
 * board. Changes that shouldn't be seen are made behind a fade. Effects live as long as their
 * guards, so clearing the list of guards removes them.
 */
#include "events/totalpoint/edition10013/Event10013TopModelDirection_Normal.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/jigsaw/JigsawParser.h"
#include "events/jigsaw/JigsawSaveData.h"
#include "events/jigsaw/SE_ID.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/directions/PieceShows.h"
#include "model/event/EventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

constexpr float BEFORE_JOY = 1, AFTER_HOME = 1, AFTER_SHOW = 1, BEHIND_FADE = 2, BEHIND_OPENING_FADE = 0.5f;
constexpr const char *IDLING = "idle", *TAPPED_POMM = "TurnAround";

// ---- Who is there

Ref<EventPommController> Event10013TopModelDirection_Normal::Pomm() const {
    // The first of the group that is there, or null if there is none.
    return Find(CharaGroup(MyPomm), [](const auto& one) { return bool(one); });
}

// Everyone but the player's own pomm, which plays its joy by itself.
std::vector<Ref<EventPommController>> Event10013TopModelDirection_Normal::Watchers() const {
    auto watchers = CharaGroup(EventPomm);
    for (const auto& one : CharaGroup(FixedChara)) watchers.push_back(one);
    return watchers;
}

// The rarest, if there are enough of them. The others are told by the template.
void Event10013TopModelDirection_Normal::PrepareCharaIdsData() {
    const int places = int(CharaGroup(EventPomm).size());
    auto guests = Data<CharaData>().GetAllSRegularCharaIds();
    // It is one list or the other, not a mix: with 5 places and 4 of the rare ones, all regular
    // charas are drawn from.
    if (int(guests.size()) < places) guests = Data<CharaData>().GetAllRegularCharaIds();
    // The charas already on the scene: the player's own, and those that the fixed places want.
    std::vector<int> others{EventTopManagerBase::I()->EventMyCharaId()};
    for (const auto& one : CharaGroup(FixedChara)) others.push_back(one->WantedCharaID());
    Cast(EventPomm, Utility::GetRandomIds(places, guests, others));
    OnUpdateCharacterId();
}

void Event10013TopModelDirection_Normal::OnUpdateCharacterId() {
    Cast(MyPomm, {EventTopManagerBase::I()->EventMyCharaId()});
}

void Event10013TopModelDirection_Normal::OnClick(int) {
    // Only while it idles, so that quick taps don't begin the turn again and again.
    if (const auto pomm = Pomm(); pomm && pomm->IsPlayingTargetAnimationState(IDLING)) pomm->PlayAnimation(TAPPED_POMM);
}

// ---- The board. New pieces aren't there yet, so that they can be brought

Routine Event10013TopModelDirection_Normal::OnSetUp() {
    const auto mine = JigsawParser::TryConvert(*EventTopResponse()->AdventureEvent);
    // The board then stays null, which the shows and ProgressPiece check for.
    if (!mine) co_return;
    userJigsaw = *mine;
    jigsaw = JigsawController::Create(jigsawRoot);
    const JigsawOpenInfo info = JigsawSaveData::GetOpenInfo(EventTopManagerBase::I()->EventID());
    co_await LoadBoard(info.ReleaseIndexes.empty() ? userJigsaw : info.BeforeNew());
}

Routine Event10013TopModelDirection_Normal::LoadBoard(UserJigsaw shown) {
    co_await jigsaw->Load(shown, Constant::LAYER_MASK_EVENT_CHARA);
    // With new pieces, the board shown may be one just finished, while the player is already on
    // the next. Loose pieces are counted by the player's current index, so they fit only his
    // current board.
    if (shown.Id == userJigsaw.Id) SetMessyPiece();
}

// The last piece lies on the last spot. That which the player wins next has no place here.
void Event10013TopModelDirection_Normal::SetMessyPiece() {
    const auto spots = randomPieceRoot->Children();
    for (std::size_t i = 0; i < spots.size(); ++i) {
        // Spots are matched to the end of the board: with 9 pieces and 3 spots they take indexes
        // 6, 7 and 8. If the current index is 6, the first spot stays empty and only 7 and 8 are
        // laid out.
        const int index = jigsaw->PieceCount() - int(spots.size() - i);
        const auto piece = index > userJigsaw.CurrentIndex ? jigsaw->GetPiece(index) : nullptr;
        if (!piece) continue;
        piece->SetGray();
        piece->Object().SetParent(*spots[i], Keep::LocalValues);
        Initialize(piece->Object().Transform());
        piece->Object().SetActive(true);
    }
}

Ref<UIJigsawPiece> Event10013TopModelDirection_Normal::ProgressPiece() const {
    return jigsaw ? jigsaw->GetPiece(userJigsaw.CurrentIndex) : nullptr;
}

// ---- What its shows are made of

void Event10013TopModelDirection_Normal::BeginShow() {
    if (const auto hub = OutGameUI::I()) {
        hub->Header()->HideImmediate();
        hub->Footer()->HideImmediate();
    }
    Show();
    ShowAllBg();
    AllAnimatorControllerPlayAnimation();
}

// The effect lasts as long as the guard that is returned, so the caller has to keep it. Without a
// template or a place the guard is empty.
Guard Event10013TopModelDirection_Normal::ShowEffect(const Template<Transform>& original, Ref<GameObject> place) const {
    if (!original || !place) return {};
    const Ref<GameObject> effect = original.Instantiate(*place).Object();
    return Guard([effect] {
        // It may already have gone together with its place.
        if (effect) effect->Destroy();
    });
}

Event10013TopModelDirection_Normal::Effects Event10013TopModelDirection_Normal::ShowJoy(
    const std::vector<Ref<EventPommController>>& charas) const {
    Effects effects;
    // Charas that are null are passed over, so callers may put in a pomm that isn't there.
    for (const auto& chara : charas)
        if (chara) effects.push_back(ShowEffect(charaJoyEffect, chara->CharaRoot()));
    return effects;
}

Routine Event10013TopModelDirection_Normal::PlayShow(Template<EventAnimatorGameObject> original) {
    const Ref<EventAnimatorGameObject> show = original.Instantiate(*showRoot);
    // Loaded before the animation starts, so that its first sounds aren't missed.
    co_await LoadSe(SoundsOf(std::vector{show}));
    show->PlayAnimation();
    // The length is that of the current state, so the animation gets a frame to enter it before it
    // is read.
    co_await NextFrame();
    co_await Seconds(show->CurrentAnimatorStateLength());
    show->Object().Destroy();
}

// ---- New pieces: the pomm brings the last one, and the others are there already

Routine Event10013TopModelDirection_Normal::PutDirection() {
    const JigsawOpenInfo info = JigsawSaveData::GetOpenInfo(EventTopManagerBase::I()->EventID());
    if (!jigsaw || info.ReleaseIndexes.empty()) co_return;
    BeginShow();
    co_await LoadSe({SE_ID::JIGSAW_PUT, SE_ID::JIGSAW_SHINE_SINGLE_PIECE, SE_ID::JIGSAW_JOY});

    // Counts the pieces after the highest new one: of 9 pieces, highest index 7 gives 9 - 1 - 7 =
    // 1, so one is left, and 8 gives 0, so it is whole. The list can't be empty here, as that has
    // returned above.
    const int missing = jigsaw->PieceCount() - 1 - *std::ranges::max_element(info.ReleaseIndexes);
    const bool isWhole = missing == 0, isOneLeft = missing == 1;
    for (const int index : info.ReleaseIndexes)
        if (const auto piece = jigsaw->GetPiece(index)) {
            piece->SetDefault();
            piece->Object().SetActive(true);
        }
    // For when the piece is put down. A whole board has only the sound of putting, and leaves the
    // shine to the shows that follow.
    const auto glow = [=, this] {
        PlaySE(SE_ID::JIGSAW_PUT);
        if (isWhole) return;
        PlaySE(SE_ID::JIGSAW_SHINE_SINGLE_PIECE);
        for (const int index : info.ReleaseIndexes)
            if (const auto piece = jigsaw->GetPiece(index)) piece->Shine(true);
    };
    // Shared, as the callbacks are copies that run later, and all of them must fill the same list
    // that is cleared behind the fade.
    const auto effects = std::make_shared<Effects>();
    // This replaces the list, while beGlad adds to it. So it has to run first, or the pomm's own
    // effect would be lost.
    const auto cheer = [=, this] {
        PlaySE(SE_ID::JIGSAW_JOY);
        PlayJoy(Watchers(), isWhole ? "Joy_Complete" : "Joy");
        *effects = ShowJoy(Watchers());
    };
    const auto beGlad = [=, this] {
        PlaySE(SE_ID::JIGSAW_JOY);
        effects->push_back(ShowEffect(charaJoyEffect, Pomm()->CharaRoot()));
        if (isWhole) effects->push_back(ShowEffect(completeEffect, completeEffectRoot));
    };
    // Glow, cheer and beGlad are called on the way: when the piece is put, when the pomm leaves
    // the board, and when it is home. The shows below wait until it no longer walks.
    co_await CarryPiece({.pomm = Pomm(),
                         .board = jigsaw,
                         .camera = BgCamera(),
                         .joy = isWhole ? "MyChara_Joy_Complete" : "Joy_01",
                         .onPut = {this, glow},
                         .onLeave = {this, cheer},
                         .onHome = {this, beGlad}},
                        info.ReleaseIndexes.back());
    while (IsCarrierWalking()) co_await NextFrame();
    co_await Seconds(AFTER_HOME);
    // The whole board and the last missing piece have a show each; otherwise it goes straight to
    // the fade.
    if (isWhole || isOneLeft) {
        co_await PlayShow(isWhole ? completeShow : remainingOneShow);
        co_await Seconds(AFTER_SHOW);
    }

    // Waits until the screen is covered, as the board may be exchanged next.
    co_await Ask<>([](auto covered) { EventUtilityBase::ShowFade(0, covered); });
    // Another id means that the finished board gives way to the player's next one, which LoadBoard
    // also lays loose pieces for. On the same board it is enough to end the shine.
    if (info.JigsawId != userJigsaw.Id) co_await LoadBoard(userJigsaw);
    else
        for (const int index : info.ReleaseIndexes)
            if (const auto piece = jigsaw->GetPiece(index)) piece->SetDefault();
    effects->clear();
    // Told only after the show, so a show broken off earlier doesn't report its pieces as
    // released.
    JigsawSaveData::Released(info);
    AllCharaControllerPlayAnimation("");
    co_await Seconds(BEHIND_FADE);
    EventUtilityBase::HideFade();
}

// ---- The opening

Routine Event10013TopModelDirection_Normal::OpeningDirectionImpl() {
    if (!jigsaw) co_return;
    BeginShow();
    PutOnPlaces(*jigsaw, fallAnimation->Object(), 0);
    fallAnimation->PlayAnimation("Fall");
    co_await NextFrame();
    // Read a frame after the start, for the same reason as in PlayShow.
    const float length = fallAnimation->CurrentAnimatorStateLength();
    // The joy begins while pieces still fall, and the rest of the fall is waited for below: with a
    // fall of 4 seconds, 1 before the joy and 3 after.
    co_await Seconds(BEFORE_JOY);
    auto all = Watchers();
    // Called before the pomm joins the list, since it has its own animation; only the effects are
    // shown for all of them.
    PlayJoy(all);
    all.push_back(Pomm());
    if (Pomm()) Pomm()->PlayAnimation("Joy_01");
    Effects effects = ShowJoy(all);
    co_await Seconds(length - BEFORE_JOY);
    co_await PlayShow(openingShow);

    co_await Ask<>([](auto covered) { EventUtilityBase::ShowFade(0, covered); });
    effects.clear();
    // The fall has used the pieces, so the loose ones are laid on their spots now that nobody sees
    // it.
    SetMessyPiece();
    co_await Seconds(BEHIND_OPENING_FADE);
    AllCharaControllerPlayAnimation("");
    // Waits for the fade to be gone, so the opening isn't over before the scene can be seen again.
    co_await Ask<>([](auto uncovered) { EventUtilityBase::HideFade(uncovered); });
}

}
