#pragma once
#include "engine/ui/control/InputField.h"
#include "engine/ui/control/ScrollView.h"
#include "engine/ui/control/Toggle.h"
