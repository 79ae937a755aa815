/*
 * Runs a tutorial window whose body is copied in from a bundle that may fail to load. Set reports
 * back whether or not there was a body, and the loading flag it raises meanwhile is what PlayMovie
 * waits on before it looks for a player in the copy. One flag decides whether buttons and back key
 * work, and a running fade holds off the back key as well. The dialog that asks builds on this: it
 * tells which buttons are on show and turns closing into an answer.
 */
#include "tutorial/ui/GuideDialog.h"
#include "assets/AssetBundleLoader.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/player/User.h"
#include "ui/motion/BezierCurve.h"
#include "ui/movie/MoviePicture.h"  // which bodies have

namespace Orbwell {

constexpr int ABOVE_ALL = 650;
constexpr float MOVIE_BEFORE_BUTTON = 1;  // seconds
constexpr float POP_TIME = 0.5f;

// ---- What they all are

void GuideBox::SetText(const std::string& text) { guideText->text = text; }
Tween GuideBox::Move(Vec3 end, float seconds) { return LocalMoveTo(MoveRootTrans(), end, seconds); }

// ---- The body

std::string GuideDialog::GetIngameGuideDialogPath(int stageId) {
    // Pads the id with zeros to eight digits: stage 1203 gives tutorial/guide00001203.ab.
    return fmt::format("tutorial/guide{:08}.ab", stageId);
}

// Calls however it ends.
static Routine FetchBody(std::string bundle, Action<Ref<GameObject>> onEnd) {
    // Both parameters are taken by value, since the coroutine goes on after the caller's
    // references are gone.
    onEnd((co_await LoadOptional<GameObject>(bundle)).value);
}

void GuideDialog::Set(const std::string& bundle, Action<> onComplete) {
    // Completes inside the call when there is no bundle, so callers must have everything ready
    // before they call Set.
    if (bundle.empty()) return onComplete();
    isLoading = true;
    const auto show = [this, onComplete](const Ref<GameObject>& body) {
        // Lowered even when no body came, or PlayMovie would wait for ever; and before onComplete,
        // which may start things that look at it.
        isLoading = false;
        if (body) {
            guideRoot->SetActive(true);
            loadGuide = Copy(*body, *guideRoot);
        }
        onComplete();
    };
    StartRoutine(FetchBody(bundle, {this, show}));
}

// ---- How it looks

void GuideDialog::SetText(const std::string& text, GuideFormatType type) {
    // The parent goes on and off with the text, so a later call with another type brings it back.
    guideText->Object().Parent()->SetActive(type != GuideFormatType::DisableText);
    const bool hasTickets = type == GuideFormatType::TicketHolder;
    GuideBox::SetText(hasTickets ? Format(text, GlobalDataManager::I()->User().GetMaxRecoverableTicketCount()) : text);
}

// The layout keeps it in its place, so it moves by what is around it.
void GuideDialog::SetTextOffset(Vec3 offset) {
    // The two values of an axis cancel out, so the text shifts while the total padding stays 0: an
    // x of 10 gives 10 and -10. Without a LinearLayout on the parent nothing happens.
    if (const auto around = guideText->Object().Parent()->GetComponent<LinearLayout>())
        around->padding = {offset.x, -offset.x, -offset.y, offset.y};
}

void GuideDialog::SetHeight(HeightFormat format, float height) {
    if (format != HeightFormat::Custom) return;
    // The fitter has to be off, as it would size the window by its content again.
    sizeFitter->SetEnabled(false);
    uiRootTrans->SetSize({uiRootTrans->Size().x, height});
}

void GuideDialog::SetUIRootLocalPosition(Vec3 place) { uiRootTrans->position = place; }

void GuideDialog::SetOverLay() {
    CachedCanvas()->place = Canvas::Place::Overlay;
    CachedCanvas()->sortingOrder = ABOVE_ALL;
}

Tween GuideDialog::SetFadeAlpha(float alpha, float seconds) {
    // Keeps the tween so that CanEscapeClose can tell whether the fade still runs.
    return fading = FadeTo(fade->color, *fade, alpha, seconds);
}

// ---- Its buttons

bool GuideDialog::CanEscapeClose() const { return isUsable && !fading.IsActive(); }

void GuideDialog::OnClickCloseButton() {
    if (!CanEscapeClose()) return;
    PlayCloseSE();
    Close();
}

void GuideDialog::SetUsable(bool usable) {
    // The back key doesn't pass through a button, so it needs this flag besides isInteractable.
    isUsable = usable;
    for (const Ref<Button>& button : Buttons()) button->isInteractable = usable;
}

void GuideDialog::SetButtonInteractable(bool usable) {
    SetUsable(usable);
    if (usable) PlayButtonActiveAnimation();
}

void GuideDialog::SetDelayActiveButton(float seconds) { StartRoutine(ActivateLater(seconds)); }

Routine GuideDialog::ActivateLater(float seconds) {
    // Calls SetUsable and the animation directly, so buttons pulse here even in GuideCustomDialog,
    // whose SetButtonInteractable leaves the pulse out.
    SetUsable(false);
    co_await Seconds(seconds);
    SetUsable(true);
    PlayButtonActiveAnimation();
}

void GuideDialog::PlayButtonActiveAnimation() {
    // Four control points make a cubic curve that grows from 0.6, passes 1 a little and settles
    // there: about 0.91 at t = 0.5 and 1.03 at 0.8.
    const BezierCurve size({Vec3(0.6f), Vec3(0.75f), Vec3(1.15f), Vec3(1)});
    for (const Ref<Button>& button : Buttons())
        TweenFromTo(button, 0.f, 1.f, POP_TIME,
                    [=](float t) { button->Object().Transform().scale = Vec3(Vec2(size.Evaluate(t)), 1); });
}

// ---- Its movie

void GuideDialog::PlayMovieFile(Shared<CPKBindInfo> pack, std::string movie) {
    StartRoutine(PlayMovie(std::move(pack), std::move(movie)));
}

// Holding the shared pack by value keeps it alive across the waits, even if the manager lets go of
// its own.
Routine GuideDialog::PlayMovie(Shared<CPKBindInfo> pack, std::string movie) {
    okButton->Object().SetActive(false);
    while (isLoading) co_await NextFrame();
    // The player may be inactive in the body, hence Include. With no body or no player the button
    // comes back without the extra second, so the window can still be closed.
    if (const auto player = loadGuide ? loadGuide->FindComponent<MoviePlayer>(Inactive::Include) : nullptr) {
        player->Object().SetActive(true);
        player->SetFile(pack->id, movie);
        player->Play();
        co_await Seconds(MOVIE_BEFORE_BUTTON);
    }
    okButton->Object().SetActive(true);
    PlayButtonActiveAnimation();
}

// ---- One that may ask

void GuideCustomDialog::SetupButtons(ButtonType type) {
    // Buttons() and the answer of the back key depend on this type, so set it before switching
    // usability: the hidden set isn't touched by that.
    openButtonType = type;
    okButton->Object().SetActive(type == ButtonType::Ok);
    questionRoot->SetActive(type == ButtonType::YesNo);
}

std::vector<Ref<Button>> GuideCustomDialog::Buttons() const {
    if (openButtonType == ButtonType::Ok) return {okButton};
    return {yesButton, noButton};
}

void GuideCustomDialog::SetTitleText(const std::string& text) {
    titleText->text = text;
    // Title and logo take turns: an empty text brings the logo.
    titleHeader->SetActive(!text.empty());
    logoHeader->SetActive(text.empty());
}

void GuideCustomDialog::SetGuideTextFontSize(float size) { guideText->fontSize = size; }

void GuideCustomDialog::OnClickCloseButton() {
    if (CanEscapeClose()) Answer(openButtonType == ButtonType::Ok ? Result::OK : Result::No);
}

void GuideCustomDialog::Answer(Result result) {
    // Comes before the handler, so that neither a button nor the back key can answer again while
    // the window closes.
    SetButtonInteractable(false);
    // Taken out before it is called: it can't hear a second answer, and a handler it sets itself
    // isn't wiped afterwards.
    std::exchange(onClickAction, {})(result);
    PlayCloseSE();
    Close();
}

}
