#pragma once
#include "Instrument.h"

// What a sound goes through once all its notes are there.
namespace Tones {

// What a room answers, in which an echo takes that long to fade.
Sound Echo(const Sound& sound, float seconds);

void Add(Sound& sound, const Sound& other, float factor);
void AddAt(Sound& sound, const Sound& other, double seconds, float decibels, float pan);

// In decibels as heard: the mean, or the loudest tenth of a second.
float MeanLoudness(const Sound& sound);
float PeakLoudness(const Sound& sound);

float ToFactor(float decibels);
void Amplify(Sound& sound, float decibels);

// Turns down what would be too loud for the file, and only around there.
void Limit(Sound& sound);

// Cuts off the silence at the end.
void Trim(Sound& sound);

}
