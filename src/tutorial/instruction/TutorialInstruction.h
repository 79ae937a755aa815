#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"
#include "engine/reflect/FieldText.h"
#include "engine/reflect/OneOf.h"
#include "tutorial/instruction/InstructionType.h"

namespace Engine {
class TextAsset;
}

namespace Orbwell {

// A step of a lesson. It does its work, and the next one comes when its wait is over. Its fields are what a script
// tells:
//
//     {"type": "WaitSeconds", "time": 1.5}
//
// A class stands in the file of its family, and the table in InstructionType.h names it.
class TutorialInstruction : public Referable {
public:
    static constexpr std::string_view LABEL = "type";
    static const ClassInfo* ClassFor(InstructionType type);

    virtual void Execute() {}
    virtual Routine Wait() { return {}; }

    // To be loaded ahead: a script that it may go on with, and the picture or voice that it brings.
    virtual std::string AssetBundleName() const { return ""; }
    virtual std::string MediaBundle() const { return ""; }

private:
    REFLECT(TutorialInstruction, Referable)
};

// Most only wait for something, and cost no frame where that is so already.
class WaitingInstruction : public TutorialInstruction {
public:
    virtual bool IsOver() = 0;
    Routine Wait() override {
        while (!IsOver()) co_await NextFrame();
    }

private:
    REFLECT(WaitingInstruction, TutorialInstruction)
};

// A script.
struct Instructions {
    std::vector<OneOf<TutorialInstruction>> instructions;
    FIELDS(instructions)
};

// As a bundle holds it. Nothing, and an error is logged, for one that can't be read.
std::optional<Instructions> ReadScript(const std::string& path, const Ref<TextAsset>& asset);

}
