/*
 * Shows the reward for collected stars: a building or decoration as a picture, anything else as an
 * icon. Set lays out the content and starts the picture loads, so it has to come before
 * OpenClearStarRewardDialog, which waits for the main picture and then opens. PlayOpen animates
 * the window in, OnClick closes it and passes the stored action on, and ThrowToFooter sends the
 * picture off to the town button. isGradeUp, settled in Set, decides between two pictures with
 * arrows and a single one that drops in.
 */
#include "outgame/map/reward/ClearStarRewardGetDialog.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/BuildingSprites.h"
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/event/GuideReward.h"
#include "model/player/Item.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/reward/GradeBadge.h"
#include "town/SE_ID.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;

constexpr float GOT_ICON_SIZE = 200;
constexpr float PICTURE_WIDTH = 300;
constexpr int PICTURE_ATTEMPTS = 4;
constexpr float GRADE_UP_X = 150;  // of each picture from the middle
constexpr float CONFETTI_HEIGHT = 105;
constexpr GradeTextSizes GRADE_TEXT{.number = 28, .max = 22};

constexpr Vec2 OpenedRibbonSize{240, 90};
constexpr Vec2 CloseRibbonSize{134, 90};
constexpr Vec3 TINY{0.001f, 0.001f, 1};
constexpr float POP_TIME = 0.25f;
constexpr float DROP_HEIGHT = 800;
constexpr Vec3 FALLING{0.8f, 1.2f, 1};
constexpr Vec3 LANDED{1.3f, 0.3f, 1};
constexpr float SPRING_TIME = 0.5f;
constexpr float THROW_TIME = 0.5f;
constexpr Vec3 ARRIVAL_SCALE{0.2f, 0.2f, 1};

// ---- What it shows

void ClearStarRewardGetDialog::Set(const std::string& attractionName, const std::string& starName,
                                   const Net::GuideReward& reward, Shared<Net::ResultRewardChara> resultChara) {
    item = reward.Item;
    // Set only for a character while isShow3DChara is on; OnClick takes it as the sign to open a
    // further dialog.
    chara = item->GivesChara() && isShow3DChara ? std::move(resultChara) : nullptr;
    isGradeUp = false;
    beforePictureLoad.Stop();  // that of the last reward may still be on its way

    // SetPlainItem leaves itemImage off, and ThrowToFooter tells by that there is no picture to
    // throw.
    itemImage->SetEnabled(false);
    beforeItemImage->SetEnabled(false);
    DisableArrows();
    Utility::DestroyChildren(itemIconRoot->Object());
    buildingNameText->text = "";
    const std::string place = attractionName.empty() ? "" : attractionName + "的 \n";
    descriptionText->text = fmt::format("累积{}{}{}个的报酬", place, starName, reward.ClearStarAmount);
    if (!SetTownItem(reward.ClearStarAmount)) SetPlainItem();
}

// No level for what the player doesn't own, which SetTownItem takes as no grade-up.
template<class Owned>
static std::optional<int> LevelOf(const Shared<Owned>& owned) {
    return owned && owned->Now ? std::optional<int>(owned->Now->Level) : std::nullopt;
}

// False for what is no building or decoration that can be named.
bool ClearStarRewardGetDialog::SetTownItem(int clearStarAmount) {
    const bool isBuilding = item->Type == ItemType::Building;
    const int id = LeadingNumber(item->Attribute);
    if ((!isBuilding && item->Type != ItemType::Deco) || id <= 0) return false;

    const int grade = isBuilding ? item->GetBuildingGrade() : item->GetDecoGrade();
    const auto level = isBuilding ? LevelOf(Data<UserBuildingData>().Get(id)) : LevelOf(Data<UserDecoData>().Get(id));
    // Owned at level 2 with a reward of grade 3: a grade-up, with pictures at -150 and 150. Owned
    // at 3, or not at all: one picture, in the middle.
    isGradeUp = level && *level < grade;
    if (isGradeUp) {
        RestartRoutine(beforePictureLoad, LoadPicture(beforeItemImage, id, *level));
        descriptionText->text = TextOf(Message::TOWN_BUILDING_LEVEL_CAN_UP, clearStarAmount);
    }
    beforeItemImage->Rectangle().SetAnchoredPosition({-GRADE_UP_X, 0});
    itemImage->Rectangle().SetAnchoredPosition({isGradeUp ? GRADE_UP_X : 0, 0});
    // This is the load OpenWhenLoaded waits for; the picture of the old level may still come in
    // later.
    RestartRoutine(pictureLoad, LoadPicture(itemImage, id, grade));
    CreateConfettiEffect(isGradeUp);
    ShowGradeBadge(gradeTrans->Object(), *gradeText, *item, GRADE_TEXT, 1);
    return true;
}

void ClearStarRewardGetDialog::SetPlainItem() {
    ItemIcon::Create(itemIconRoot->Object()).SetItem(*item, GOT_ICON_SIZE, true, ItemIcon::TextPlacement::Bottom);
    CreateEffect(otherEfectTemplate, 0);
    ShowGradeBadge(gradeTrans->Object(), *gradeText, *item, GRADE_TEXT);
}

Routine ClearStarRewardGetDialog::LoadPicture(Ref<Image> image, int id, int grade) {
    const std::string path = item->Type == ItemType::Building ? BuildingSprites::CreateSpritePath(id, grade)
                                                              : BuildingSprites::CreateDecoSpritePath(id, grade);
    // Four failures end the routine without a picture, and the dialog opens all the same.
    for (int attempt = 0; attempt < PICTURE_ATTEMPTS; ++attempt) {
        const auto loaded = co_await AssetBundleLoader::I()->LoadSync<Sprite>(path, {.isQuiet = true});
        if (!loaded.value) continue;
        // The width becomes 300 and the height follows: 600 x 400 is scaled by 0.5 to 300 x 200.
        image->Rectangle().SetSize(loaded.value->size * (PICTURE_WIDTH / loaded.value->size.x));
        co_return Utility::DrawSprite(*image, loaded.value, true, false);
    }
}

void ClearStarRewardGetDialog::CreateConfettiEffect(bool isForGradeUp) {
    CreateEffect(isForGradeUp ? gradeupConfettiTemplate : getConfettiTemplate, CONFETTI_HEIGHT);
}

void ClearStarRewardGetDialog::CreateEffect(const Template<Transform>& effect, float height) {
    // Holds one effect at a time; PlayOpen switches the new one on.
    Utility::DestroySceneObject(confettiObj);
    confettiObj = Utility::InstantiateSceneObject(effect->Object(), effectRoot->Object(), false);
    confettiObj->Transform().position = {0, height, 0};
}

// ---- Opening

void ClearStarRewardGetDialog::OpenClearStarRewardDialog(Action<> onClosed) {
    onClosedOpenAction = std::move(onClosed);
    StartRoutine(OpenWhenLoaded());
}

Routine ClearStarRewardGetDialog::OpenWhenLoaded() {
    co_await pictureLoad;
    OpenDialog();
}

Routine ClearStarRewardGetDialog::PlayOpen(Action<> onComplete) {
    FadeIn();
    bgTrans->scale = gradeTrans->scale = TINY;
    for (const auto& ribbon : {headerRibbonLeftTrans, headerRibbonRightTrans}) {
        ribbon->sizeDelta = CloseRibbonSize;
        TweenField(*ribbon, ribbon->sizeDelta, OpenedRibbonSize, POP_TIME);
    }

    RectTransform& picture = itemImage->Rectangle();
    picture.scale = isGradeUp ? Vec3(1, 0, 1) : FALLING;
    // From turns the tween round: the picture starts 800 up and ends where SetTownItem has put it.
    // It takes as long as the window's pop, so it lands when the await below ends.
    if (!isGradeUp) AnchoredMoveTo(picture, {0, DROP_HEIGHT}, POP_TIME).From().SetEase(Ease::InSine);
    PlaySE(isGradeUp ? SE_ID::BUILDING_GRADE_UP : SE_ID::GET_SHOP);
    co_await ScaleTo(bgTrans, Vec3(1), POP_TIME).SetEase(Ease::OutBack);

    if (!isGradeUp) picture.scale = LANDED;
    ScaleTo(picture, Vec3(1), SPRING_TIME).SetEase(Ease::OutBack);
    buildingNameText->text = item->Name;
    confettiObj->SetActive(true);
    if (isGradeUp) PlayRightArrow();
    // Waits for the badge alone. The picture's spring lasts 0.5 s and this 0.25 s, so onComplete
    // comes while it still swings, and at once where there is no badge.
    if (gradeTrans->Object().IsActive()) co_await ScaleTo(gradeTrans, Vec3(1), POP_TIME).SetEase(Ease::OutBack);
    onComplete();
}

// They march from the one picture to the other, and are seen only between the two.
void ClearStarRewardGetDialog::PlayRightArrow() {
    constexpr float FIRST = -80, SPACING = 40, SEEN = 60, MARCH_TIME = 4;
    // Makes the jump of the loop unseen whatever the count. With three arrows it is 260: the first
    // runs from -80 to 180, the last from -160 to 100, so at both ends all of them lie beyond 60.
    const float way = SPACING * float(arrow.size()) + 140;
    const auto march = [=, this](const float& part) {
        for (std::size_t i = 0; i < arrow.size(); ++i) {
            const float x = FIRST - SPACING * float(i) + part * way;
            arrow[i]->Rectangle().SetAnchoredPosition({x, 0});
            arrow[i]->SetEnabled(std::abs(x) <= SEEN);
        }
    };
    arrowTween = TweenFromTo(this, 0.f, 1, MARCH_TIME, march).SetEase(Ease::Linear).SetLoops(-1);
}

void ClearStarRewardGetDialog::DisableArrows() {
    // The tween goes first, as its next step could switch arrows on again.
    arrowTween.Kill();
    for (const auto& image : arrow) image->SetEnabled(false);
}

// ---- Closing

void ClearStarRewardGetDialog::OnClick() {
    if (!IsOpened()) return;
    // Taken out of the field, so that it is handed on once: with a character to the next dialog,
    // otherwise to this one's own closing.
    const Action<> onClosed = std::exchange(onClosedOpenAction, {});
    if (chara) {
        Net::List<Net::ResultRewardChara> charas;
        charas.Add(chara);
        MapDialog::OpenItemGetDialog("", *item, charas, onClosed, true);
    } else {
        SetOnClosedOpenAction(onClosed);
    }
    CloseDialog();
}

void ClearStarRewardGetDialog::OnClose() {
    Utility::DestroySceneObject(confettiObj);
    DisableArrows();
    PlayCloseSE();
}

// Where the picture has a child for it, that lights it up on its way.
static void Flash(GameObject& thrown) {
    const Ref<GameObject> child = thrown.Find(thrown.name + "Additive");
    const Ref<Image> light = child ? child->GetComponent<Image>() : nullptr;
    if (!light) return;
    Utility::DrawSprite(*light, thrown.GetComponent<Image>()->sprite, true, false);
    light->color.a = 0;
    FadeTo(light->color, *light, 1, THROW_TIME).SetEase(Ease::Linear);
}

Routine ClearStarRewardGetDialog::ThrowToFooter(Action<> onComplete) {
    const auto footer = OutGameUI::I() ? OutGameUI::I()->Footer() : nullptr;
    const auto town = footer && footer->IsShow() ? footer->MainStreetButton().rootObject : nullptr;
    // With no footer button in sight, or no picture, the window just fades.
    if (!town || !town->IsShown() || !itemImage->IsEnabled()) co_return FadeOut(std::move(onComplete));

    FadeOut();
    // Copied before the original is switched off, so that the copy is still seen.
    GameObject& thrown = Copy(itemImage->Object(), *itemImage->Object().Parent());
    Guard flight({&thrown, &GameObject::Destroy});
    // Keeps its place on the screen, but now counts from the button, so moving to local 0 brings
    // it there.
    thrown.SetParent(town->Object(), Keep::WorldPlacement);
    itemImage->SetEnabled(false);
    Flash(thrown);
    ScaleTo(thrown.Transform(), ARRIVAL_SCALE, THROW_TIME).SetEase(Ease::InSine);
    co_await LocalMoveTo(thrown.Transform(), Vec3(0), THROW_TIME).SetEase(Ease::InSine);
    // Destroys the copy on arrival; until then the guard does so if the routine is cut short.
    // onComplete follows 0.5 s later, 1 s after the throw.
    flight.GiveBack();
    co_await Seconds(THROW_TIME);
    onComplete();
}

}
