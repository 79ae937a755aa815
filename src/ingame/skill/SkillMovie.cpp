/*
 * Feeds a movie from a packed file to a player and hands its picture to a screen image every late
 * frame. Prepare has to come first, for it binds the file; Play, Pause and Stop then steer the
 * player.
 */
#include "ingame/skill/SkillMovie.h"
#include <filesystem>
#include "assets/movie/CPKRequestInfo.h"
#include "core/sound/SoundManager.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Keeps the bare file name: "movies/a/open.mp4" becomes "open", and Get gives "open.usm".
MoviePathDispatcher::MoviePathDispatcher(const std::string& sourcePath)
    : name(std::filesystem::path(sourcePath).stem()) {}

void SkillMovie::Prepare(Shared<CPKBindInfo> packedFile, const std::string& moviePath) {
    skillFileBinder = std::move(packedFile);
    if (!skillFileBinder) return;
    player->SetFile(skillFileBinder->id, MoviePathDispatcher(moviePath).Get());
    player->Prepare();
}

void SkillMovie::Play() {
    if (const auto sound = SoundManager::I()) player->volume = sound->SystemSEVolume();
    player->Play();
}

void SkillMovie::Pause(bool pause) { player->Pause(pause); }

// Prepares again at once, because Play itself doesn't prepare.
void SkillMovie::Stop() {
    player->Stop();
    player->Prepare();
}

std::optional<std::int64_t> SkillMovie::Microseconds() const {
    return player->HasFrame() ? std::optional(player->Microseconds()) : std::nullopt;
}

bool SkillMovie::IsPlaying() const { return player->State() == MoviePlayer::Status::Playing; }
bool SkillMovie::HasEnded() const { return player->State() == MoviePlayer::Status::PlayEnd; }

void SkillMovie::OnLateFrame() {
    screen->texture = player->Picture();
    screen->SetEnabled(IsPlaying());
}

}
