/*
 * Switches one spot between a still picture and the movie of a skill. SetMovie stores the name,
 * stops what runs and loads the picture; a tap goes through OnClickMovie to PlayMovie, whose
 * routine binds the pack, hands it to the player and starts it. movieStatus decides what a tap
 * does, while OnLateFrame goes by whether the player has a frame.
 */
#include "ui/movie/UiSkillMovie.h"
#include "assets/AssetBundleLoader.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/OutGameUtil.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Text.h"
#include "model/chara/CharaSkill.h"

namespace Orbwell {

void UiSkillMovie::SetChara(int charaId) {
    const auto skill = Data<CharaData>().Get(charaId)->CharaSkill;
    if (skill) SetMovie(skill->PlayMovieName, skill->PlayMovieVersion, skill->PlayMovieImage);
    else SetMovie("", 0, "");
}

void UiSkillMovie::SetMovie(std::string name, int version, const std::string& picture) {
    movieName = std::move(name);
    movieVersion = version;
    StopMovie(true);
    if (skillPreviewImage) RestartRoutine(thumbnailLoad, LoadSkillThumbnail(picture));
}

Routine UiSkillMovie::LoadSkillThumbnail(std::string bundle) {
    // The old picture goes first, so it isn't taken for the new skill while the bundle loads or
    // when there is none.
    skillPreviewImage->sprite = nullptr;
    if (bundle.empty()) co_return;
    skillPreviewImage->sprite = (co_await AssetBundleLoader::I()->LoadSync<Sprite>(ToLower(bundle))).value;
    if (isPreviewNativeSize) skillPreviewImage->SetNativeSize();
}

void UiSkillMovie::OnClickMovie() {
    if (movieStatus == MovieStatus::Loading) return;
    const bool isPlaying = movieStatus == MovieStatus::Playing;
    PlaySE(isPlaying ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
    if (isPlaying) StopMovie(false);
    else PlayMovie();
}

void UiSkillMovie::PlayMovie() {
    if (movieStatus == MovieStatus::Stop && !movieName.empty()) movieLoad = StartRoutine(LoadAndPlay(movieName));
}

Routine UiSkillMovie::LoadAndPlay(std::string name) {
    if (name != movieCurrentPath) {
        movieStatus = MovieStatus::Loading;
        // Leaving this block, by co_return too, sets the status back to Stop; left at Loading, it
        // would make OnClickMovie ignore further taps.
        const Guard loading({this, [this] { movieStatus = MovieStatus::Stop; }});
        Shared<CPKBindInfo> pack;
        co_await OutGameUtil::LoadCPKCommon(name, movieVersion, [&](Shared<CPKBindInfo> bound) { pack = bound; });
        // Another movie may have been set during the wait; this pack is then dropped unused.
        if (movieName != name) co_return;
        movieBindInfo = pack;
        movieCurrentPath = name;
        skillMovieController->SetFile(movieBindInfo->id, name);
    }
    skillMovieController->Play();
    movieStatus = MovieStatus::Playing;
}

void UiSkillMovie::StopMovie(bool releasesPack) {
    // Comes before the check of the status, so that a load still under way ends too.
    movieLoad.Stop();
    if (movieStatus != MovieStatus::Playing) return;
    skillMovieController->Stop();
    movieStatus = MovieStatus::Stop;
    if (!releasesPack) return;
    movieBindInfo = nullptr;
    movieCurrentPath.clear();
}

// The still picture stays until the movie has one of its own.
void UiSkillMovie::OnLateFrame() {
    const bool isSeen = skillMovieController->HasFrame();
    skillMovieImage->texture = skillMovieController->Picture();
    skillMovieImage->SetEnabled(isSeen);
    skillNoticeText->SetEnabled(!isSeen);
    if (skillPreviewImage) skillPreviewImage->SetEnabled(!isSeen && skillPreviewImage->sprite);
}

}
