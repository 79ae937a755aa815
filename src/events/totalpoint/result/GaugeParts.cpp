/*
 * Plays the pieces of a result gauge: running numbers, windows that open and close, item rows, a
 * pomm's stage and the notice of a mission. They are routines that the caller awaits one after
 * another, and tweens and effects hang on Guards, so that a routine cut short takes them along.
 * Windows are filled before they open and count afterwards. A stage has to be loaded before it can
 * play anything but a pause.
 */
#include "events/totalpoint/result/GaugeParts.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/Amount.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/template/Templates.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/framework/kit/PlayToEnd.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "ui/model/CharaFigure.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float BEFORE_CLOSE = 1.5f;
constexpr float BEFORE_SOURCES = 0.1f, BEFORE_ITEMS = 0.1f;
constexpr float WITHOUT_STAGE = 1;
constexpr const char* CLOSE = "End";
constexpr const char* POMM_IS_GLAD = "Glad";

// `show` gets fractions on the way, and callers round them down themselves: from 0 to 5 in one
// second, the half-way value is 2.5, which an item shows as 2.
Routine RunNumber(RefBase owner, double from, double to, float seconds, std::function<void(double)> show) {
    Tween running = TweenFromTo<double>(owner, from, to, seconds, show).SetEase(Ease::Linear);
    // Without this the tween would go on calling `show` after the routine was stopped. The lambda
    // holds its own copy of the handle, and is mutable so that it can kill it.
    const Guard stop([running]() mutable { running.Kill(); });
    co_await running;
}

// The instance lives as long as the returned Guard, so the caller has to keep that in a variable
// for the length of the step.
Guard ShowEffect(const Template<Transform>& effect, Ref<GameObject> root) {
    if (!effect || !root) return {};
    GameObject& shown = effect.Instantiate(*root).Object();
    return Guard({&shown, [&shown] { shown.Destroy(); }});
}

// Comes back empty where the object has no animator; callers that play on it directly test for
// that first.
static Ref<Animator> AnimatorOf(GameObject& object) { return object.FindComponent<Animator>(); }

// ---- The gauge

void ResultGauge::Show(double value, int full) {
    // A gauge with nothing to fill counts as full, which also avoids a division by zero. 30 of 120
    // fills 0.25.
    fill->SetFillAmount(full > 0 ? float(value / full) : 1);
    ratioText->text = Format(GaugeRatioFormat, Utility::FormatNumber(std::int64_t(value)), Utility::FormatNumber(full));
    if (!rider) return;
    const Vec2 place = rider->AnchoredPosition();
    // The rider goes along the width of this object and keeps its height: at 400 wide and 0.25
    // full it stands at x = 100.
    rider->SetAnchoredPosition({Object().GetComponent<RectTransform>()->Size().x * fill->FillAmount(), place.y});
}

void ResultGauge::Complete() {
    fill->SetFillAmount(1);
    ratioText->text = "";
}

// ---- Windows

Routine ResultWindow::Open() {
    Object().SetActive(true);
    PlaySE(openSEId);
    if (const auto animator = AnimatorOf(Object())) co_await animator->OnePass();
}

// Starts the wait on its own, so the caller goes on at once. A window that is already hidden is
// left alone.
void ResultWindow::CloseSoon() {
    if (Object().IsActive()) StartRoutine(CloseLater());
}

Routine ResultWindow::CloseLater() {
    co_await Seconds(BEFORE_CLOSE);
    // Asked again, since something else may have hidden the window during the wait.
    if (Object().IsActive()) co_await Close();
}

Routine ResultWindow::Close() {
    co_await PlayToEnd(AnimatorOf(Object()), CLOSE);
    Hide();
}

Routine ResultPointWindow::Play(Net::List<Net::TotalPointEventResultPointData> points, float seconds) {
    std::vector<PointInfo> infos;
    for (const auto& point : points) infos.push_back({point.Caption, point.Point});
    // Rows and sum are reset before the window opens, so that it never appears with the numbers of
    // an earlier call.
    FillPointRows(rows, infos);
    ShowSum(0);
    co_await Open();
    // The time is split by rows, not by points: two seconds over four rows give each half a
    // second.
    co_await ShowPointRows(
        this, rows, infos, seconds / float(rows.size()), [this](std::int64_t sum) { ShowSum(sum); }, BEFORE_SOURCES);
}

void ResultPointWindow::ShowSum(std::int64_t points) {
    pointGetText->text = Format(GetPointFormat, Utility::FormatNumber(points));
}

// ---- Items

void UIEventResultGaugeChallengeItem::Setup(int amount) { countText->text = AmountText(amount); }
void UIEventResultGaugeChallengeItem::Setup(int amount, int totalAmount) {
    countText->text = Utility::FormatNumber(amount) + "/" + Utility::FormatNumber(totalAmount);
}

Routine UIEventResultGaugeChallengeItem::SetupIconSprite(int eventId, std::string itemId) {
    const auto id = ReadNumber<int>(itemId);
    if (!id) co_return;
    // With the default format, event 10008 and item "3" ask for "event_10008_03". If no such
    // picture loads, the image stays as it was.
    const auto picture = co_await LoadOptional<Sprite>(Format(iconAssetFormat, eventId, *id));
    if (picture.value) Utility::DrawSprite(*iconImage, *picture.value, true, false);
}

Routine ResultItemWindow::Play(Net::List<Net::Item> items, int eventId, float seconds) {
    auto sorted = SharesOf(items);
    // Sorts by the number in `Attribute`; what isn't a number counts as 0. Items with equal
    // numbers may come in any order.
    std::ranges::sort(sorted, {}, [](const auto& item) { return ReadNumber<int>(item->Attribute).value_or(0); });
    // Rows of an earlier call go first, or they would stand beside the new ones.
    Utility::DestroyChildren(*itemRoot);
    std::vector<Ref<UIEventResultGaugeChallengeItem>> shown;
    for (const auto& item : sorted) {
        shown.push_back(itemTemplate.Instantiate(*itemRoot));
        shown.back()->Setup(0);
        // Icons are loaded before the window opens, so it appears complete. `shown` and `sorted`
        // keep the same order, which the counting below relies on.
        co_await shown.back()->SetupIconSprite(eventId, item->Attribute);
    }
    co_await Open();
    co_await Seconds(BEFORE_ITEMS);
    for (std::size_t i = 0; i < shown.size(); ++i) {
        PlaySE(SE_ID::EVENT_RESULT_DETAIL_SCORE);
        // Three items in 1.5 seconds count for half a second each. Without items the loop isn't
        // entered, so nothing is divided by zero.
        co_await RunNumber(this, 0, sorted[i]->Amount, seconds / float(shown.size()),
                           [item = shown[i]](double amount) { item->Setup(int(amount)); });
    }
}

// ---- Pomms

Routine ResultPommStage::Load(std::vector<int> charaIds) {
    // If the bundle doesn't come, `stage` stays empty and `Play` just waits for a second.
    const auto pattern = co_await LoadOptional<GameObject>(stageName);
    if (!pattern.value) co_return;
    stage = Utility::InstantiateSceneObject(*pattern.value, Object(), false);
    for (const int id : charaIds) {
        // Several rewards may name the same pomm; its figure is loaded once.
        if (id < 1 || figures.contains(id)) continue;
        const auto figure = figures[id] = std::make_shared<CharaFigure>();
        co_await CharaFigure::Load(id, motionsName, figure);
    }
}

Routine ResultPommStage::Play(int charaId, std::string state) {
    if (!stage) co_return co_await Seconds(WITHOUT_STAGE);
    if (const auto place = stage->Find("model")) {
        // Takes away the figure of the previous call. A pomm that wasn't loaded leaves the place
        // empty, and the stage still plays.
        Utility::DestroyChildren(*place);
        const auto figure = figures.find(charaId);
        if (figure != figures.end()) PlayMotion(figure->second->Instantiate(*place), POMM_IS_GLAD);
    }
    stage->SetActive(true);
    const auto animator = AnimatorOf(*stage);
    if (!animator) co_return;
    // A state that the animator doesn't have falls back to the stage's first motion.
    co_await (animator->HasState(state) && !state.empty() ? animator->PlayOnce(state) : animator->OnePass());
}

void ResultPommStage::Hide() { Utility::SetActiveSceneObject(stage, false); }

// ---- Missions

Routine ResultMissionNotice::Play(std::uint32_t seId) {
    // Hidden before the whole object is turned on, so that it doesn't show ahead of the effect. It
    // comes back when the effect's animator is through, or at once without one.
    occurUI->SetActive(false);
    Object().SetActive(true);
    PlaySE(seId);
    if (const auto animator = AnimatorOf(*occurEffect)) co_await animator->OnePass();
    occurUI->SetActive(true);
}

}
