/*
 * Decodes a movie on a thread of its own into two queues, from which the player takes pictures and
 * sounds by time. Run() opens the file and DecodeAll() passes each part to Add(), which blocks
 * while enough is queued. The mutex guards queues, state and the stop flag; the condition variable
 * wakes whichever side waits for the other.
 */
#include "engine/sound/MovieStream.h"

namespace Engine {

constexpr std::size_t PICTURES_AHEAD = 8;
constexpr std::size_t MAX_PICTURES_AHEAD = 60;  // in a file that keeps its sound far behind its pictures

// The file is fetched on the new thread, too. That thread uses the other members at once, which is
// why it is declared after them.
MovieStream::MovieStream(File file) : thread([this, file = std::move(file)] { Run(file); }) {}

MovieStream::~MovieStream() {
    {
        const std::lock_guard lock(mutex);
        isStopped = true;
    }
    // Wakes Add() if it is waiting; otherwise join() would never return.
    changed.notify_all();
    thread.join();
}

// ---- The player's side

std::optional<Picture> MovieStream::TakePicture(double time, bool waits) {
    std::optional<Picture> latest;
    std::unique_lock lock(mutex);
    while (true) {
        // With pictures at 0.00, 0.04 and 0.08, time 0.05 gives the second, drops the first and
        // keeps the third.
        for (; !pictures.empty() && pictures.front().time <= time; pictures.pop_front())
            latest = std::move(pictures.front().picture);
        changed.notify_all();
        // Only a later picture in the queue, or the end, proves that no better one is to come.
        if (!waits || !pictures.empty() || state.isAtEnd) return latest;
        changed.wait(lock);
    }
}

std::optional<MoviePart> MovieStream::TakeSound(double before) {
    const std::lock_guard lock(mutex);
    if (sounds.empty() || sounds.front().time >= before) return std::nullopt;
    MoviePart sound = std::move(sounds.front());
    sounds.pop_front();
    return sound;
}

MovieStream::State MovieStream::GetState() const {
    const std::lock_guard lock(mutex);
    return state;
}

// ---- The thread's side

void MovieStream::Run(const File& file) {
    std::string problem;
    try {
        MovieReader reader(file());
        DecodeAll(reader);
        if (reader.IsDamaged()) problem = "some of it can't be read";
    } catch (const std::exception& exception) {
        problem = exception.what();
    }
    const std::lock_guard lock(mutex);
    // Problem and end are set under one lock, so nobody sees the end without its reason.
    state.problem = problem;
    state.isAtEnd = true;
    changed.notify_all();
}

void MovieStream::DecodeAll(MovieReader& reader) {
    const double length = reader.Length();
    hasSound = reader.HasSound();
    // Times go on rising from pass to pass: with a length of 10 the third pass runs from 20 to 30.
    for (double start = 0;; start += length, reader.Rewind()) {
        {
            const std::lock_guard lock(mutex);
            state.length = length;
            state.end = start + length;
        }
        bool hasPictures = false;
        while (std::optional<MoviePart> part = reader.Read()) {
            if (part->sound.empty() && !std::exchange(hasPictures, true)) part->time = 0;  // sound may begin earlier
            part->time += start;
            if (!Add(std::move(*part))) return;
        }
        // Without this a looping file with no readable picture would be decoded over and over.
        if (!hasPictures) throw std::runtime_error("it has no pictures that can be read");
        if (!loops) return;
    }
}

// Waits while there is enough. False when nobody wants more.
bool MovieStream::Add(MoviePart part) {
    std::unique_lock lock(mutex);
    changed.wait(lock, [this] {
        // With 8 pictures and no sound queued, decoding goes on until sound arrives or there are
        // 60 pictures.
        const bool needsSound = hasSound && sounds.empty() && pictures.size() < MAX_PICTURES_AHEAD;
        return isStopped || pictures.size() < PICTURES_AHEAD || needsSound;
    });
    (part.sound.empty() ? pictures : sounds).push_back(std::move(part));
    changed.notify_all();
    return !isStopped;
}

}
