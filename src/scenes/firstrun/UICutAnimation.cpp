/*
 * Leads the player through the invitation: music, a short pause, the loading of names, the name
 * dialog, and then the caller's action once he is registered. Beside that it owns one texture for
 * each comic frame. Init makes them in the order of the frames, PlayCut uses one index for frame,
 * texture and cut, and OnClose takes the cameras off before it frees the textures.
 */
#include "scenes/firstrun/UICutAnimation.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/save/SaveData.h"
#include "engine/ui/Graphic.h"
#include "scenes/firstrun/PrepareOpeningCutAnimation.h"
#include "scenes/firstrun/SE_ID.h"
#include "scenes/firstrun/UIOpeningNameInputDialog.h"

namespace Orbwell {

constexpr float SECONDS_BEFORE_QUESTION = 0.5f;

// ---- The name

void UICutAnimation::OpenCutAnimationUI(Action<> animationOnCompleted) {
    Open({this, [this, animationOnCompleted] { StartRoutine(Play(animationOnCompleted)); }});
}

Routine UICutAnimation::Play(Action<> onCompleted) {
    SoundManager::I()->PlayBGM(BGM_ID::PREPARE_OPENING, SoundManager::DEFAULT_BGM_FADE_TIME,
                               SoundManager::DEFAULT_BGM_FADE_TIME, true);
    co_await Seconds(SECONDS_BEFORE_QUESTION);
    const auto names = std::make_shared<RandomNames>();
    // The names are loaded before the dialog opens, so it can fill in a first suggestion without
    // loading them itself. If this fails, the dialog tries again with the same object.
    co_await RandomNames::Load(names);
    co_await RegisterUser(names);
    Close();
    onCompleted();
}

Routine UICutAnimation::RegisterUser(Shared<RandomNames> names) {
    SaveData::DeleteKey(SaveData::Key::LocalStoreKeyToken);
    PlayOpenSE();
    // The letter is copied into the action, which therefore doesn't need this screen when it runs
    // after a successful registration.
    inputNameDialog->OpenDialog([letter = secondCutLetter] { Utility::DestroySceneObject(letter); }, names);
    // The dialog reports this from its OnClose, so the wait ends when it closes, not when OK is
    // pressed.
    co_await Until([this] { return inputNameDialog->IsCompleteAuth(); });
}

Routine UICutAnimation::ShowDownloadAssetSizeDialog(float) {
    co_return AssetBundleLoader::I()->SetEnableAssetBundleLoad(true);
}

// ---- The cuts. Half of a frame's size is sharp enough for them.

void UICutAnimation::Init() {
    for (const CutAnimationInfo& cut : cutAnimationInfoList) {
        cut.RootObject->SetActive(false);
        // A frame of 601 by 400 gets a texture of 300 by 200: the half of 601 is cut to a whole
        // number.
        const glm::ivec2 size = cut.RenderTextureImage->Rectangle().Size() / 2.f;
        // The list holds pointers, so a texture keeps its address when the list grows, and the
        // images and cameras can go on referring to it.
        cut.RenderTextureImage->texture =
            *cutAnimationTextureList.emplace_back(std::make_unique<RenderTexture>(size.x, size.y));
    }
}

void UICutAnimation::PlayCut(int index, Action<> onFinish) {
    cutAnimationInfoList.at(index).RootObject->SetActive(true);
    PlayFrameCutInSE();
    cutAnimationRoot->PlayCutAnimation(index, *cutAnimationTextureList.at(index), std::move(onFinish));
}

void UICutAnimation::OnClose() {
    cutAnimationRoot->OnClose();
    cutAnimationTextureList.clear();
}

void UICutAnimation::PlayFrameCutInSE() { PlaySE(SE_ID::CUT_IN_FRAME); }
void UICutAnimation::PlayDropLetterSE() { PlaySE(SE_ID::DROP_LETTER_2); }

}
