#pragma once
#include "engine/template/Templates.h"

namespace Engine {

// How the controls look until content has templates of the same names.
Descriptions PlainControls();

}
