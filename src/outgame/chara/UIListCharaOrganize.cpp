/*
 * Fills a list cell with one of the player's characters and decides which marks and animated signs
 * it carries. SetCharaParam takes the character, writes the numbers and picks the signs anew; the
 * other methods adjust single marks later, from the stored character and from which logos are
 * active. Each sign is drawn by a CharaStateRenderer and lasts as long as its guard in logos. Many
 * of the widgets are optional, so they are checked before use.
 */
#include "outgame/chara/UIListCharaOrganize.h"
#include "core/sound/PlaySE.h"
#include "core/ui/MarkerName.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/town/RequestCharaQuest.h"
#include "ui/marker/ButtonMarker.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// ---- The cell in its list

void UIListCharaOrganize::OnAwake() {
    SetCharaSprite(nullptr);
    SetMyPommEnable(false);
    for (const Ref<RawImage>& logo : {odekakeLogo, stackPlusDiscountLogo, bgmLogo})
        Utility::SetActiveSceneObject(logo, false);
}

void UIListCharaOrganize::PlayClickSE() { PlaySE(ClickSE); }

// ---- The character

static bool IsOnQuest(int charaId) {
    const auto quest = Data<UserRequestCharaQuestData>().Get(charaId);
    // Every status but Cancel counts as being on a quest.
    return quest && quest->Status != Net::UserRequestCharaQuestStatus::Cancel;
}

void UIListCharaOrganize::SetCharaParam(Shared<Net::UserChara> newChara) {
    userChara = std::move(newChara);
    SetCharaStatus(*userChara);
    ClearLogos();
    // The quest sign takes precedence over the discount sign; the one for music is independent of
    // both.
    if (IsOnQuest(userChara->CharaId)) SetOdekakeLogo();
    else SetStackPlusDiscountLogo();
    if (userChara->InGameBgmId > 0) SetBgmLogo();
    OnSetUp(*userChara);
    // This must follow the choice of signs, as it reads whether odekakeLogo is active.
    RefreshSupport();
}

void UIListCharaOrganize::SetCharaStatus(const Net::UserChara& chara) {
    SetLevelText(chara.Level);
    if (stackCountText) stackCountText->text = fmt::format("+{}", chara.StackCnt);
    if (scoreText) scoreText->text = std::to_string(chara.Score);
    if (gaugeImage) gaugeImage->SetFillAmount(chara.ExpProgressRate());
}

void UIListCharaOrganize::SetCharaSprite(Ref<Sprite> sprite) {
    Utility::SetActiveSceneObject(baseImage, bool(sprite));
    UIListCharaBase::SetCharaSprite(sprite);
}

void UIListCharaOrganize::UpdateSortOption(CharaSortType sortType) {
    using enum CharaSortType;
    // For these sort types the cell keeps showing what it showed before.
    if (sortType == SKILL_LEVEL || sortType < GETTIME || sortType >= MAX) return;
    Utility::SetActiveSceneObject(stackCountRootObject, sortType == SAMEPOMM);
    Utility::SetActiveSceneObject(scoreRootObject, sortType == SCORE);
    // Just one of the three is chosen: SAMEPOMM shows the stack count, SCORE the score, and the
    // remaining types the level.
    Utility::SetActiveSceneObject(levelRootObject, sortType != SAMEPOMM && sortType != SCORE);
}

// ---- Marks

void UIListCharaOrganize::SetMyPommEnable(bool enable) {
    Utility::SetActiveSceneObject(mypommTextImage, enable);
    if (enable) {
        // The tutorial's marker has to keep its name, so it is not replaced here.
        if (marker && marker->MarkerName() != MarkerName::CharaListButtonMarkersTutorialChara)
            marker->ChangeMarkerName(MarkerName::CharaMyPommButtonMarker);
        ClearOdekakeLogo();
        ClearStackPlusDiscountLogo();
    } else if (userChara && odekakeLogo && !odekakeLogo->Object().IsActive()) SetStackPlusDiscountLogo();
}

void UIListCharaOrganize::SetEnableRaritySprite(bool enable) { Utility::SetActiveSceneObject(rarityImage, enable); }
void UIListCharaOrganize::SetEnabledFavoriteImage(bool enable) { Utility::SetActiveSceneObject(favoriteImage, enable); }

void UIListCharaOrganize::RefreshSupport(bool value) {
    const bool isAway = odekakeLogo && odekakeLogo->Object().IsActive();
    // The support mark gives way to the quest sign and needs a character that is in a support
    // team.
    Utility::SetActiveSceneObject(supportGo, value && !isAway && userChara && userChara->IsInSupportTeam());
}

// ---- Signs

// A discount may have begun after the pomm found its own character.
void UIListCharaOrganize::SetStackPlusDiscountLogo() {
    const auto chara = userChara ? Data<CharaData>().Get(userChara->CharaId) : nullptr;
    // This only ever adds the sign. Without a discount it leaves the logos alone, so clearing is
    // up to the callers.
    if (chara && chara->IsDiscountingStackPlus()) SetLogo(CharaStateSign::StackPlusDiscount);
}

void UIListCharaOrganize::SetLogo(CharaStateSign sign) {
    const Ref<RawImage> images[] = {odekakeLogo, stackPlusDiscountLogo, bgmLogo};
    // The old guard must go first. If it were released by the assignment below, after ShowOn had
    // set the image up, it would take the texture away and switch the image off again.
    ClearLogo(sign);
    // The sign's value is the index, and images holds only the first three signs, so the caller
    // must pass Odekake, StackPlusDiscount or Bgm.
    if (const Ref<RawImage> image = images[int(sign)])
        logos[std::size_t(sign)] = CharaStateRenderer::ShowOn(*image, sign);
}

}
