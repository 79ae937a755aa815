/*
 * Draws the cells for a pomm's faces, both for looking and for choosing. FaceCell::Show works out
 * from master data and level whether a face exists and is unlocked; the Set methods call it first,
 * because HasFace and IsUnlock only then speak of the new pomm.
 */
#include "photo/face/FaceCell.h"
#include "assets/sprite/LoadPicture.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/PhotoStudioSaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/Chara.h"
#include "model/player/UserChara.h"

namespace Orbwell {

using Net::CharaModelFaceType;

constexpr Color LOCKED{0.5f, 0.5f, 0.5f, 1};
// Looked up by position, so the order must match PHOTO_STUDIO_NEED_FACE_LEVELS and
// PhotoStudioFaceNames, which Show reads with the same index.
constexpr std::pair<CharaModelFaceType, std::string (Net::Chara::*)() const> FACES[] = {
    {CharaModelFaceType::Normal, &Net::Chara::SpriteLowAssetName},
    {CharaModelFaceType::Sleep, &Net::Chara::SpriteLowSleepAssetName},
    {CharaModelFaceType::Glad, &Net::Chara::SpriteLowGladAssetName}};

CharaModelFaceType FaceTypeOf(int index) { return FACES[index].first; }

void ShowPommTitle(const Net::UserChara& chara, Label& name, Label& series, Label& level, Image& rarity) {
    const auto master = chara.SelfChara();
    name.text = master ? master->Name : "";
    series.text = master ? TextOf(Message::MYPOMM_PHOTO_FROM_SERIES, master->AppearanceTitle()) : "";
    level.text = fmt::format("<size=22>Lv</size>{}", chara.Level);
    rarity.SetEnabled(master && master->IsSRarity());
}

void FaceCell::Show(int index, const Net::UserChara& chara) {
    const auto master = chara.SelfChara();
    const int neededLevel = Constant::PHOTO_STUDIO_NEED_FACE_LEVELS[std::size_t(index)];
    hasFace = master && master->HasFacialTypeConstant(index);
    // If a face needs level 10, a pomm at 10 has it unlocked and one at 9 has it locked. A face
    // that the pomm lacks is neither.
    isUnlock = hasFace && chara.Level >= neededLevel;
    const bool isLocked = hasFace && !isUnlock;

    expressionlessObject->SetActive(!hasFace);
    lockRootObject->SetActive(isLocked);
    lockText->text = TextOf(Message::MYPOMM_PHOTO_LEVEL_LIMIT, neededLevel);
    motionNameText->text = Constant::PhotoStudioFaceNames()[std::size_t(index)];
    motionNameText->color = isLocked ? motionTextDisableColor : motionTextNormalColor;
    motionNameFrame->color = motionImage->color = isLocked ? LOCKED : WHITE;
    // hasFace implies that master isn't null, so the member pointer is called only on a chara that
    // exists.
    LoadPicture(*motionImage, hasFace ? ((*master).*FACES[index].second)() : "");
}

// ---- To look at

void FaceBase::Set(int index, const Net::UserChara& chara) {
    Show(index, chara);
    newObject->SetActive(HasFace() && IsNew(chara.CharaId, index));
}

bool FaceBase::IsNew(int charaId, int index) {
    const auto& pomms = GlobalDataManager::I()->photoStudioSaveData->pomms;
    const auto pomm = std::ranges::find(pomms, charaId, &PhotoStudioSaveData::PommData::charaId);
    // newFaces holds face types as numbers, not indices, hence the conversion. A pomm without an
    // entry has nothing new.
    return pomm != pomms.end() && std::ranges::count(pomm->newFaces, int(FaceTypeOf(index))) > 0;
}

// ---- To choose

void PhotoStudioFaceButton::Set(int index, const Net::UserChara& chara, bool isSelected) {
    Show(index, chara);
    selectedFrame->SetActive(HasFace() && isSelected);
    button->isInteractable = IsUnlock();
}

void PhotoStudioFaceButton::OnClick(Action<> onClick) { button->onClick.Add(std::move(onClick)); }

}
