/*
 * Names three sound ids, numbered in a row from 1000.
 */
#pragma once
#include <cstdint>

namespace Orbwell::SE_ID {

constexpr std::uint32_t SELECT_MYPOMMU = 1000;
constexpr std::uint32_t SORT_MYPOMMU = 1001;
constexpr std::uint32_t CHANGE_MYPOMMU_CHARACTER = 1002;

}
