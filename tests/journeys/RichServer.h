#pragma once
#include "engine/http/Http.h"

// An answer of the stand-in as a server gives it that has had players for years: longer texts, larger numbers, more in
// each list. The rules of the game stay as they are, such as prices and what happens in a stage.
Engine::HttpAnswer Enriched(Engine::HttpAnswer answer);
