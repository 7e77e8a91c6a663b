#pragma once

#include "engine_core/skeletons/character.h"
#include "platform/math/vector2_int.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::skeletons {
class CharacterModelRenderer;
}

// The run's supporters stroll about the town, stop to fish or to stretch, and make way for each other.
namespace engine_core::pages {

class SugorokuBoardCharacterPinRenderer;
class SugorokuBoardNpcCharacterManager;

class SugorokuBoardNpcObjectAnimationController;

// Something that he uses, and how it moves meanwhile.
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
    // Columns and rows from the road's beginning. One place is enough for somebody who stays there.
    List<Vector2> places;
    // Whether the first place follows the last one. Otherwise he walks back the same way.
    bool isLoop = false;
    float moveSpeedUnitsPerSecond = 1.1f;
    std::string walkAnimationStateName = "walk";  // if empty, he appears at the next place at once
    List<SugorokuBoardNpcCharacterActionSetting> actions;
};

// Something that he uses, with its animator. It goes with a joint of a solid figure, or with the whole of it; beside a
// drawn one it stays where its template has it. Hidden unless it plays.
class SugorokuBoardNpcObjectAnimationController : public Component {
public:
    void PlayLoopAnimation(const std::string& stateName, float speed);
    void Hide();

protected:
    void OnLateUpdate() override;

private:
    const skeletons::CharacterModelRenderer* SolidFigure() const;

    std::string attachBoneName;
    // The place relative to the joint, with which it turns.
    Vector3 attachLocalPosition;
    Vector3 attachLocalEulerAngles;
};

class SugorokuBoardNpcCharacterController : public Component {
public:
    Task<> SetCharacterDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    void StartWalking(SugorokuBoardNpcCharacterManager& manager);
    void StopWalking() { walk.Cancel(); }
    void SetBrightness(float brightness);

protected:
    void OnDestroyed() override { StopWalking(); }

private:
    Task<> WalkAsync(Ref<SugorokuBoardNpcCharacterManager> manager, CancellationToken token);
    // False while somebody else stands in his way.
    Task<bool> StepAsync(Ref<SugorokuBoardNpcCharacterManager> manager, CancellationToken token);
    Task<> ActAsync(CancellationToken token);
    // Chooses another way when he is where all ways begin.
    void ChooseWay();
    const SugorokuBoardNpcActionSetting& Way() const { return movePatterns[pattern]; }
    int32_t NextPlace() const;
    Vector3 PlaceOf(int32_t place) const;

    Link<SugorokuBoardCharacterPinRenderer> characterPinRenderer;
    List<SugorokuBoardNpcActionSetting> movePatterns;
    bool allowSamePatternConsecutively = false;

    int32_t pattern = 0;
    int32_t current = 0;
    bool isMovingForward = true;
    int32_t blocks = 0;  // how often he was blocked in a row
    Vector3 claimed;  // the place where he stands, or to which he goes
    RenewableSource walk;
};

class SugorokuBoardNpcCharacterManager : public Component {
public:
    // Gives each walker a character, in their order. Walkers without one stay hidden.
    Task<> InitializeAsync(List<Ref<common_data::PlainCharacterMasterWrapData>> characters, CancellationToken token);

    void SetBrightness(float brightness);

    // Reserves a place for a walker. False if another one has it. `byForce` takes it all the same, after he has waited
    // long enough.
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
