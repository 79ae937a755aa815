// Only templates name it, and something has to bring it into the program.
#include "ui/motion/RorateRectTransform.h"
