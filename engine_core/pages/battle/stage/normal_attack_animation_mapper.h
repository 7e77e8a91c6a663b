#pragma once

#include <array>

#include "engine_core/skeletons/character.h"

namespace engine_core::pages {

// The motion with which a figure makes a usual attack.
struct NormalAttackAnimationMapper {
    using Motion = skeletons::SkeletonCharacterAnimationType;

    static constexpr std::array NormalAttackAnimations = {Motion::attack_01,
                                                          Motion::attack_01,
                                                          Motion::attack_onetwo_01,
                                                          Motion::attack_forefistpunch_01,
                                                          Motion::attack_swingpunch_01,
                                                          Motion::attack_lowkick_01,
                                                          Motion::attack_frontkick_01,
                                                          Motion::attack_highkick_01};
    // Only the first attack is in use yet.
    static constexpr int32_t MaxNormalAttackId = 1;

    static Motion GetAnimationType(int32_t attackId) {
        bool isKnown = 1 <= attackId && attackId <= MaxNormalAttackId;
        return isKnown ? NormalAttackAnimations[static_cast<size_t>(attackId)] : Motion::attack_01;
    }
};

}  // namespace engine_core::pages
