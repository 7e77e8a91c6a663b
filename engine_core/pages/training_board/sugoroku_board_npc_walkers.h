#pragma once

#include "engine_core/skeletons/character.h"
#include "platform/math/vector2_int.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::skeletons {
class CharacterModelRenderer;
}

// The supporters walk around the town. They stop to fish or to stretch, and wait for each other.
namespace engine_core::pages {

class SugorokuBoardCharacterPinRenderer;
class SugorokuBoardNpcCharacterManager;

class SugorokuBoardNpcObjectAnimationController;

// A thing that a walker uses, and its animation.
struct SugorokuBoardNpcObjectActionSetting {
    Link<SugorokuBoardNpcObjectAnimationController> objectAnimator;
    std::string animationStateName;
};

// What a walker does at a place on his way.
struct SugorokuBoardNpcCharacterActionSetting {
    int32_t place = 0;  // the number of the place on the way
    List<std::string> loopAnimations;  // animations of which one is chosen
    float loopDurationSeconds = 5;
    float loopAnimationTimeScale = 1;  // the speed of the walker and of what he uses
    float idleWaitAfterLoopSeconds = 0.5f;
    Optional<skeletons::CharacterDirection> facing;  // the direction in which he looks; without a value it stays
    List<SugorokuBoardNpcObjectActionSetting> objectLoopAnimations;
};

struct SugorokuBoardNpcActionSetting {
    // The places on the way, in columns and rows from the beginning of the road. With a single place the character
    // stays there.
    List<Vector2> places;
    // Whether the first place follows the last one. Otherwise he walks back the same way.
    bool isLoop = false;
    float moveSpeedUnitsPerSecond = 1.1f;
    std::string walkAnimationStateName = "walk";  // if empty, he appears at the next place at once
    List<SugorokuBoardNpcCharacterActionSetting> actions;
};

// A thing that a walker uses, with its animator. On a 3D figure it follows one of the joints, or the whole figure. On a
// drawn figure it stays where the template has it. It is hidden while its animation isn't playing.
class SugorokuBoardNpcObjectAnimationController : public Component {
public:
    void PlayLoopAnimation(const std::string& stateName, float speed);
    void Hide();

protected:
    void OnLateUpdate() override;

private:
    const skeletons::CharacterModelRenderer* SolidFigure() const;

    std::string attachBoneName;
    // The place of the thing relative to the joint.
    Vector3 attachLocalPosition;
    Vector3 attachLocalEulerAngles;
};

class SugorokuBoardNpcCharacterController : public Component {
public:
    Task<> SetCharacterDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    void StartWalking(SugorokuBoardNpcCharacterManager& manager);
    void StopWalking() { walk.Cancel(); }
    // Hides the walker while he is somewhere else, or lets him walk on. Does nothing if no character was set.
    void SetAway(bool isAway, SugorokuBoardNpcCharacterManager& manager);
    int64_t ParentMId() const { return parentMId; }
    void SetBrightness(float brightness);

protected:
    void OnDestroyed() override { StopWalking(); }

private:
    Task<> WalkAsync(Ref<SugorokuBoardNpcCharacterManager> manager, CancellationToken token);
    // Walks to the next place. False if somebody is in the way.
    Task<bool> StepAsync(Ref<SugorokuBoardNpcCharacterManager> manager, CancellationToken token);
    Task<> ActAsync(CancellationToken token);
    // Chooses another way. Does nothing unless the walker is at the place where all of his ways begin.
    void ChooseWay();
    const SugorokuBoardNpcActionSetting& Way() const { return movePatterns[pattern]; }
    int32_t NextPlace() const;
    Vector3 PlaceOf(int32_t place) const;

    Link<SugorokuBoardCharacterPinRenderer> characterPinRenderer;
    List<SugorokuBoardNpcActionSetting> movePatterns;
    bool allowSamePatternConsecutively = false;

    int64_t parentMId = 0;
    int32_t pattern = 0;
    int32_t current = 0;
    bool isMovingForward = true;
    int32_t blocks = 0;  // how often he was blocked in a row
    Vector3 claimed;  // the place where he stands, or to which he goes
    RenewableSource walk;
};

class SugorokuBoardNpcCharacterManager : public Component {
public:
    // Assigns a character to each walker. Walkers without a character stay hidden.
    Task<> InitializeAsync(List<Ref<common_data::PlainCharacterMasterWrapData>> characters, CancellationToken token);

    void SetBrightness(float brightness);
    // While a character visits the trainee, he doesn't walk around. 0 if nobody visits him.
    void SetVisitor(int64_t parentMId);

    // Reserves a place for a walker. False if another walker has it. With `byForce` the place is taken in any case, for
    // a walker who has waited long enough.
    bool Claim(Vector3 place, const SugorokuBoardNpcCharacterController& walker, bool byForce);
    void Release(Vector3 place, const SugorokuBoardNpcCharacterController& walker);

private:
    struct Claimed {
        Vector3 place;
        const SugorokuBoardNpcCharacterController* walker;
    };

    List<Link<SugorokuBoardNpcCharacterController>> walkerControllers;
    List<Claimed> claims = List<Claimed>::Empty();
};

}  // namespace engine_core::pages
