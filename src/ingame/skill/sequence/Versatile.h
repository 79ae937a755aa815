#pragma once
#include <array>
#include <string_view>
#include "engine/base/Math.h"

namespace Orbwell::Skill {

// A number, or three, that grows with the level of the skill and may be drawn at random. "1,3,0.5" is 3 and a half more
// for each level; with a 0 in front the level doesn't count, with a 2 or 3 it does in that power. "0,1:5" is anything
// from 1 to 5. A seed may follow the power and each range, after a colon: equal seeds draw the same in one use of a
// skill, and something else in the next one.
class Versatile {
protected:
    Versatile(std::string_view text, int skillLevel, int dimensions);
    Engine::Vec3 Calc(int baseSeed) const;
    float FirstValue() const { return items[0].value; }

private:
    struct Item {
        float value = 0;
        float range = 0;
        int seed = 0;
    };

    int dimensions;
    int functionedSkillLevel = 0;
    int seed = 0;
    bool isUseRandomRange = false;
    std::array<Item, 6> items;  // the base of each dimension, then what each level adds
};

class VersatileFloat : public Versatile {
public:
    explicit VersatileFloat(std::string_view text = "", int skillLevel = 0) : Versatile(text, skillLevel, 1) {}
    float CalcFloat(int baseSeed) const { return Calc(baseSeed).x; }
    float Value() const { return FirstValue(); }  // without what levels add
};

class VersatileVector3 : public Versatile {
public:
    explicit VersatileVector3(std::string_view text = "", int skillLevel = 0) : Versatile(text, skillLevel, 3) {}
    Engine::Vec3 CalcVector3(int baseSeed) const { return Calc(baseSeed); }
};

}
