/*
 * Finds out which photo studio faces a pomm reaches as its level rises, and puts the text for the
 * first of them on a dialog. Stage results become a list with an entry for each risen pomm, and an
 * entry's levels then go through the face lookup and the text lookup to the label. Set only
 * prepares the dialog: the caller opens it afterwards, and leaves it shut where Set returns false.
 */
#include "result/exp/PommPauseGetDialog.h"
#include <bit>
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "tutorial/PommFaceTutorial.h"

namespace Orbwell {

std::vector<PommPauseGetDialog::LevelUpData> PommPauseGetDialog::LevelUpData::CreateLevelUpList(
    const Net::List<Net::AttractionUserCharaExp>& results) {
    std::vector<LevelUpData> levelUps;
    for (const Net::AttractionUserCharaExp& result : results)
        if (result.BeforeLevel < result.CurrentLevel)
            levelUps.push_back({result.CharaId, result.BeforeLevel, result.CurrentLevel});
    return levelUps;
}

std::vector<Net::CharaModelFaceType> PommPauseGetDialog::GetFaceTypes(int charaId, int beforeLevel, int afterLevel) {
    std::vector<Net::CharaModelFaceType> faces;
    const auto chara = Data<CharaData>().Get(charaId);
    // The index is both the place in the level table and the bit of the face: index 2 stands for
    // type 1 << 2 = 4. An unknown pomm ends the loop before its first turn.
    for (std::size_t face = 0; chara && face < Constant::PHOTO_STUDIO_NEED_FACE_LEVELS.size(); ++face) {
        const int level = Constant::PHOTO_STUDIO_NEED_FACE_LEVELS[face];
        const auto type = Net::CharaModelFaceType(1 << face);
        // The lower level is excluded and the upper one included: a rise from 4 to 8 counts a face
        // needed at 8, but not one needed at 4, which was reached before.
        if (chara->HasFacialType(type) && beforeLevel < level && level <= afterLevel) faces.push_back(type);
    }
    return faces;
}

std::optional<std::string> PommPauseGetDialog::GetFaceText(int charaId, int beforeLevel, int afterLevel) {
    const auto faces = GetFaceTypes(charaId, beforeLevel, afterLevel);
    return faces.empty() ? std::nullopt : GetFaceText(charaId, faces[0]);
}

std::optional<std::string> PommPauseGetDialog::GetFaceText(int charaId, Net::CharaModelFaceType faceType) {
    const auto chara = Data<CharaData>().Get(charaId);
    const auto names = Constant::PhotoStudioFaceNames();
    // Undoes the shift in GetFaceTypes: 4 gives 2. Zero has no bit set and gives the full width of
    // unsigned, so the size check has to come before names[face].
    const std::size_t face = std::countr_zero(unsigned(faceType));
    if (!chara || face >= names.size()) return {};
    return TextOf(Message::MYPOMM_PHOTO_REMENBER_EXPRESSION, chara->Name, names[face]);
}

void PommPauseGetDialog::SetText(const std::string& text) { description->text = text; }

bool PommPauseGetDialog::Set(int charaId, int beforeLevel, int afterLevel) {
    const auto text = GetFaceText(charaId, beforeLevel, afterLevel);
    if (!text) return false;
    // Reached only when there is a text, and only a step below 1 is moved on.
    if (PommFaceTutorial::CurrentPommFaceStep() < 1) PommFaceTutorial::StepUpPommFace();
    SetText(*text);
    return true;
}

void PommPauseGetDialog::OnClickClose() {
    // Escape ends up here too. Unless IsOpened holds, there is neither sound nor closing.
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialog();
}

}
