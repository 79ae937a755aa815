#pragma once
#include <functional>
#include <string>

namespace Engine {

// Hear of every error besides the sink, on whichever thread logs it. The stack of an exception follows its first line.
using ErrorListener = std::function<void(const std::string& text)>;
int AddErrorListener(ErrorListener listener);
void RemoveErrorListener(int token);

}
