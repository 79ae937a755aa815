#pragma once
#include <string>
#include <vector>

namespace Engine {

// The name of the function around it or, where it has none in the program, its place for addr2line.
std::string FunctionAt(void* frame);

// From the one that asks to main().
std::vector<std::string> CallStack();

}
